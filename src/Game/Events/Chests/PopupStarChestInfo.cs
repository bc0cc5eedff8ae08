/*
 * Fills the shared chest popup with the player's stars against the current goal.
 */
namespace LiveOps.UI;

/// <summary>Tells how many stars the next star chest needs.</summary>
public sealed class PopupStarChestInfo : ChestInfoPopup
{
    protected override string ReportName => "StarChest";

    public static SceneObject Build()
    {
        var popup = new PopupStarChestInfo();
        // This text takes no number, so it is set once here, and Refresh only has to touch the
        // bar.
        popup.m_txtMessage.Localize(LocalizationCommon.Star_Chest_msg);
        return popup.Lay(LocalizationCommon.Star_Chest, "coffer-star", "icon-star");
    }

    public override void Refresh()
    {
        m_progressBar.Max = Rewards.GetCurrentStarChestGoal();
        m_progressBar.Value = DataManager.Instance.PlayerData.currentStars;
    }
}

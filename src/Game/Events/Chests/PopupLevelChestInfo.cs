/*
 * Fills the shared chest popup with the progress towards the next level chest.
 */
namespace LiveOps.UI;

/// <summary>Tells which level opens the next level chest.</summary>
public sealed class PopupLevelChestInfo : ChestInfoPopup
{
    protected override string ReportName => "LevelChest";

    public static SceneObject Build() => new PopupLevelChestInfo().Lay(LocalizationCommon.Level_Chest, "coffer-wood", "icon-trophy");

    public override void Refresh()
    {
        var (last, next) = Rewards.GetCurrentLevelChests();
        var (won, needed) = Rewards.GetLevelChestProgress();
        // A needed count of zero means no further chest: Max and Value both become the last
        // milestone, so after 50 the bar stands full at 50 of 50 and the text says "coming soon".
        var hasNext = needed > 0;
        m_progressBar.Max = hasNext ? needed : last;
        m_progressBar.Value = hasNext ? Math.Min(won, needed) : last;
        m_txtMessage.Localize(hasNext ? LocalizationCommon.Level_Chest_msg : LocalizationCommon.Coming_soon, next);
    }
}

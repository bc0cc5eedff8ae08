using Runtime.UI;

namespace LiveOps.UI;

/// <summary>The invitation to a race, whose words depend on the clock.</summary>
public abstract class ContestStartPopup : AnimatedPanelController
{
    /// <summary>Shows what the player can do at this moment.</summary>
    public abstract void UpdateMessage();

    protected override void OnFocus(bool focused)
    {
        if (focused) UpdateMessage();
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_popup);
        UpdateMessage();
    }
}

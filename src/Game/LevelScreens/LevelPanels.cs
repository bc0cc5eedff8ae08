/*
 * Fills the asset registry with one entry per panel, keyed by type name with its Build as the
 * value, then runs SharedPopups.Define.
 */
namespace Runtime.UI;

/// <summary>Registers the panels of this folder by their types, so that any code can open them.</summary>
public static class LevelPanels
{
    public static void Define()
    {
        // The key follows the class through nameof, so renaming a class changes it, and a lookup
        // by the old literal name would miss. Build is passed on, not called here.
        Assets.Register(nameof(PanelWinEffect), PanelWinEffect.Build);
        Assets.Register(nameof(PanelWinReward), PanelWinReward.Build);
        Assets.Register(nameof(PopupContinue), PopupContinue.Build);
        Assets.Register(nameof(PopupLoseWarning), PopupLoseWarning.Build);
        Assets.Register(nameof(PopupLevelFailed), PopupLevelFailed.Build);
        Assets.Register(nameof(PopupAddBox), PopupAddBox.Build);
        Assets.Register(nameof(PopupBooster), PopupBooster.Build);
        Assets.Register(nameof(PopupOutOfLive), PopupOutOfLive.Build);
        Assets.Register(nameof(PopupPause), PopupPause.Build);
        Assets.Register(nameof(PopupRating), PopupRating.Build);
        Assets.Register(nameof(PopupUnlockBooster), PopupUnlockBooster.Build);
        SharedPopups.Define();
    }
}

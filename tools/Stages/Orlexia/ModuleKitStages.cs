/*
 * Shows the tooltips and the tutorial overlay of the live-ops modules over home, with the cauldron
 * event active because both stages are built by CauldronStages.Show. Positions are given as shares
 * of the screen, which At turns into screen units.
 */
using Orlexia.Shared;
using Toolkit;

namespace Stages;

/// <summary>The parts that live-ops modules build their screens from.</summary>
[Stages]
public static class ModuleKitStages
{
    public static Stage Tooltips => CauldronStages.Show(static service =>
    {
        var tips = ServiceRegistry.Get<IToolTipService>();
        var text = OrlexLocalizationText.Of(LocalizationConstants.COLLECT_JAMS_EXCLAMATION);
        // The rewards of cauldron stages 0 to 4 serve as contents for both reward tooltips.
        IGameRewardData[] rewards = [.. Enumerable.Range(0, 5).Select(service.GetStageReward)];
        Scenes.Active.Add(Ui.Screen("Shade", order: 300).With(Theme.Shade()));
        tips.ShowTooltipInfo(At(.9f, .95f), At(.9f, .93f), text, null);
        tips.ShowTooltipRewardsInfo(At(.2f, .56f), At(.2f, .54f), rewards, null);
        tips.ShowTooltipRewardsInfoSingleLine(At(.5f, .4f), At(.5f, .38f), rewards, null);
        tips.ShowTooltipGo(At(.5f, .15f), At(.5f, .13f), text, null, null);
        tips.ShowTooltipMessage(pIsLeft: true, At(.9f, .07f), text, 60);
    });

    /// <summary>The overlay that lifts its target itself.</summary>
    public static Stage DirectTutorial => CauldronStages.Show(static _ =>
    {
        var button = ModuleUi.Button(LocalizationConstants.PLAY);
        Scenes.Active.Add(Ui.Screen("Screen", order: 1).With(button));
        var overlay = (TutorialManager)ServiceRegistry.Get<ITutorialService>();
        var text = OrlexLocalizationText.Of(LocalizationConstants.COMPLETE_LEVELS_EXCLAMATION);
        // HidePanelTut is only handed over as a callback below, so the panel stays up until the
        // overlay calls it.
        overlay.ShowPanelTut();
        overlay.ShowTutorial(button.Owner, overlay.HidePanelTut, At(.5f, .7f).WithZ(), text, isBubble: true,
            ETutorialDirection.BotRight, ETutorialDirection.Top);
    });

    /// <summary>
    /// Each axis is scaled by itself: on a screen of 1000 by 2000, At(.5, .15) is (500, 300).
    /// </summary>
    private static Vector2 At(float x, float y) => Screen.Size * new Vector2(x, y);
}

/*
 * Shows one popup or tab per stage over the home screen. Each property gives AtHome.Stage a player
 * level and an action; the action either pushes a freshly built popup onto the home panel, opens
 * the power-up popup, or turns the page.
 */
using LiveOps;
using LiveOps.UI;

namespace Stages;

/// <summary>Questions that any screen at home may ask.</summary>
[Stages]
public static class SmallPopupStages
{
    /// <summary>
    /// Looked up at each use, so it follows the home root of the running stage.
    /// </summary>
    private static PanelHome Panels => HomeUIRoot.PanelHome!;

    public static Stage Rating => AtHome.Stage(4, static _ => Panels.PushPanelToTop(PopupRating.Build()));
    public static Stage Feedback => AtHome.Stage(4, static _ => Panels.PushPanelToTop(PopupFeedback.Build()));
    public static Stage BuyPowerUp => AtHome.Stage(48, static _ => Runtime.UI.PopupBuyPowerUp.Open(IDs.PowerUp.p_Wand));
    public static Stage Team => AtHome.Stage(4, static home => home.SetPage(SnapScrollPage.Tab.Team));

    public static Stage Message => AtHome.Stage(4, static _ =>
    {
        var title = LocalizationCommon.Get(LocalizationCommon.Are_you_sure);
        var content = LocalizationCommon.Get(LocalizationCommon.Lose_Warning_Currency_2);
        Panels.PushPanelToTop(PopupMessage.Build())!.InitMessage(
            new(title, content, static () => { }, static () => { }) { canIgnore = true });
    });
}

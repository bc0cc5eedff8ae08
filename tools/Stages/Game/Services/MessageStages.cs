/*
 * Shows toasts and info boxes over a plain backdrop, or over a home popup. Over puts the backdrop
 * into the active scene and then runs the stage's action, while Thing supplies a chest for a box
 * to point at.
 */
using LiveOps;
using LiveOps.UI;

namespace Stages;

/// <summary>Short messages over a screen.</summary>
[Stages]
public static class MessageStages
{
    public static Stage Toast =>
        Over(static () => MessagesManager.Instance.ShowToast(LocalizationCommon.Get(LocalizationCommon.Not_enough_Coins)));

    public static Stage LongToast =>
        Over(static () => MessagesManager.Instance.ShowToast(NoticeTexts.Damaged.Get()));

    public static Stage ToastAboveAPopup => AtHome.Stage(12, static _ =>
    {
        // The popup opens first, so the toast has to show above something already there.
        HomeUIRoot.PanelHome!.ShowPanelStartGame();
        MessagesManager.Instance.ShowToast(LocalizationCommon.Get(LocalizationCommon.Not_enough_Coins));
    }, lookAfter: 1);

    /// <summary>At things near the screen's sides.</summary>
    public static Stage Tooltip =>
        Over(static () =>
            MessagesManager.Instance.ShowMessageInfoBox("Keep winning! One loss resets x3 to x1.", Thing(-420, 0), upOrDown: true));

    public static Stage RewardsTooltip => Over(static () => MessagesManager.Instance.ShowRewardsInfoBox(
        [new(IDs.RwType.r_Currency, IDs.c_Coin, 1500), new(IDs.RwType.r_Booster, IDs.b_Magnet, 1),
            new(IDs.RwType.r_InfDuration, IDs.inf_Live, 1800), new(IDs.RwType.r_PowerUp, IDs.p_Wand, 2)],
        Thing(400, 300), upOrDown: false));

    /// <summary>
    /// Adds the chest to the active scene as a side effect. As an argument it is evaluated before
    /// the message call, so the box gets the rect of a chest that already stands on the screen.
    /// </summary>
    private static UiRect Thing(float x, float y)
    {
        var chest = Ui.Picture("coffer-gold", 180).At(x, y);
        Scenes.Active.Add(Ui.Screen("Thing").With(chest));
        return chest.Rect;
    }

    private static Stage Over(Action show) => new(() =>
    {
        Scenes.Active.Add(Ui.Screen("Screen").With(new Image("bg-home-wide") { Covers = true }));
        show();
    });
}

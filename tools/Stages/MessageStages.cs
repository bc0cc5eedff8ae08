/*
 * Shows toasts over a plain home picture; each stage passes its own message call to Over, which
 * sets up the background and then runs it.
 */
using LiveOps;
using LiveOps.UI;

namespace Stages;

/// <summary>Short messages over a screen.</summary>
[Stages]
public static class MessageStages
{
    public static Stage Toast => Over(static () => MessagesManager.Instance.ShowToast(LocalizationCommon.Get(LocalizationCommon.Not_enough_Coins)));

    public static Stage LongToast => Over(static () => MessagesManager.Instance.ShowToast(LocalizationCommon.Get(LocalizationCommon.Win_Streak_Race_Won)));

    private static Stage Over(Action show) => new(() =>
    {
        Scenes.Active.Add(Ui.Screen("Screen").With(new Image("bg-home-wide") { Covers = true }));
        show();
    });
}

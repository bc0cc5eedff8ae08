using LiveOps.Data;

namespace LiveOps.UI;

/// <summary>What the screens of the leagues share.</summary>
internal static class LeagueParts
{
    /// <summary>Lets a label count down to the round's end, and say "Finished" from then on.</summary>
    public static void ShowTimeLeft(this Label label, ILeagueModel model)
    {
        if (model.SecondsLeft > 0)
        {
            label.CountDown(() => model.SecondsLeft, onOver: () => label.ShowTimeLeft(model));
            return;
        }
        label.StopCountdown();
        label.Text = LocalizationCommon.Get(LocalizationCommon.Finished);
    }

    /// <summary>Reports that the player sees a screen of the league.</summary>
    public static void TrackImpression(this ILeagueModel model, string? placement = null) =>
        model.Track(model.Report(Analytics.Feature_EVENTS_TRACK.ACTION_NAME._impression) with
        {
            is_qualified = 1,
            view_from = "_home",
            placement = placement,
        });
}

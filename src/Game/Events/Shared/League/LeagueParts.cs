namespace LiveOps.UI;

/// <summary>What the screens of the leagues share.</summary>
internal static class LeagueParts
{
    /// <summary>Reports that the player sees a screen of the league.</summary>
    public static void TrackImpression(this ILeagueModel model, string? placement = null) =>
        model.Track(model.Report(Analytics.Feature_EVENTS_TRACK.ACTION_NAME._impression) with
        {
            is_qualified = 1,
            view_from = "_home",
            placement = placement,
        });
}

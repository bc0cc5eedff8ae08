namespace Pexa;

internal enum ACTION_NAME { opportunity, request, load_fail, sdk_success, load_success, show, show_fail, show_success, show_end, click }

/// <summary>One step in the life of an ad, as analytics receives it. What is not set is not sent.</summary>
internal sealed record TrackingScript_AdTrack(ACTION_NAME action_name, EAdFormat ad_format)
{
    private const string EVENT_NAME = "ad_track";

    public string? ad_unit_id { get; init; }
    public string? ad_network { get; init; }
    public string? placement { get; init; }
    /// <summary>Shared by all steps from one chance to show an ad.</summary>
    public string? opportunity_id { get; init; }
    public string? network_error_info { get; init; }
    public string? mediation_error_info { get; init; }
    public double value { get; init; }
    public string? waterfall_name { get; init; }

    public void Track()
    {
        if (!ServiceLocator.Global.TryGet<IFirebaseTracking>(out var tracking)) return;
        var parameters = new List<(string, object)> { ("action_name", action_name.ToString()), ("ad_format", ad_format.ToTrackingString()) };
        Add("ad_unit_id", ad_unit_id);
        Add("ad_network", ad_network);
        Add("placement", placement);
        Add("opportunity_id", opportunity_id);
        Add("network_error_info", network_error_info);
        Add("mediation_error_info", mediation_error_info);
        Add("status_internet", Http.Reachability == Reachability.NotReachable ? "0" : "1");
        if (value > 0) parameters.Add(("value", value));
        Add("waterfall_name", waterfall_name);
        tracking.LogEvent(EVENT_NAME, parameters);

        void Add(string name, string? text)
        {
            if (!string.IsNullOrEmpty(text)) parameters.Add((name, text));
        }
    }
}

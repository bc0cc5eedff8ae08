namespace Analytics;

/// <summary>A step in the life of an ad. The game does not send it: the SDK has a report of its own under this name.</summary>
public struct Feature_AD_TRACK
{
    public enum EVENT_NAME { ad_track }
    public enum ACTION_NAME { NONE, _request, _load, _load_fail, _show, _show_fail, _click }

    public EVENT_NAME eventName { get; set; }
    public string? network_error_info { get; set; }
    public string? status_internet { get; set; }
    public string? ad_unit_name { get; set; }
    public string? mediation_error_info { get; set; }
    public string? placement { get; set; }
    public string? ad_platform { get; set; }
    public string? ad_source { get; set; }
    public string? ad_format { get; set; }
    public ACTION_NAME action_name { get; set; }
}

namespace Pexa;

/// <summary>The report of <see cref="AdjustCallbackTracking"/>, with its name as an enumeration like the game's reports.</summary>
public sealed class Event_ADJUST_CALLBACK : AdjustCallbackTracking
{
    public enum EVENT_NAME { adjust_callback_track }

    public EVENT_NAME eventName { get; set; }

    public override string EventName => eventName.ToString();
}

/// <summary>Reports to analytics where an install came from.</summary>
public class AdjustCallbackTracking : TrackingScriptBase
{
    public string? traffic_source_name { get; set; }
    public string? adid { get; set; }
    public string? trafic_source_medium { get; set; }
    public string? ad_group { get; set; }

    public override string EventName => "adjust_callback_track";

    /// <summary>Always all four; a value that was never set is null.</summary>
    public override IReadOnlyList<(string Name, object Value)> Parameters =>
    [
        (nameof(traffic_source_name), traffic_source_name!),
        (nameof(adid), adid!),
        (nameof(trafic_source_medium), trafic_source_medium!),
        (nameof(ad_group), ad_group!),
    ];

    public static void TrackEventAdjustCallback(
        string? traffic_source_name, string? adid, string? trafic_source_medium, string? ad_group) =>
        new AdjustCallbackTracking
        {
            traffic_source_name = traffic_source_name,
            adid = adid,
            trafic_source_medium = trafic_source_medium,
            ad_group = ad_group,
        }.Track();
}

/*
 * A caller fills the public fields, and Parameters turns them into name and text pairs each time
 * it is read. AdTrackConverter translates the current formats into the names used here.
 */
namespace Pexa;

/// <summary>The older form of "ad_track", for games whose reports still expect it. Texts that are set are sent, empty ones too.</summary>
public sealed class EventTracking_AdsTrack : ITrackingScript
{
    // All are sent by their names.
    public enum Event_Name { ad_track }
    public enum ACTION_NAME { request, load, load_fail, show, show_fail, click }
    public enum Ad_Format { inter, reward_ads, banner, open_ads }
    public enum Ad_Platform { ironSource, admob, AppLovin }

    /// <summary>
    /// The enum fields are never null, so they are always sent. One left unset goes out as its
    /// first member: an untouched report says request, inter and ironSource.
    /// </summary>
    public Event_Name eventName;
    public ACTION_NAME action_name;
    public Ad_Format ad_format;
    public Ad_Platform ad_platform;
    public string? ad_source, placement, status_internet, ad_unit_name, mediation_error_info, network_error_info, request_attempts;

    public string EventName => eventName.ToString();

    public IReadOnlyList<(string Name, object Value)> Parameters
    {
        get
        {
            (string Name, object? Value)[] all =
            [
                ("action_name", action_name), ("ad_format", ad_format), ("ad_platform", ad_platform), ("ad_source", ad_source),
                ("placement", placement), ("status_internet", status_internet), ("ad_unit_name", ad_unit_name),
                ("mediation_error_info", mediation_error_info), ("network_error_info", network_error_info),
                ("request_attempts", request_attempts),
            ];
            // Only null is dropped. With placement "" and ad_source null, the list holds placement
            // with an empty text and no ad_source. Enums become their member names, so renaming a
            // member changes what is sent.
            return [.. all.Where(static p => p.Value != null).Select(static p => (p.Name, (object)$"{p.Value}"))];
        }
    }
}

/// <summary>Today's formats in the older report.</summary>
public static class AdTrackConverter
{
    /// <summary>
    /// Other formats throw, so check the format before calling; nothing maps to open_ads.
    /// </summary>
    public static EventTracking_AdsTrack.Ad_Format ToAdFormat(EAdFormat format) => format switch
    {
        EAdFormat.Interstitial => EventTracking_AdsTrack.Ad_Format.inter,
        EAdFormat.RewardedVideo => EventTracking_AdsTrack.Ad_Format.reward_ads,
        EAdFormat.Banner => EventTracking_AdsTrack.Ad_Format.banner,
        _ => throw new ArgumentOutOfRangeException(nameof(format)),
    };
}

/*
 * Lists the ad formats and gives each its fixed name in reports; None, or a number outside the
 * enum, is reported as "unknown".
 */
namespace Pexa;

public enum EAdFormat { None = -1, Interstitial, RewardedVideo, Banner, AppOpen }

public static class EAdFormatExtension
{
    /// <summary>The format's name in reports.</summary>
    public static string ToTrackingString(this EAdFormat adFormat) => adFormat switch
    {
        EAdFormat.Interstitial => "interstitial",
        EAdFormat.RewardedVideo => "rewarded_video",
        EAdFormat.Banner => "banner",
        EAdFormat.AppOpen => "open_ad",
        _ => "unknown",
    };
}

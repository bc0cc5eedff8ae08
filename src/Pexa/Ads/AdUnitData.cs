namespace Pexa;

/// <summary>The ids of the game's ad units, one for each format.</summary>
public sealed class AdUnitData
{
    public string interstitialId = "", rewardedVideoId = "", bannerId = "", aoaId = "";
}

/// <summary>The kinds of ads.</summary>
public enum EAdFormat { None = -1, Interstitial, RewardedVideo, Banner, AppOpen }

/// <summary>Queries on ad formats.</summary>
public static class EAdFormatExtension
{
    /// <summary>Whether some place in the game asks for it, and waits until it is over.</summary>
    internal static bool IsFullscreen(this EAdFormat adFormat) => adFormat is EAdFormat.Interstitial or EAdFormat.RewardedVideo;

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

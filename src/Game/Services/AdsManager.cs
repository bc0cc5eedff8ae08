/// <summary>Interstitials and rewarded videos.</summary>
public static class AdsManager
{
    /// <summary>Calls back once the reward is granted; otherwise never.</summary>
    public static void ShowRewardVideo(Action actionDone, string position) { }

    /// <summary>Calls back when it has closed, and at once when none is due.</summary>
    public static void ShowInterstitial(Action actionDone, string position, string screen_placement, bool ignore_ads_interval) => actionDone();
}

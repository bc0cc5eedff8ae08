/// <summary>Interstitials and rewarded videos.</summary>
public static class AdsManager
{
    /// <summary>Calls back once the reward is granted; otherwise never.</summary>
    public static void ShowRewardVideo(Action actionDone, string position) { }
}

using Analytics;
using LiveOps.UI;
using Pexa;

/// <summary>
/// Interstitials and rewarded videos with the game's own rules: none between levels for players who have paid for that, and
/// never two of them soon after each other.
/// </summary>
public static class AdsManager
{
    private const float BreakSeconds = .75f;
    /// <summary>The first one of a launch may show at once.</summary>
    private static readonly PerRun<double> s_nextInterstitial = new();
    private static readonly PerRun<AdShield> s_shield = new(static () => new());
    private static readonly PerRun<int> s_countInterstitialAdsShownInSession = new();
    private static readonly PerRun<int> s_countRewardedAdsShownInSession = new();
    private static readonly PerRun<Action?> s_onInterstitialAdsCompleted = new();
    private static readonly PerRun<Action?> s_onRewardedAdsCompleted = new();

    /// <summary>Raised after each interstitial that closed, and after its caller's own callback.</summary>
    public static event Action? onInterstitialAdsCompleted
    {
        add => s_onInterstitialAdsCompleted.Value += value;
        remove => s_onInterstitialAdsCompleted.Value -= value;
    }
    /// <summary>Raised after each video that paid, and after its caller's own callback.</summary>
    public static event Action? onRewardedAdsCompleted
    {
        add => s_onRewardedAdsCompleted.Value += value;
        remove => s_onRewardedAdsCompleted.Value -= value;
    }

    /// <summary>Offers to remove ads wait until the player has met one.</summary>
    public static int countInterstitialAdsShownInSession
    {
        get => s_countInterstitialAdsShownInSession.Value;
        private set => s_countInterstitialAdsShownInSession.Value = value;
    }
    public static int countRewardedAdsShownInSession
    {
        get => s_countRewardedAdsShownInSession.Value;
        private set => s_countRewardedAdsShownInSession.Value = value;
    }

    /// <summary>Whether the last interstitial is long enough ago for another.</summary>
    public static bool doneAdsInterval => Time.RealNow >= s_nextInterstitial.Value;

    /// <summary>Begins the time without interstitials anew.</summary>
    public static void SetAdsInterval() => s_nextInterstitial.Value = Time.RealNow + DataManager.Instance.RemoteConfig.AdsInterval;

    /// <summary>Calls back when it has closed, and at once when none is due or ready: the game goes on in every case.</summary>
    /// <param name="actionDone">How the game goes on.</param>
    /// <param name="position">The place in the game that asks.</param>
    /// <param name="screen_placement">Its name as a screen in reports.</param>
    /// <param name="ignore_ads_interval">Also soon after the last one.</param>
    public static void ShowInterstitial(Action? actionDone, string position, string screen_placement, bool ignore_ads_interval)
    {
        var isDue = ignore_ads_interval || doneAdsInterval;
        if (DataManager.Instance.PlayerData.noAds || !isDue || !ServiceLocator.Global.TryGet<IAdService>(out var service))
        {
            actionDone?.Invoke();
        }
        else if (!service.IsInterstitialReady)
        {
            actionDone?.Invoke();
            AdStatic.RaiseAdShowFailNotReady(position, EAdFormat.Interstitial);
        }
        else
        {
            s_nextInterstitial.Value = double.PositiveInfinity;
            BreakForAd(service, actionDone, position, screen_placement).Forget(nameof(AdsManager));
        }
    }

    private static async Task BreakForAd(IAdService service, Action? actionDone, string position, string screen)
    {
        MasterUIRoot.Instance.ShowBreakAd();
        using (new BackKeyStop()) await Frames.UnscaledSeconds(BreakSeconds); // the game may stand still
        MasterUIRoot.Instance.HideBreakAd();
        var isOver = false;
        service.ShowInterstitial(position, End);
        // Not before the request, which also ends the last ad if nobody has reported its close: that would lower the shield.
        if (!isOver) s_shield.Value.Raise(isForVideo: false, onTapBelow: End);
        Tracker.LogScreen(screen);

        void End()
        {
            if (isOver) return;
            isOver = true;
            s_shield.Value.End();
            countInterstitialAdsShownInSession++;
            SetAdsInterval();
            actionDone?.Invoke();
            s_onInterstitialAdsCompleted.Value?.Invoke();
        }
    }

    /// <summary>Calls back once the reward is earned; otherwise never.</summary>
    public static void ShowRewardVideo(Action? actionDone, string position)
    {
        if (ServiceLocator.Global.TryGet<IAdService>(out var service) && service.IsRewardedVideoReady)
        {
            var isPaid = false;
            service.ShowRewardedVideo(position, Pay);
            s_shield.Value.Raise(isForVideo: true, onTapBelow: Pay); // after the request, as above
            return;

            void Pay()
            {
                if (isPaid) return;
                isPaid = true;
                s_shield.Value.End();
                countRewardedAdsShownInSession++;
                DataManager.Transitioned.HasWatchedRewardAdsBetweenStartEndLevel = true;
                actionDone?.Invoke();
                s_onRewardedAdsCompleted.Value?.Invoke();
                DataManager.Instance.SaveNow(); // the game may be ending, and has then been saved for the last time
            }
        }
        AdStatic.RaiseAdShowFailNotReady(position, EAdFormat.RewardedVideo);
        MessagesManager.Instance.ShowToast(NoticeTexts.AdIsLoading.Get());
    }

    // For developers.
    public static void TestInter() => ShowInterstitial(static () => Log.Info("Inter"), "ShowIN", "", ignore_ads_interval: false);
    public static void TestReward() => ShowRewardVideo(static () => Log.Info("Inter"), "ShowRW");
}

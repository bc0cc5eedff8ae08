using System.Globalization;
using Analytics;
using Pexa;
using Pexa.Adjust;
using Pexa.Advertisement.Max;
using Pexa.GameServer;
using Vantle.Service;
using static LiveOps.Data.LiveOpsFeature;
using static LiveOps.IDs;

namespace LiveOps.Data;

// What services outside the saved game tell and ask: the player's segment, advertisements, reports, and the server's copy.
public sealed partial class DataManager : IRemoveAdsStatus
{
    private const int LastCampaignSession = 5, AttributionAttempts = 20;
    private const float AttributionAnswerWait = 5, AttributionRetryPause = 1, RemoteValuesWait = 10, RemoteValuesPause = 1;
    private const double BuyersAdRevenue = .55;

    /// <summary>False keeps the game on this machine although there is a server.</summary>
    public bool m_enableCloudSave = true;

    private CloudSync? m_cloudSync;

    private bool IsNewcomer => m_dataCollection.session.SessionsTotal <= LastCampaignSession && !PlayerData.noAds;
    private bool NeedsCampaign => IsNewcomer && string.IsNullOrEmpty(MiscModel.data.adjustCampaign);

    /// <summary>The segment that a campaign's name asks for; 0 when it names none. What follows a "(" is a remark.</summary>
    public static UserSegment DetermineUserSegmentByCampaign(string? campaign)
    {
        var name = (campaign ?? "").Split('(')[0].Trim().ToUpperInvariant();
        if (Has("MOLOCO")) return UserSegment.us_Moloco;
        var namesCountry = name.Replace("HYBRID", " ").Contains("BR") || Has("MX"); // the BR in HYBRID is no country
        if (Has("GG") && !namesCountry) return UserSegment.us_GGHybrid;
        if (Has("BLD_IAP", "BLENDED_IAP")) return UserSegment.us_BlendedIAP;
        if (Has("BLENDED", "HYBRID", "BLD")) return UserSegment.us_Blended;
        return Has("IAP") ? UserSegment.us_IAP : 0;

        bool Has(params string[] words) => words.Any(name.Contains);
    }

    /// <summary>Without an attribution service, as in tools, the player keeps his segment and his coins.</summary>
    private async Task LoadCampaignInfoAsync()
    {
        try
        {
            if (IsNewcomer && ServiceLocator.Global.TryGet<IAttributionClient>(out var client)) await WelcomeAsync(client);
        }
        catch (Exception error) { Log.Warning("The campaign step failed: " + error.Message); }
        await RaiseSegmentAdProviderEventAsync();
    }

    private async Task WelcomeAsync(IAttributionClient client)
    {
        if (NeedsCampaign) await GetCampaignInfoAsync(client);
        if (MiscModel.data.startingCoinsSettled || !PlayerModel.IsUserSegmented) return;
        if (!FirebaseManager.IsStartFinished)
        {
            await Frames.UntilOrTimeout(static () => FirebaseManager.IsStartFinished, RemoteValuesWait);
            await Frames.UnscaledSeconds(RemoteValuesPause);
        }
        Transact(GiveStartingCoins);
        // The player may be at home already, where nothing would fly them in.
        EventDispatcher.Raise(new RefreshCurrencyViewEvent([Currency.c_Coin]));
    }

    private bool GiveStartingCoins()
    {
        if (MiscModel.data.startingCoinsSettled) return false; // a cloud copy may have been imported meanwhile
        MiscModel.SettleStartingCoins();
        if (PlayerData.coins == 0)
            AddCoins(UserSegmentConfig.start_coin, Constant.PLACEMENT_STARTING_COIN, Constant.PLACEMENT_STARTING_COIN);
        return true;
    }

    private async Task GetCampaignInfoAsync(IAttributionClient client)
    {
        var attribution = await FetchAdjustAttributionAsync(client);
        if (!NeedsCampaign) return; // a cloud copy may have brought its own campaign meanwhile
        var campaign = attribution?.Campaign ?? "";
        MiscModel.SetAdjustCampaign(campaign);

        // A player who has bought something before his campaign is known stays a buyer.
        var isBuyer = PlayerModel.UserSegmentation == UserSegment.us_BldPurchaser;
        var segment = DetermineUserSegmentByCampaign(campaign);
        if (!isBuyer) PlayerModel.SetUserSegmentation(segment == 0 ? UserSegment.us_Ads : segment, start: true);
        if (attribution != null) RFirebaseAnalytics.SetUserProperty("campaign_name", campaign);
    }

    /// <summary>Asks until an answer names a campaign, for two minutes at most. Then it gives the last answer, or null.</summary>
    private static async Task<Attribution?> FetchAdjustAttributionAsync(IAttributionClient client)
    {
        Attribution? last = null;
        for (var attempt = 1; attempt <= AttributionAttempts && string.IsNullOrEmpty(last?.Campaign); attempt++)
        {
            if (attempt > 1) await Frames.UnscaledSeconds(AttributionRetryPause);
            Log.Info($"Try to get campaign {attempt}");
            var answer = new TaskCompletionSource<Attribution?>();
            client.GetAttribution(attribution => answer.TrySetResult(attribution));
            await Frames.Next(); // the data manager finishes its start before a segment is set
            if (await Frames.UntilOrTimeout(() => answer.Task.IsCompleted, AttributionAnswerWait)) last = await answer.Task ?? last;
        }
        return last;
    }

    // Short ways to ask the features of home. Enabled: the player is shown it. Unlocked: open for this player.

    public bool DailyRewardsEnabled => Ask(DailyRewards).IsEnabled;
    public int DailyRewardsUnlockLevel => DailyRewardsEnabled ? Ask(DailyRewards).UnlockLevel : QuestsModel.Never;
    public bool IsDailyRewardsActivated => Ask(DailyRewards).IsActivated;

    public bool OnlineRewardsEnabled => Ask(OnlineRewards).IsEnabled;
    public int OnlineRewardsLevelUnlock => OnlineRewardsEnabled ? Ask(OnlineRewards).UnlockLevel : QuestsModel.Never;
    public bool IsOnlineRewardsEventActive => Ask(OnlineRewards).IsActivated;

    public bool IsLevelChestEnabled => Ask(LevelChest).IsEnabled;
    public bool IsLevelChestUnlocked => Ask(LevelChest).IsUnlocked;

    /// <summary>The star chest.</summary>
    public bool IsStartChestEnabled => Ask(StarChest).IsEnabled;
    public bool IsStarChestUnlocked => Ask(StarChest).IsUnlocked;

    public bool IsCollectionEnabled => Ask(Collection).IsEnabled;
    public bool IsCollectionUnlocked => Ask(Collection).IsUnlocked;

    public bool IsWinStreakActive => Ask(WinStreak).IsActivated;

    public bool IsRaceEnabled => Ask(Race).IsEnabled;
    public bool IsRaceUnlocked => Ask(Race).IsUnlocked;
    public bool IsRaceInProgress => IsRaceUnlocked && CompetitionModel.IsRaceInProgress;

    public bool IsWinStreakRaceEnabled => Ask(LavaQuest).IsEnabled;
    public bool IsWinStreakRaceUnlocked => Ask(LavaQuest).IsUnlocked;

    public bool IsBlitzEnabled => Ask(Blitz).IsEnabled;
    public bool IsBlitzUnlocked => Ask(Blitz).IsUnlocked;
    public bool IsBlitzInProgress => IsBlitzUnlocked && BlitzModel.IsInProgress;

    public bool IsDeliveryChampEnabled => Ask(DeliveryChamp).IsEnabled;
    public bool IsDeliveryChampUnlocked => Ask(DeliveryChamp).IsUnlocked;
    public bool IsDeliveryChampInProgress => IsDeliveryChampUnlocked && DeliveryChampModel.IsInProgress;

    public bool IsEndlessSaleEnabled => Ask(EndlessSale).IsEnabled;
    public bool IsEndlessSaleUnlocked => Ask(EndlessSale).IsUnlocked;
    public bool IsEndlessSaleActivated => Ask(EndlessSale).IsActivated;

    private static HomeFeature Ask(LiveOpsFeature feature) => HomeFeatures.Get(feature);

    // The SDK's questions about the player's ads, and its ad events.

    /// <summary>The segment that the revenue of the player's first ads suggests; 0 when it suggests no other.</summary>
    public IDs.UserSegment DetermineUserSegmentByAdValues()
    {
        var isValuable = Math.Max(MiscModel.data.firstInterValue, MiscModel.data.firstRewardValue) > BuyersAdRevenue;
        return isValuable && PlayerModel.UserSegmentation == IDs.UserSegment.us_Blended ? IDs.UserSegment.us_IAP : 0;
    }

    /// <summary>Tells the ad service which strategy the segment asks for. The service waits for this before it loads any ad.</summary>
    private async Task RaiseSegmentAdProviderEventAsync()
    {
        await Frames.UntilOrTimeout(static () => FirebaseManager.IsStartFinished, RemoteValuesWait);
        new OverrideAdProviderEvent(UserSegmentConfig.overrideAdProviderKey).Raise();
    }

    private void LoadAdValues() => EventBus<AdPaidEvent>.Register(new(OnAdPaid));

    /// <summary>Registers the remove-ads status, and moves a blended player who has not bought for too long to the ads.</summary>
    private void PartialInitPlayerData()
    {
        ServiceLocator.Global.Register<IRemoveAdsStatus>(this);
        if (m_dataCollection.session.SessionsTotal < 2) return;
        var now = TimeHelper.GetNowTimestamp(true);
        if (PlayerModel.LastIAPTimestamp == 0) PlayerModel.LastIAPTimestamp = now;

        var allowedDays = UserSegmentConfig.day_active;
        if (PlayerModel.UserSegmentation != IDs.UserSegment.us_Blended || allowedDays <= 0) return;
        if (!RemoteConfig.user_segment_config.value.enableUserSegmentSwitchLogicNumber2) return;
        var idleDays = ((long)now - PlayerModel.LastIAPTimestamp) / Constant.TIME_OF_A_DAY_IN_SECONDS;
        if (idleDays > allowedDays) PlayerModel.SetUserSegmentation(IDs.UserSegment.us_BlendedAds, start: false);
    }

    /// <summary>Records the revenue of the player's first ads, which helps to choose a segment.</summary>
    private void OnAdPaid(AdPaidEvent paid)
    {
        var revenue = (float)paid.Revenue;
        if (paid.Format == EAdFormat.RewardedVideo && MiscModel.SetRewardValue(revenue)) Report("reward");
        if (paid.Format == EAdFormat.Interstitial && MiscModel.SetInterValue(revenue)) Report("inter");

        void Report(string name) => RFirebaseAnalytics.SetUserProperty(name, paid.Revenue.ToString(CultureInfo.InvariantCulture));
    }

    // Every change of a balance is reported with what gave or took it.

    public void TrackCurrencyChange(IDs.Currency currency, int pValue, string pGroupPlacement, string pPlacement)
    {
        if (pValue == 0) return;
        var (progress, difficulty, point) = LevelContext;
        if (currency == IDs.Currency.c_Coin)
            Tracker.LogEvent(new Feature_HARD_CURRENCY
            {
                progress = progress,
                difficulty = difficulty,
                point = point,
                placement = pPlacement,
                currency = currency.ToString(),
                action_name = pValue > 0 ? Feature_HARD_CURRENCY.ACTION_NAME._in : Feature_HARD_CURRENCY.ACTION_NAME._out,
                action_type = Feature_HARD_CURRENCY.ACTION_TYPE._action,
                group_placement = pGroupPlacement,
                value = Amount(pValue),
            });
        else if (currency == IDs.Currency.c_Live)
            Tracker.LogEvent(new Feature_SOFT_CURRENCY
            {
                action_type = Feature_SOFT_CURRENCY.ACTION_TYPE._action,
                action_name = pValue > 0 ? Feature_SOFT_CURRENCY.ACTION_NAME._in : Feature_SOFT_CURRENCY.ACTION_NAME._out,
                group_placement = pGroupPlacement,
                value = Amount(pValue),
                placement = pPlacement,
                currency = currency.ToString(),
            });
    }

    public void TrackBoosterChange(IDs.Booster booster, int pValue, string pPlacement, string pGroupPlacement) =>
        TrackItem(booster.ToString(), pValue, pPlacement, pGroupPlacement);

    public void TrackPowerUpChange(IDs.PowerUp powerUp, int pValue, string pPlacement, string pGroupPlacement) =>
        TrackItem(powerUp.ToString(), pValue, pPlacement, pGroupPlacement);

    private static void TrackItem(string name, int value, string placement, string group)
    {
        if (value == 0) return;
        var (progress, difficulty, point) = LevelContext;
        Tracker.LogEvent(new Feature_BOOSTER_TRACK
        {
            value = Amount(value),
            action_type = Feature_BOOSTER_TRACK.ACTION_TYPE._action,
            booster_name = name,
            action_name = value > 0 ? Feature_BOOSTER_TRACK.ACTION_NAME._in : Feature_BOOSTER_TRACK.ACTION_NAME._out,
            placement = placement,
            group_placement = group,
            progress = progress,
            difficulty = difficulty,
            point = point,
        });
    }

    /// <summary>After a purchase was granted.</summary>
    public void TrackIAPSuccess(string productId)
    {
        var (progress, difficulty, point) = LevelContext;
        Tracker.LogEvent(new Feature_IAP_TRACK
        {
            action_type = Feature_IAP_TRACK.ACTION_TYPE._action,
            action_name = Feature_IAP_TRACK.ACTION_NAME._purchase_success,
            product_id = productId,
            progress = progress,
            difficulty = difficulty,
            point = point,
        });
        Save(now: true);
    }

    private void OnUserSegmentationChanged(UserSegmentChangedEvent e) => Tracker.LogEvent(new Feature_AUDIENCE_TRACK
    {
        action_name = e.start ? Feature_AUDIENCE_TRACK.ACTION_NAME._start : Feature_AUDIENCE_TRACK.ACTION_NAME._switch,
        campaign_name = MiscModel.data.adjustCampaign,
        audience_name = PlayerData.UserSegmentation.GetName(),
    });

    private static string Amount(int change) => Math.Abs((long)change).ToString();

    /// <summary>Where in a level it happened; empty texts elsewhere.</summary>
    private static (string Progress, string Difficulty, string Point) LevelContext =>
        GameDirector.Current != null && GameDirector.Instance.GameDifficultyManager is { } difficulty
            ? ($"{difficulty.LevelProgress}", difficulty.CurrentDifficultyName, difficulty.CurrentDifficultyPoint ?? "")
            : ("", "", "");

    // The saved game's copy on the game server: imported at the start when it is ahead, uploaded after every save.

    /// <summary>False as long as the settings name no server.</summary>
    public bool IsCloudSaveOn => m_enableCloudSave && GameClientApi.HasServer;

    /// <summary>Uploads the profile as soon as the server may be asked again. Uploads begin with the download at the start.</summary>
    public void UploadProfile() => m_cloudSync?.RequestUpload();

    /// <summary>
    /// Replaces the local game with the cloud copy if that is ahead. It runs once, before purchases are granted, and waits
    /// no longer than one fetch may take: a later answer is not imported into a running game.
    /// </summary>
    public async Task DownloadThenImportProfile()
    {
        if (!IsCloudSaveOn || m_cloudSync != null) return;
        m_cloudSync = new();
        Scenes.Kept.Add(new SceneObject("Cloud save") { m_cloudSync });

        var isKnown = GameServer.Instance.UserId.Length > 0;
        var limit = isKnown ? GameClientApi.ShortTimeout : GameServer.AttributionWait + GameClientApi.UsualTimeout;
        var fetch = m_cloudSync.FetchAsync();
        if (!await Frames.UntilOrTimeout(() => fetch.IsCompleted, limit)) return;
        await fetch;
        if (m_cloudSync.TakeCopyIfAhead() is not { } cloud) return;

        var purchases = new LocalPurchases(PlayerData);
        m_dataCollection.Import(cloud.GameDatas);
        purchases.CarryInto(PlayerData);
        PlayerData.userId = GameServer.Instance.UserId;
    }

    /// <summary>The higher level wins, and on one level the longer playing time. A tie keeps the local game.</summary>
    internal bool IsBehind(CloudData cloud) =>
        cloud.Level != PlayerData.level ? cloud.Level > PlayerData.level : m_dataCollection.session.ActiveTime < cloud.ActiveTime;

    protected override void OnSaved()
    {
        m_saveThisFrame = false;
        UploadProfile();
    }
}

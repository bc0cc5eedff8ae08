using System.Globalization;
using Analytics;
using Pexa;
using Pexa.Advertisement.Max;
using Pexa.GameServer;
using Vantle.Service;
using static LiveOps.Data.LiveOpsFeature;

namespace LiveOps.Data;

// What services outside the saved game tell and ask: the player's segment, advertisements, reports, and the server's copy.
public sealed partial class DataManager : IRemoveAdsStatus
{
    internal const float RemoteValuesWait = 10;

    /// <summary>False keeps the game on this machine although there is a server.</summary>
    public bool m_enableCloudSave = true;

    private CloudSync? m_cloudSync;

    private async Task LoadCampaignInfoAsync()
    {
        try { await new CampaignWelcome(this).RunAsync(); }
        catch (Exception error) { Log.Warning("The campaign step failed: " + error.Message); }
        await RaiseSegmentAdProviderEventAsync();
    }

    public static IDs.UserSegment DetermineUserSegmentByCampaign(string? campaign) => CampaignWelcome.DetermineUserSegment(campaign);

    // Short ways to ask the features of home. Unlocked: open for this player.

    public bool IsDailyRewardsActivated => Ask(DailyRewards).IsActivated;
    public bool IsLevelChestUnlocked => Ask(LevelChest).IsUnlocked;
    public bool IsStarChestUnlocked => Ask(StarChest).IsUnlocked;
    public bool IsCollectionUnlocked => Ask(Collection).IsUnlocked;
    public bool IsWinStreakActive => Ask(WinStreak).IsActivated;
    public bool IsRaceUnlocked => Ask(Race).IsUnlocked;
    public bool IsRaceInProgress => IsRaceUnlocked && CompetitionModel.IsRaceInProgress;
    public bool IsWinStreakRaceUnlocked => Ask(LavaQuest).IsUnlocked;
    public bool IsBlitzUnlocked => Ask(Blitz).IsUnlocked;
    public bool IsDeliveryChampUnlocked => Ask(DeliveryChamp).IsUnlocked;

    private static HomeFeature Ask(LiveOpsFeature feature) => HomeFeatures.Get(feature);

    // The SDK's questions about the player's ads, and its ad events.

    /// <summary>Tells the ad service which strategy the segment asks for. The service waits for this before it loads any ad.</summary>
    private async Task RaiseSegmentAdProviderEventAsync()
    {
        await Frames.UntilOrTimeout(static () => FirebaseManager.IsStartFinished, RemoteValuesWait);
        new OverrideAdProviderEvent(UserSegmentConfig.overrideAdProviderKey).Raise();
    }

    /// <summary>Subscribes to what the player's ads have paid.</summary>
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

    // Reports.

    public void TrackCurrencyChange(IDs.Currency currency, int pValue, string pGroupPlacement, string pPlacement)
    {
        if (currency == IDs.Currency.c_Coin) BalanceReports.Coins(pValue, pGroupPlacement, pPlacement);
        if (currency == IDs.Currency.c_Live) BalanceReports.Lives(pValue, pGroupPlacement, pPlacement);
    }

    public void TrackBoosterChange(IDs.Booster booster, int pValue, string pPlacement, string pGroupPlacement) =>
        BalanceReports.Tools($"{booster}", pValue, pGroupPlacement, pPlacement);

    public void TrackPowerUpChange(IDs.PowerUp powerUp, int pValue, string pPlacement, string pGroupPlacement) =>
        BalanceReports.Tools($"{powerUp}", pValue, pGroupPlacement, pPlacement);

    /// <summary>After a purchase was granted.</summary>
    public void TrackIAPSuccess(string productId)
    {
        BalanceReports.Purchase(productId);
        Save(now: true);
    }

    private void OnUserSegmentationChanged(UserSegmentChangedEvent e) => Tracker.LogEvent(new Feature_AUDIENCE_TRACK
    {
        action_name = e.start ? Feature_AUDIENCE_TRACK.ACTION_NAME._start : Feature_AUDIENCE_TRACK.ACTION_NAME._switch,
        campaign_name = MiscModel.data.adjustCampaign,
        audience_name = PlayerData.UserSegmentation.GetName(),
    });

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

        var purchases = new CarriedPurchases(PlayerData);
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

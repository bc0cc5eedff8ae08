using LiveOps.UI;
using Orlex;
using Orlexia.Shared;
using Runtime.Manager;
using Runtime.Manager.Data;
using Runtime.UI;
using Vantle.Data.JObject;
using Vantle.Service;

namespace LiveOps.Data;

/// <summary>
/// The player's saved state for screens and the level flow. Screens change coins and boosters through here, so that every change is
/// reported with its reason; <see cref="PlayerModel"/> carries it out.
/// </summary>
public sealed partial class DataManager : JObjectDBManagerV2<SaveDataCollection>, ILevelPersistentDataService
{
    private static readonly PerRun<DataManager?> m_Instance = new();
    private static readonly PerRun<TransitionedData> m_Transitioned = new(() => new());

    private bool m_saveThisFrame;
    private Action<int>? m_onLevelWinCallback;

    /// <summary>Created and loaded at first use. It outlives all scenes.</summary>
    public static DataManager Instance => m_Instance.Value ?? Create();

    /// <summary>What this launch remembers and never saves.</summary>
    public static TransitionedData Transitioned { get => m_Transitioned.Value; private set => m_Transitioned.Value = value; }

    public PlayerModel PlayerModel => m_dataCollection.player;
    public PlayerData PlayerData => m_dataCollection.player.data;
    public RewardModel RewardModel => m_dataCollection.reward;
    public MiscModel MiscModel => m_dataCollection.misc;
    public QuestsModel QuestsModel => m_dataCollection.quest;
    public QuestData QuestData => m_dataCollection.quest.data;
    public CompetitionModel CompetitionModel => m_dataCollection.competition;
    public CompetitionData CompetitionData => m_dataCollection.competition.data;
    public StoreModel Store => m_dataCollection.store;
    public BlitzModel BlitzModel => m_dataCollection.blitz;
    public EndlessSaleModel EndlessSaleModel => m_dataCollection.endlessSale;
    public DeliveryChampModel DeliveryChampModel => m_dataCollection.deliveryChamp;

    public RemoteConfigCollection RemoteConfig => DataConfigCollection.Instance.remote;
    /// <summary>How the game treats players like this one.</summary>
    public UserSegmentConfig UserSegmentConfig =>
        RemoteConfig.user_segment_config.value.GetUserSegmentConfig(PlayerData.currentUserSegmentGroupIndex);
    /// <summary>The settings of the player's segment; null for a player who is in none, so that usual values apply.</summary>
    public UserSegmentConfig? OwnSegment => PlayerModel.IsUserSegmented ? UserSegmentConfig : null;
    public Sprite CurrentGoldenItemSprite => AssetsCollection.Instance.GetCollectionItemIcon(QuestData.collection.itemIdx);

    // Developers' switches: items land at once, boxes close without praise.
    public bool FastPlayMode { get; set; }
    public bool NoJumpAnimation { get; set; }
    public bool NoCompliment { get; set; }
    /// <summary>The pause popup offers the level editor while the developers' tools are open.</summary>
    public bool EnabledMapEditor { get; set; }

    private static DataManager Create()
    {
        m_Instance.Value = new();
        Scenes.Kept.Add(new SceneObject("DataManager") { m_Instance.Value, new UI.SaveWarning() });
        m_Instance.Value.Init();
        return m_Instance.Value;
    }

    public override void Init()
    {
        if (Initialzied) return;
        Vantle.Service.RFirebaseRemote.ApplyLastRun(RemoteConfig);
        base.Init();
        EventDispatcher.AddListener<UserSegmentChangedEvent>(OnUserSegmentationChanged);
        LoadCampaignInfoAsync().Forget(nameof(DataManager));
        LoadAdValues();
        PartialInitPlayerData();
        RegisterModuleServices();
    }

    /// <summary>Saves at the end of this frame, so that what the player won or spent is safe before it is drawn.</summary>
    internal void SaveThisFrame() => m_saveThisFrame = true;

    protected override void OnLateFrame()
    {
        if (m_saveThisFrame) SaveNow();
        m_saveThisFrame = false;
    }

    public int CurrentLevel => PlayerData.level;

    /// <summary>The level of the order that the player's level plays: after the last one its later part starts over.</summary>
    public int DataCurrentLevel => DataLevelOf(PlayerData.level);

    /// <summary>The place in the order that is played at any level of the player.</summary>
    public int DataLevelOf(int level)
    {
        var amount = RemoteConfig.leveling_config.LevelsAmount;
        if (level <= amount) return level;
        var start = Math.Min(amount, Constant.LOOP_START_LEVEL);
        return start + (level - start) % (amount - start + 1);
    }

    /// <summary>Of each of the last levels the first attempt is kept, and the last one that was won.</summary>
    public void RecordLevelPlayResult(bool isWin, float duration)
    {
        var attempt = new LevelPlayResultRating
        {
            isWonLevel = isWin,
            amountBoosterUsed = Transitioned.AmountBoosterUsedInLevel,
            amountReviveOrBoxUsed = Transitioned.AmountAddBoxOrRetryUsedInLevel,
            duration = duration,
        };
        var result = PlayerData.levelPlayResults.Entry(PlayerData.level, new() { firstAttemptRating = attempt }).v;
        if (isWin) result.lastAttemptRating = attempt;
        PlayerData.ForgetOldPlayResults();
        Save(now: false);
    }

    public double NextLevelRating => PlayerData.skillRating.rating + PlayerData.levelRatingDeficit;
    public void UpdatePlayerRating(DynamicDifficultyRatingConfig newRating) => PlayerData.skillRating = newRating;

    /// <summary>Opponents grow while wins come easily.</summary>
    public void UpdateLevelRatingDeficit(LevelPlayResultRating lastAttemptOfLevel)
    {
        var easy = lastAttemptOfLevel.StressLevel < LevelPlayResultRating.MAX_STRESS_LEVEL;
        PlayerData.levelRatingDeficit = easy && PlayerData.levelRatingDeficit < DynamicDifficultyManager.MAX_DEFICIT_LEVEL
            ? PlayerData.levelRatingDeficit + DynamicDifficultyManager.DEFICIT_GAIN_EACH_WIN
            : DynamicDifficultyManager.DEFAULT_DEFICIT_LEVEL;
    }

    /// <summary>Sets the crash report's keys about the player. Never throws.</summary>
    public void SendCrashlyticsLog()
    {
        try { SetCrashKeys(); }
        catch (Exception error) { Debug.LogException(error); }
    }

    private void SetCrashKeys()
    {
        var session = m_dataCollection.session.data;
        RFirebaseCrashlytics.SetCustomKey("level", $"{PlayerData.level}");
        RFirebaseCrashlytics.SetCustomKey("coins", $"{PlayerData.coins}");
        RFirebaseCrashlytics.SetCustomKey("days", $"{session.days}");
        RFirebaseCrashlytics.SetCustomKey("daysStreak", $"{session.daysStreak}");
        RFirebaseCrashlytics.SetCustomKey("activeTime", TimeHelper.FormatDHMs(session.activeTime, 2));
        RFirebaseCrashlytics.SetCustomKey("lastActive", $"{TimeHelper.UnixTimestampToDateTime(session.lastActive):dd/MM/yyyy HH:mm:ss}");
        RFirebaseCrashlytics.SetCustomKey("firstActive", $"{TimeHelper.UnixTimestampToDateTime(session.firstActive):dd/MM/yyyy HH:mm:ss}");
        RFirebaseCrashlytics.SetCustomKey("installVersion", session.installVersion);
        RFirebaseCrashlytics.SetCustomKey("updateVersion", session.updateVersion);
        RFirebaseCrashlytics.SetCustomKey("online", $"{WebRequestHelper.IsOnline}");
        RFirebaseCrashlytics.SetCustomKey("userSegment", $"{PlayerData.currentUserSegmentGroupIndex}");
        RFirebaseCrashlytics.SetCustomKey("scene", Scenes.Active.Name);
    }

    public void AddCoins(int addedCoins, string groupPlacement, string placement)
    {
        if (addedCoins < 1) return;
        PlayerModel.AddCurrency(IDs.Currency.c_Coin, addedCoins, pGroupPlacement: groupPlacement, pPlacement: placement);
        TellLevel(IDs.Currency.c_Coin, addedCoins, added: true);
    }

    public void DeductCoins(int deductedCoins, string groupPlacement, string placement)
    {
        if (deductedCoins < 1) return;
        PlayerModel.AddCurrency(IDs.Currency.c_Coin, -deductedCoins, pGroupPlacement: groupPlacement, pPlacement: placement);
        TellLevel(IDs.Currency.c_Coin, deductedCoins, added: false);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_pay);
    }

    /// <summary>True if the player can pay; otherwise shows a toast and opens the mini shop.</summary>
    public bool IsEnoughCoins(int requiredCoins)
    {
        if (PlayerData.coins >= requiredCoins) return true;
        MessagesManager.Instance.ShowToast(LocalizationCommon.Not_enough_Coins);
        PanelShop.Open();
        return false;
    }

    public void AddLives(int amount, string groupPlacement, string placement)
    {
        if (amount > 0) PlayerModel.AddCurrency(IDs.Currency.c_Live, amount, pGroupPlacement: groupPlacement, pPlacement: placement);
    }

    /// <summary>Takes nothing while lives are unlimited.</summary>
    public void DeductLife(int amount, string groupPlacement, string placement)
    {
        if (!HasInfLives) PlayerModel.AddCurrency(IDs.Currency.c_Live, -amount, pGroupPlacement: groupPlacement, pPlacement: placement);
    }

    /// <summary>Seconds of unlimited lives that are left.</summary>
    public long InfLiveTime => PlayerModel.GetInfDuration(IDs.InfDuration.inf_Live);
    public bool HasInfLives => InfLiveTime > 0;
    public bool HasEnoughLives => PlayerData.live >= 1 || HasInfLives;
    public bool HasFullLives => PlayerData.live >= PlayerData.MaxLive;

    public int GetBoosters(IDs.Booster booster) => PlayerModel.GetBooster(booster);
    public bool IsEnoughBoosters(IDs.Booster booster, int required) => GetBoosters(booster) >= required;

    public void AddBooster(IDs.Booster booster, int addedBoosters, string placement, string placementBoosterGroup)
    {
        if (addedBoosters < 1) return;
        PlayerModel.AddBooster(booster, addedBoosters, pPlacement: placement, pGroupPlacement: placementBoosterGroup);
        TellLevel(IDs.Currency.c_Booster, addedBoosters, added: true);
    }

    public void SetBooster(IDs.Booster booster, int amount, string placement)
    {
        PlayerModel.SetBooster(booster, amount, placement);
        TellLevel(IDs.Currency.c_Booster, amount, added: true);
    }

    public void DeductBoosters(IDs.Booster booster, int deductedBoosters, string placement, string placementBoosterGroup)
    {
        if (deductedBoosters < 1) return;
        PlayerModel.AddBooster(booster, -deductedBoosters, pPlacement: placement, pGroupPlacement: placementBoosterGroup);
        TellLevel(IDs.Currency.c_Booster, deductedBoosters, added: false);
    }

    private static void TellLevel(IDs.Currency currency, int amount, bool added) =>
        GameDirector.EventDispatcher.CurrencyUpdated?.Invoke(currency, amount, added);

    public bool IsRemoveAds => PlayerData.noAds;
    public void SetUpHasBoughtRemoveAds() => PlayerModel.SetUpHasBoughtRemoveAds();

    public void AddStars(int amount)
    {
        if (amount < 1) return;
        PlayerModel.CurrentStars += amount;
        Transitioned.StarsEarnedInLastPlaySession += amount;
    }

    public void AddCollectionPoints(int amount) => QuestsModel.AddCollectionItem(amount);

    public void AddWinStreakPoint()
    {
        if (IsWinStreakActive) Change(ref PlayerData.winStreak, PlayerData.winStreak + 1);
    }

    public void ResetWinStreakPoint()
    {
        if (Change(ref PlayerData.winStreak, 0)) SaveThisFrame();
    }

    /// <summary>Written in this frame: a game that is killed right after the free continue must not offer it again.</summary>
    public void AddReviveCount()
    {
        PlayerData.reviveCount++;
        SaveThisFrame();
    }

    public void ApplyRateUsGood() => Change(ref PlayerData.rated, true);

    public void SetUpHasCompletedTutorial(LiveOpsFeature feature) => Remember(PlayerData.hasDoneTutorials, feature);
    public void SetUpHasCompletedBoosterTutorial(IDs.Booster booster) => Remember(PlayerData.hasDoneBoosterTutorials, booster);

    /// <summary>Counts what was paid for a product that the shop sells.</summary>
    public void AddIAPRevenue(string productId)
    {
        if (DataConfigCollection.Instance.GetShopItem(productId) is { price: > 0 } item)
            Change(ref PlayerData.totalIAPRevenue, PlayerData.totalIAPRevenue + item.price);
    }

    /// <summary>Sets a saved value and requests a delayed save. True if the value changed.</summary>
    internal bool Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return false;
        field = value;
        Save(now: false);
        return true;
    }

    private void Remember<T>(List<T> done, T what)
    {
        if (done.Contains(what)) return;
        done.Add(what);
        Save(now: false);
    }

    // The level data that live-ops modules may ask for.

    private void RegisterModuleServices()
    {
        ServiceRegistry.Register<ILevelPersistentDataService>(this);
        ServiceRegistry.Register<IMagicCauldronOperationConfigProvider>(RemoteConfig);
        ServiceRegistry.Register<ISpriteProviderService>(AssetsCollection.Instance);
    }

    public LevelDifficultType GetLevelDifficultType(int level) =>
        LevelManager.Instance.GetLevelDifficultType(DataLevelOf(level)).ToLowerInvariant().ToOrlexDiff();

    public void RegisterOnLevelWin(Action<int> callback)
    {
        if (m_onLevelWinCallback == null) EventDispatcher.AddListener<LevelWonEvent>(OnLevelWon);
        m_onLevelWinCallback += callback;
    }

    public void UnRegisterOnLevelWin(Action<int> callback)
    {
        m_onLevelWinCallback -= callback;
        if (m_onLevelWinCallback == null) EventDispatcher.RemoveListener<LevelWonEvent>(OnLevelWon);
    }

    /// <summary>The player's level is still the one that was won.</summary>
    private void OnLevelWon(LevelWonEvent e) => m_onLevelWinCallback.InvokeEach(PlayerData.level);
}

using LiveOps.UI;
using Runtime.Extensions;
using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>Gives rewards, those of the calendar, of the chests and of the shop among them.</summary>
public sealed class RewardModel : JObjectModel<RewardData>, IRewardModel
{
    private const int DaysInGroup = 7;
    private const int DaysInMonth = 31;
    /// <summary>Of how many earlier claims the date is known.</summary>
    private const int KnownDates = 31;
    /// <summary>The shop items that do not make somebody a buyer.</summary>
    private static readonly int[] s_smallItems = [7, 8];

    [Inject] private IPlayerModelInventory m_playerInventory = null!;
    [Inject] private IPlayerModelProgress m_playerProgress = null!;
    [Inject] private ISessionModel m_sessionModel = null!;
    [Inject] private IStoreModel m_storeModel = null!;
    [Inject] private IEndlessSaleModel m_endlessSaleModel = null!;
    private float m_elapsedTime;

    private static DataManager Manager => DataManager.Instance;
    private static RemoteConfigCollection Remote => Manager.RemoteConfig;

    public RewardConfig[] ClaimRewards(string pPlacement, string group_placement, params RewardConfig[] rewards)
    {
        rewards = rewards.WithoutOwnedFrames();
        var drawn = new List<RewardConfig>();
        foreach (var reward in rewards)
            if (reward.type == IDs.RwType.r_RandomBooster) DrawBoosters((int)reward.value, drawn, pPlacement, group_placement);
            else Give(reward, pPlacement, group_placement);
        RewardConfig[] given = drawn.Count == 0 ? rewards : [.. rewards.Where(static r => r.type != IDs.RwType.r_RandomBooster), .. drawn];
        DispatchEvent(new ClaimRewardsEvent(given));
        return given;
    }

    private void DrawBoosters(int count, List<RewardConfig> drawn, string placement, string group)
    {
        for (; count > 0; count--)
        {
            var booster = Enum.GetValues<IDs.Booster>().GetRandomFromArray();
            if (drawn.Find(r => r.id == (int)booster) is { } again) again.value++;
            else drawn.Add(new(IDs.RwType.r_Booster, (int)booster, 1));
            m_playerInventory.AddBooster(booster, 1, pPlacement: placement, pGroupPlacement: group);
        }
    }

    private void Give(RewardConfig reward, string placement, string group)
    {
        var amount = (int)reward.value;
        switch (reward.type)
        {
            case IDs.RwType.r_Currency:
                m_playerInventory.AddCurrency((IDs.Currency)reward.id, amount, pPlacement: placement, pGroupPlacement: group);
                break;
            case IDs.RwType.r_Booster:
                m_playerInventory.AddBooster((IDs.Booster)reward.id, amount, pPlacement: placement, pGroupPlacement: group);
                break;
            case IDs.RwType.r_PowerUp:
                m_playerInventory.AddPowerUp((IDs.PowerUp)reward.id, amount, pPlacement: placement, pGroupPlacement: group);
                break;
            case IDs.RwType.r_InfDuration:
                m_playerInventory.AddInfDuration((IDs.InfDuration)reward.id,
                (int)MathF.Round(reward.value), placement); break;
            case IDs.RwType.r_NoAds: m_playerInventory.SetUpHasBoughtRemoveAds(); break;
            case IDs.RwType.r_Avatar: m_playerInventory.UnlockAvatar(reward.id, TimedItem.Never); break;
            case IDs.RwType.r_AvatarFrame: m_playerInventory.UnlockAvatarFrame(reward.id, TimedItem.Never); break;
            // More lives come with the battle pass alone, which also takes them back.
            default: Log.Error($"Nobody gives a reward of the type {reward.type}"); break;
        }
    }

    // Daily rewards: three groups of seven take turns. Online rewards: a day of gifts for time spent and videos watched.

    private static int LocalDate => DateOnly.FromDateTime(TimeHelper.GetNow(false)).DayNumber;

    private int[] ClaimedDates => [.. data.dailyRw.earlierDates ?? [], data.dailyRw.dateClaimed];

    /// <summary>Every date gives one. Saved games of early versions know only the player's day.</summary>
    public bool HasDailyReward() => data.dailyRw.dateClaimed > 0
        ? TurnedClock.MayBegin(LocalDate, ClaimedDates, KnownDates, longest: DaysInMonth)
        : data.dailyRw.dayClaimed < m_sessionModel.Days;

    /// <summary>
    /// The group that is on, which of its days are claimed, and the one to claim today; no rows while the feature is closed.
    /// </summary>
    public (List<DailyRewardConfig> Rows, bool[] Claimed, DailyRewardConfig? Today) GetDailyRewards()
    {
        if (!Manager.IsDailyRewardsActivated) return ([], [], null);
        var open = HasDailyReward();
        var count = data.dailyRw.days;
        var group = open ? count / DaysInGroup % Constants.DAILY_REWARDS_GROUPS_AMOUNT + 1 : data.dailyRw.group;
        var rows = Remote.daily_rewards_config.value.GetDailyRewards(group);
        // Once the seventh is taken, the whole group stays marked until the next day.
        var claimed = open || count % DaysInGroup > 0 ? count % DaysInGroup : DaysInGroup;
        return (rows, [.. rows.Select(r => r.day <= claimed)], open ? rows.Find(r => r.day == claimed + 1) : null);
    }

    /// <summary>Null when today's reward was already taken.</summary>
    public RewardConfig[]? ClaimDailyReward(DailyRewardConfig dailyRewardConfig)
    {
        if (!HasDailyReward()) return null;
        data.dailyRw = new()
        {
            days = data.dailyRw.days + 1,
            dayClaimed = m_sessionModel.Days,
            group = dailyRewardConfig.group,
            dateClaimed = LocalDate,
            earlierDates = [.. ClaimedDates.Where(static date => date > 0).Order().TakeLast(KnownDates)],
        };
        var given = ClaimRewards("daily_bonus", Constant.PLACEMENT_GROUP_EVENT, dailyRewardConfig.GetRewards());
        DispatchEvent(new DailyRewardChangedEvent());
        return given;
    }

    public override void OnUpdate(float deltaTime)
    {
        m_elapsedTime += deltaTime;
        if (m_elapsedTime <= 1) return;
        m_elapsedTime--;
        if (data.onlineRw.CountSecond()) DispatchEvent(new OnlineRewardChangedEvent());
    }

    /// <summary>The first is free, the others are for videos.</summary>
    public OnlineRewardConfig[] GetOnlineReward(int group) => Remote.online_rewards_config.value.GetOnlineRewards(group);

    public RewardConfig[] ClaimOnlineReward(int index)
    {
        var reward = GetOnlineReward(m_sessionModel.Days % Constants.ONLINE_REWARDS_GROUPS_AMOUNT + 1)[index];
        if (index == 0) data.onlineRw.CountdownFree = Constants.ONLINE_RW_COUNTDOWN_FREE;
        else
        {
            data.onlineRw.lastRwIdx = index;
            data.onlineRw.CountdownAd = Constants.ONLINE_RW_COUNTDOWN_AD;
        }
        var given = ClaimRewards("online_bonus", Constant.PLACEMENT_GROUP_GIFT, reward);
        Analytics.Tracker.LogEventLiveOpsRewards(given, "OnlineRewards", "_milestone", index.ToString(), 0, 0, 0);
        DispatchEvent(new OnlineRewardChangedEvent());
        return given;
    }

    // One chest opens after so many won levels, the other for stars. Their buttons ask first whether a chest is there.

    private int LastWonLevel => m_playerProgress.Level - 1;

    /// <summary>The milestones before and after the last claimed level.</summary>
    public (int Last, int Next) GetCurrentLevelChests() =>
        Remote.live_ops_operation.value.levelChests.GetNextLevelChestMilestone(data.levelChestsClaimed.DefaultIfEmpty().Max());

    /// <summary>Levels won since the last milestone, and how many lie between it and the next; 0 when there is no next one.</summary>
    public (int Won, int Needed) GetLevelChestProgress()
    {
        var (last, next) = GetCurrentLevelChests();
        return (Math.Max(0, LastWonLevel - last), Math.Max(0, next - last));
    }

    /// <summary>Without a next milestone there is no chest.</summary>
    public bool CheckLevelChestAvailable() => Manager.IsLevelChestUnlocked && !data.levelChestsClaimed.Contains(LastWonLevel)
        && GetLevelChestProgress() is (var won, > 0 and var needed) && won >= needed;

    /// <summary>Null while the feature is closed, or when this level's chest was taken.</summary>
    public RewardConfig[]? ClaimLevelChest()
    {
        if (!Manager.IsLevelChestUnlocked || data.levelChestsClaimed.Contains(LastWonLevel)) return null;
        data.levelChestsClaimed.Add(LastWonLevel);
        var levels = $"{m_playerProgress.Level}-{m_playerProgress.Level + 4}";
        Analytics.Tracker.LogScreen("Level Chest " + levels);
        var drawn = Remote.level_chests_config.value.GetRandomReward().GetRewards();
        var given = ClaimRewards(Constant.PLACEMENT_LEVEL_CHEST, Constant.PLACEMENT_GROUP_GIFT, drawn);
        Analytics.Tracker.LogEventLiveOpsRewards(given, "LevelChest", "_milestone", levels, 0, 0, 0);
        DispatchEvent(new LevelChestChangedEvent());
        return given;
    }

    /// <summary>What the next star chest costs; 0 when there is no next one.</summary>
    public int GetCurrentStarChestGoal() =>
        Remote.live_ops_operation.value.starChests.GetNextStarChestMilestone(data.starChestsClaimed.DefaultIfEmpty().Max());

    public bool CheckStarChestAvailable() =>
        Manager.IsStarChestUnlocked && GetCurrentStarChestGoal() is > 0 and var goal && m_playerProgress.CurrentStars >= goal;

    /// <summary>Null while the feature is closed.</summary>
    public RewardConfig[]? ClaimStarChest()
    {
        if (!Manager.IsStarChestUnlocked) return null;
        var goal = GetCurrentStarChestGoal();
        m_playerProgress.CurrentStars -= goal;
        data.starChestsClaimed.Add(goal);
        var drawn = Remote.star_chests_config.value.GetRandomReward().GetRewards();
        var given = ClaimRewards(Constant.PLACEMENT_STAR_CHEST, Constant.PLACEMENT_GROUP_GIFT, drawn);
        Analytics.Tracker.LogScreen($"Star Chest {data.starChestsClaimed.Count}");
        DispatchEvent(new StarChestChangedEvent());
        return given;
    }

    private static DataConfigCollection DataConfig => DataConfigCollection.Instance;

    /// <summary>Grants a purchase. Call it only through the purchase ledger, which does so once for each payment.</summary>
    public RewardConfig[] ClaimIAPRewards(int id, string placement, string group_placement, bool pShowToast)
    {
        var item = DataConfig.GetShopItem(id)
            ?? throw new ArgumentException($"[IAP] không tìm thấy ShopItemConfig id={id}");
        var given = ClaimRewards(placement, group_placement, item.GetRewards());
        m_storeModel.IapIdsBought.Add(id);
        CountAsBuyer();
        if (pShowToast) Thank();
        return given;
    }

    public RewardConfig[] ClaimSpecialOffer(IDs.Offer offerId, int shopItemId, bool pShowToast) =>
        ClaimOffer(offerId, shopItemId, Constant.PLACEMENT_SHOP, pShowToast);

    public RewardConfig[] ClaimWeekendOfferRewards(IDs.Offer offerId, int shopItemId, bool pShowToast) =>
        ClaimOffer(offerId, shopItemId, Constant.PLACEMENT_WEEKEND_OFFER, pShowToast);

    /// <summary>The bought item's rows, then those of the ladder's steps up to it. Null when neither has any.</summary>
    public RewardConfig[]? ClaimEndlessSaleRewards(string iapId, bool pShowToast)
    {
        var packId = m_endlessSaleModel.ResolveStepIapId(iapId);
        var item = DataConfig.GetShopItem(packId);
        var ofItem = item == null
            ? null
            : ClaimIAPRewards(item.id, Constant.PLACEMENT_ENDLESS_SALE, Constant.PLACEMENT_GROUP_IAP, pShowToast);
        var ofLadder = m_endlessSaleModel.OnStepPurchased(packId);
        return ofItem == null || ofLadder == null ? ofItem ?? ofLadder : [.. ofItem, .. ofLadder];
    }

    private RewardConfig[] ClaimOffer(IDs.Offer offerId, int shopItemId, string placement, bool showToast)
    {
        var given = ClaimIAPRewards(shopItemId, placement, Constant.PLACEMENT_GROUP_IAP, showToast);
        m_storeModel.OnOfferPurchased(offerId, shopItemId);
        EventDispatcher.Raise(new SpecialOfferUpdatedEvent(m_storeModel.GetOffer(offerId)));
        return given;
    }

    /// <summary>An error here must not look like a failed grant, which would be tried again.</summary>
    private static void Thank() =>
        Guard.Run(static () => MessagesManager.Instance.ShowToast(LocalizationCommon.Purchase_Successful), nameof(RewardModel));

    private void CountAsBuyer()
    {
        if (m_playerProgress.UserSegmentation <= 0) return;
        var bought = m_storeModel.IapIdsBought.Count(static i => !s_smallItems.Contains(i));
        var switches = Remote.user_segment_config.value;
        var isBuyer = m_playerProgress.UserSegmentation switch
        {
            IDs.UserSegment.us_GGHybrid => bought >= 2 && switches.enableUserSegmentSwitchLogicNumber1,
            IDs.UserSegment.us_BlendedAds => bought == 1 && switches.enableUserSegmentSwitchLogicNumber4,
            _ => bought >= 1,
        };
        if (isBuyer) m_playerProgress.SetUserSegmentation(IDs.UserSegment.us_BldPurchaser, start: false);
        m_playerProgress.LastIAPTimestamp = TimeHelper.GetNowTimestamp(true);
    }
}

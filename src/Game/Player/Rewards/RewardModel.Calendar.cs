namespace LiveOps.Data;

// Daily rewards: three groups of seven take turns. Online rewards: a day of gifts for time spent and videos watched.
public sealed partial class RewardModel
{
    private const int DaysInGroup = 7;
    private const int DaysInMonth = 31;
    /// <summary>Of how many earlier claims the date is known.</summary>
    private const int KnownDates = 31;

    private float m_elapsedTime;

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
}

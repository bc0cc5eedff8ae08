using Analytics;
using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>The weekly collection: golden items out of the levels fill milestones, and each pays once.</summary>
public sealed class QuestsModel : JObjectModel<QuestData>
{
    /// <summary>The unlock level of what is switched off.</summary>
    public const int Never = 99999;
    private const string Placement = "collection";

    [Inject] private IPlayerModelProgress m_playerProgress = null!;
    [Inject] private IRewardModel m_rewardModel = null!;
    [Inject] private PastRoundsModel m_pastRounds = null!;

    private static DataManager Manager => DataManager.Instance;

    public CollectionOperationConfig CollectionRemoteConfig => Manager.RemoteConfig.live_ops_operation.value.collection;
    public CollectionMilestoneRemoteConfig CollectionMilestoneRemoteConfig => Manager.RemoteConfig.collection_rewards_config.value;
    public bool IsCollectionEnabled => CollectionRemoteConfig.enabled;
    public int CollectionUnlockLevel => IsCollectionEnabled ? CollectionRemoteConfig.unlockLevel : Never;
    public int CollectionTeaseLevel => IsCollectionEnabled ? CollectionRemoteConfig.teaseLevel : Never;
    public bool IsCollectionUnlocked => m_playerProgress.Level >= CollectionUnlockLevel;

    public LiveOpsOperationConfig WinStreakRemoteConfig => Manager.RemoteConfig.live_ops_operation.value.winStreak;
    public bool IsWinStreakEnabled => WinStreakRemoteConfig.enabled;
    public int WinStreakUnlockLevel => IsWinStreakEnabled ? WinStreakRemoteConfig.unlockLevel : Never;
    public int WinStreakTeaseLevel => IsWinStreakEnabled ? WinStreakRemoteConfig.teaseLevel : Never;
    public bool IsWinStreakUnlocked => m_playerProgress.Level >= WinStreakUnlockLevel;

    protected override void Init() => EventDispatcher.AddListener<NewDayStartedEvent>(_ => ValidateCollection());
    public override void OnPostLoad(int utcNowTimestamp, int offlineSeconds) => ValidateCollection();
    public override void OnRemoteConfigFetched() => ValidateCollection();

    public override void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds)
    {
        if (!pause) ValidateCollection();
    }

    /// <summary>
    /// Begins a new week when the old one is over, which then owes its full milestones. So does one whose collection was switched off.
    /// </summary>
    public void ValidateCollection()
    {
        const int week = Constant.TIME_OF_A_WEEK_IN_SECONDS;
        var endTime = TimeHelper.GetStartTimeOfNextWeekDay(TimeHelper.GetNow(false), DayOfWeek.Monday).ToUnixTimestampInt();
        var old = data.collection;
        if (endTime == old.endTime && Manager.IsCollectionUnlocked) return;
        while (TakeMilestone() is { } full) m_pastRounds.Owe(LiveOpsFeature.Collection, Placement, full);
        if (endTime == old.endTime) return;
        int? startAt = old.endTime == 0 ? null : old.endTime - week;
        if (!m_pastRounds.Turn(LiveOpsFeature.Collection, old, startAt, endTime - week, out var goesOn)) return;
        if (goesOn == null)
        {
            ResetCollection();
            return;
        }
        data.collection = goesOn;
        DispatchEvent(new CollectionUpdatedEvent(0));
    }

    public void ResetCollection()
    {
        var now = TimeHelper.GetNow(false);
        data.collection = new()
        {
            itemIdx = TimeHelper.GetCurrentWeekNumber(now) % AssetsCollection.Instance.collectionItemIcons.Count,
            endTime = TimeHelper.GetStartTimeOfNextWeekDay(now, DayOfWeek.Monday).ToUnixTimestampInt(),
        };
        m_playerProgress.AddLiveOpsAttemptNumber(LiveOpsFeature.Collection);
        DispatchEvent(new CollectionUpdatedEvent(0));
    }

    public void AddCollectionItem(int pValue)
    {
        if (!Manager.IsCollectionUnlocked) return;
        ValidateCollection(); // nobody may have heard of the new day yet
        data.AddCollectionItem(pValue);
        Manager.Save(now: false);
        var (have, need) = GetCollectionProgress();
        Tracker.LogEventLiveOps(new()
        {
            action_name = Feature_EVENTS_TRACK.ACTION_NAME._in,
            event_liveops_name = "Collection",
            type = "_golden_item",
            value = Math.Abs(pValue).ToString(),
            progress_time = ((float)have / need).ToString(),
        });
    }

    /// <summary>Items for the present milestone, and how many it needs.</summary>
    public (int Have, int Need) GetCollectionProgress() => GetFakeCollectionProgress(0);

    /// <summary>The progress without the last so many items: a bar begins to fill from there.</summary>
    public (int Have, int Need) GetFakeCollectionProgress(int difference) =>
        Manager.IsCollectionUnlocked ? GetSavedProgress(difference) : (0, 1);

    /// <summary>The same, whether or not the collection is open.</summary>
    private (int Have, int Need) GetSavedProgress(int difference)
    {
        if (data.collection.end) return (0, 1);
        var before = NeededFor(data.collection.milestone - 1);
        return (Math.Max(0, data.collection.itemCount - difference - before), NeededFor(data.collection.milestone) - before);
    }

    private int NeededFor(int milestone) =>
        CollectionMilestoneRemoteConfig.configs.Where(m => m.milestone <= milestone).Sum(static m => m.requiredNumber);

    public CollectionMilestoneConfig? GetCurCollectionMilestone() =>
        CollectionMilestoneRemoteConfig.configs.Find(m => m.milestone == data.collection.milestone);

    /// <summary>Null while the milestone is not full or the collection is closed, and after the last one.</summary>
    public RewardConfig[]? ClaimCollectionReward()
    {
        if (!Manager.IsCollectionUnlocked || TakeMilestone() is not { } reached) return null;
        var given = m_rewardModel.ClaimRewards(Placement, Constant.PLACEMENT_GROUP_EVENT, reached);
        if (data.collection.end) DispatchEvent(new CollectionEndEvent());
        else DispatchEvent(new CollectionUpdatedEvent(reached.milestone));
        return given;
    }

    /// <summary>Moves on to the next milestone, and gives the one that was full.</summary>
    private CollectionMilestoneConfig? TakeMilestone()
    {
        var (have, need) = GetSavedProgress(0);
        if (data.collection.end || have < need || GetCurCollectionMilestone() is not { } reached) return null;
        var next = CollectionMilestoneRemoteConfig.configs.Find(m => m.milestone > reached.milestone);
        if (next == null) data.collection.end = true;
        else data.collection.milestone = next.milestone;
        return reached;
    }
}

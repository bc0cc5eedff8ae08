using Vantle.Data.JObject;
using static LiveOps.Data.PastRoundsData;

namespace LiveOps.Data;

/// <summary>
/// Takes the events from one round to the next. What was won in a round is owed from then on, and paid at home as soon as the player is
/// there and nothing else is open. A round that the clock comes back to goes on as it was left, so that turning the clock neither pays
/// twice nor takes anything away.
/// </summary>
public sealed class PastRoundsModel : JObjectModel<PastRoundsData>
{
    /// <summary>
    /// Of how many rounds of each event the start is known, so that they do not begin again, and how many of these can be gone back to:
    /// those that were left last. One that a clock ahead has begun can also go on, however long it takes until it comes.
    /// </summary>
    private const int Known = 31, Kept = 4;
    private const int LongestRound = 31 * Constant.TIME_OF_A_DAY_IN_SECONDS;

    [Inject] private IRewardModel m_rewardModel = null!;

    /// <summary>Leaves a round for the one that the calendar has now.</summary>
    /// <param name="feature">The event.</param>
    /// <param name="round">The record of the round that is left.</param>
    /// <param name="startAt">When that round began; null if there was none.</param>
    /// <param name="nextStartAt">When the other one begins.</param>
    /// <param name="isBought">Whether something was bought in a round, by its saved record. Such a record is always kept.</param>
    /// <returns>
    /// The saved record of a round that goes on; an empty text for a new one, or if it is the same round. Null when no other may begin.
    /// </returns>
    public string? Turn(LiveOpsFeature feature, object round, int? startAt, int nextStartAt, Predicate<string>? isBought = null)
    {
        if (startAt == nextStartAt) return "";
        var past = data.rounds.FindAll(other => other.feature == feature);
        var next = past.Find(other => other.startAt == nextStartAt);
        if (startAt is { } left) past.Add(new() { feature = feature, startAt = left, saved = FieldJson.Write(round) });
        // Whatever lies before these was bought, or is still to come.
        var starts = past.TakeLast(Known + 1).Select(static other => other.startAt).ToArray();
        if (next == null && !TurnedClock.MayBegin(nextStartAt, starts, Known, LongestRound)) return null;
        if (next?.saved.Length == 0) return null;

        if (next != null) past.Remove(next);
        foreach (var old in past.SkipLast(Kept))
            if (old.saved.Length > 0 && old.startAt < nextStartAt && isBought?.Invoke(old.saved) != true) old.saved = "";
        data.rounds.RemoveAll(other => other.feature == feature);
        data.rounds.AddRange(past.SkipLast(Known).Where(static old => old.saved.Length > 0));
        data.rounds.AddRange(past.TakeLast(Known));
        return next?.saved ?? "";
    }

    /// <summary>The same for a record that is a part of its model's.</summary>
    /// <param name="goesOn">The round that goes on; null for a new one, or if it is the same round.</param>
    /// <returns>False when no other round may begin.</returns>
    public bool Turn<T>(LiveOpsFeature feature, T round, int? startAt, int nextStartAt, out T? goesOn) where T : class, new()
    {
        var saved = Turn(feature, round, startAt, nextStartAt);
        goesOn = string.IsNullOrEmpty(saved) ? null : FieldJson.Read<T>(saved);
        return saved != null;
    }

    /// <summary>Whether a round was left, by a clock that was turned, and goes on as soon as the present one gives way.</summary>
    public bool CanGoOn(LiveOpsFeature feature, int startAt) =>
        data.rounds.Exists(other => other.feature == feature && other.startAt == startAt && other.saved.Length > 0);

    /// <summary>
    /// Leaves rewards to home. Strike them off the round's record before <see cref="Turn"/>: the clock may come back
    /// to it.
    /// </summary>
    public void Owe(LiveOpsFeature feature, string placement, params RewardConfig[] rewards) =>
        data.owed.AddRange(rewards.Select(row => new OwedReward
        {
            feature = feature,
            placement = placement,
            reward = new() { type = row.type, id = row.id, value = row.value },
        }));

    public bool IsOwing(LiveOpsFeature feature) => data.owed.Exists(owed => owed.feature == feature);

    /// <summary>Grants and saves what these events owe. Rewards of one kind become one row.</summary>
    public RewardConfig[] Pay(Predicate<LiveOpsFeature> isDue)
    {
        var due = data.owed.FindAll(owed => isDue(owed.feature));
        if (due.Count == 0) return [];
        return DataManager.Instance.Transact(() =>
        {
            data.owed.RemoveAll(due.Contains);
            return RewardConfig.Sum(due.SelectMany(owed =>
                m_rewardModel.ClaimRewards(owed.placement, Constant.PLACEMENT_GROUP_EVENT, owed.reward)));
        });
    }
}

/// <summary>What is saved of the rounds that the calendar has replaced, for all events.</summary>
public sealed class PastRoundsData : JObjectData
{
    public List<PastRound> rounds = [];
    public List<OwedReward> owed = [];

    /// <summary>A round as the clock left it.</summary>
    public sealed class PastRound
    {
        public LiveOpsFeature feature;
        public int startAt;
        /// <summary>Empty for one that cannot be gone back to.</summary>
        public string saved = "";
    }

    /// <summary>A reward that was won in a past round, and not paid yet.</summary>
    public sealed class OwedReward
    {
        public LiveOpsFeature feature;
        public string placement = "";
        public RewardConfig reward = new();
    }
}

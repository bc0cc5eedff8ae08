using Vantle.Data.JObject;

namespace LiveOps.Data;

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

using LiveOps.Config;
using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>What is saved of the player. <see cref="PlayerModel"/> changes it, so that everybody hears of it.</summary>
public sealed partial class PlayerData : JObjectData
{
    private const int BaseLives = 5, KeptFinishTimes = 10, UsualFinishTime = 60;

    public List<TimedItem> timedAvatars = [], timedAvatarFrames = [];
    public List<PendingIapOrder> pendingIapOrders = [];
    /// <summary>Purchases that were granted already, the oldest first.</summary>
    public List<string> grantedTransactionIds = [];

    public int live = BaseLives;
    /// <summary>Seconds until the next life grows back; 0 while none does.</summary>
    public int liveRegenTime;
    /// <summary>Seconds of unlimited use that are left.</summary>
    public List<SerializableKeyValue<IDs.InfDuration, int>> infDurations = [];
    public List<SerializableKeyValue<IDs.Booster, int>> boosters = [];
    public List<SerializableKeyValue<IDs.PowerUp, int>> powerUps = [];
    public List<IDs.Booster> hasDoneBoosterTutorials = [];
    public List<LiveModifier> liveModifiers = [];

    public string userId = "player", userName = "";
    public int coins;
    public int level = 1;
    public bool rated, noAds;
    public List<LiveOpsFeature> hasDoneTutorials = [];
    public int reviveCount, currentStars;

    public IDs.UserSegment currentUserSegmentGroupIndex = IDs.UserSegment.us_Ads;
    /// <summary>The segment was chosen, not only assumed.</summary>
    public bool segmented;
    public int lastIAPTimestamp;
    /// <summary>Levels that a buyer has won since the last purchase.</summary>
    public int noIAPLevels;
    public double totalIAPRevenue;

    public int backlineViewUseAmount;
    /// <summary>Seconds; the last ten.</summary>
    public List<int> levelFinishTimes = [];

    public int avatar, avatarFrame;
    /// <summary>Unlocked, but not looked at yet.</summary>
    public List<int> newFrames = [];
    public List<int> unlockedAvatarFrames = [];

    public int levelRatingDeficit = -400;
    public DynamicDifficultyRatingConfig skillRating = new();
    public List<SerializableKeyValue<int, LevelPlayResultConfig>> levelPlayResults = [];

    public List<string> trackedScreenNames = [];
    public List<SerializableKeyValue<LiveOpsFeature, int>> liveOpsAttemptNumbers = [];
    public int winStreak;

    public int MaxLive => BaseLives + liveModifiers.Sum(static m => m.value);
    public IDs.UserSegment UserSegmentation => currentUserSegmentGroupIndex;
    public bool IsUserSegmented => currentUserSegmentGroupIndex > 0;

    public override bool Load()
    {
        var loaded = base.Load();
        level = Math.Max(1, level);
        return loaded;
    }

    public void AddLevelFinishTime(int pSeconds)
    {
        if (pSeconds < 1) return;
        levelFinishTimes.Add(pSeconds);
        if (levelFinishTimes.Count > KeptFinishTimes) levelFinishTimes.RemoveAt(0);
    }

    public int GetAvrLevelFinishTime() => levelFinishTimes.Count == 0 ? UsualFinishTime : levelFinishTimes.Sum() / levelFinishTimes.Count;

    /// <summary>True once for every name.</summary>
    public bool CheckCanTrackScreenName(string screenName)
    {
        if (trackedScreenNames.Contains(screenName)) return false;
        trackedScreenNames.Add(screenName);
        return true;
    }

    /// <summary>How many times the player has met this feature, now included.</summary>
    public int GetLiveOpsAttemptNumber(LiveOpsFeature feature) => liveOpsAttemptNumbers.Entry(feature, 1).v;
}

/// <summary>A raise of the most lives that a player can have.</summary>
public sealed class LiveModifier
{
    /// <summary>Who gave it; each gives one.</summary>
    public string id = "";
    public int value;
    /// <summary>A local time; -1 is never. Whoever gave it takes it back.</summary>
    public int endTime;
}

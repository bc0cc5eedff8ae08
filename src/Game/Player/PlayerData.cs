using Analytics;
using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>The saved record of the player. Change it through <see cref="PlayerModel"/>, which raises the events.</summary>
public sealed class PlayerData : JObjectData
{
    private const int BaseLives = 5, KeptFinishTimes = 10, KeptPlayResults = 10, UsualFinishTime = 60;
    /// <summary>More than anybody reaches by playing, and far from an overflow.</summary>
    private const int HighestCount = 10_000_000;

    public const int MAX_GRANTED_TX_KEPT = 100;
    /// <summary>Seconds after which an unpaid order for a plain item of the shop is forgotten: 30 days.</summary>
    public const int PENDING_ORDER_TTL = 2_592_000;

    public List<TimedItem> timedAvatars = [], timedAvatarFrames = [];
    public List<PendingIapOrder> pendingIapOrders = [];
    /// <summary>All orders that were granted. They are granted again into a record of another machine that has not seen them.</summary>
    public List<PendingIapOrder> deliveredIapOrders = [];
    /// <summary>Purchases that were granted already, the oldest first.</summary>
    public List<string> grantedTransactionIds = [];
    public List<PaidPass> paidPasses = [];

    public int live = BaseLives;
    /// <summary>Seconds until the next life grows back; 0 while none does.</summary>
    public int liveRegenTime;
    /// <summary>Where older saves keep their unlimited lives; loading moves them to the others.</summary>
    public int infLiveTime;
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
    public bool segmentedByECPM;
    /// <summary>The segment was chosen, not only assumed.</summary>
    public bool segmented;
    public int lastIAPTimestamp;
    /// <summary>Levels that a player of us_BldPurchaser has won since joining that segment, later purchases or not.</summary>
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
    /// <summary>By the level's number; the last ten.</summary>
    public List<SerializableKeyValue<int, LevelPlayResultConfig>> levelPlayResults = [];

    public List<string> trackedScreenNames = [];
    public List<SerializableKeyValue<LiveOpsFeature, int>> liveOpsAttemptNumbers = [];
    public int winStreak;
    public bool isHollberdFlowUser;

    public int MaxLive
    {
        get
        {
            var most = BaseLives;
            foreach (var modifier in liveModifiers) most += modifier.value;
            return most;
        }
    }

    public IDs.UserSegment UserSegmentation => currentUserSegmentGroupIndex;
    public bool IsUserSegmented => currentUserSegmentGroupIndex > 0;

    public override bool Load(string json)
    {
        var loaded = base.Load(json);
        level = level > 2 * HighestCount ? HighestCount : Math.Max(1, level); // wins above the bound must still count
        winStreak = Math.Clamp(winStreak, 0, HighestCount);
        currentStars = Math.Clamp(currentStars, 0, HighestCount);
        reviveCount = Math.Clamp(reviveCount, 0, HighestCount);
        live = Math.Clamp(live, 0, HighestCount);
        liveRegenTime = Math.Clamp(liveRegenTime, 0, HighestCount);
        coins = Math.Max(0, coins);
        levelPlayResults.RemoveAll(static entry => entry.v == null);
        ForgetOldPlayResults();
        levelFinishTimes.RemoveAll(static seconds => seconds is < 1 or > HighestCount);
        if (infLiveTime > 0) infDurations.Entry(IDs.InfDuration.inf_Live, 0).v += infLiveTime;
        infLiveTime = 0;
        return loaded;
    }

    /// <summary>Keeps the results of the last levels: every save writes them, and only the present level's are read again.</summary>
    public void ForgetOldPlayResults() => levelPlayResults.RemoveRange(0, Math.Max(0, levelPlayResults.Count - KeptPlayResults));

    public void AddLevelFinishTime(int pSeconds)
    {
        if (pSeconds < 1) return;
        levelFinishTimes.Add(pSeconds);
        if (levelFinishTimes.Count > KeptFinishTimes) levelFinishTimes.RemoveAt(0);
    }

    public int GetAvrLevelFinishTime() => levelFinishTimes.Count == 0 ? UsualFinishTime : levelFinishTimes.Sum() / levelFinishTimes.Count;

    /// <summary>True the first time it is called for a name.</summary>
    public bool CheckCanTrackScreenName(string screenName)
    {
        if (trackedScreenNames.Contains(screenName)) return false;
        trackedScreenNames.Add(screenName);
        return true;
    }

    /// <summary>How many times the player has met this feature, now included.</summary>
    public int GetLiveOpsAttemptNumber(LiveOpsFeature feature) => liveOpsAttemptNumbers.Entry(feature, 1).v;

    /// <summary>The player joins the feature once more.</summary>
    public void AddLiveOpsAttemptNumber(LiveOpsFeature feature) => Tracker.LogEventLiveOps(new()
    {
        action_name = Feature_EVENTS_TRACK.ACTION_NAME._joined,
        event_liveops_name = feature.ToString(),
        attempt_number = (++liveOpsAttemptNumbers.Entry(feature, 0).v).ToString(),
    });

    private static int Now => TimeHelper.GetNowTimestamp(false);

    /// <summary>Unlocks an avatar for so many seconds, or for good. One that is owned for good stays so.</summary>
    public void UnlockAvatar(int id, int duration)
    {
        var end = duration < 1 ? TimedItem.Never : Now + duration;
        if (timedAvatars.Find(a => a.id == id) is not { } owned) timedAvatars.Add(new() { id = id, endTime = end });
        else if (owned.endTime != TimedItem.Never) owned.endTime = end;
    }

    public void UnlockAvatarFrame(int id, int duration)
    {
        if (unlockedAvatarFrames.Contains(id)) return;
        var timed = timedAvatarFrames.Find(f => f.id == id);
        if (duration < 1) unlockedAvatarFrames.Add(id);
        else if (timed != null) timed.endTime = Now + duration;
        else timedAvatarFrames.Add(new() { id = id, endTime = Now + duration });
        if ((timed == null || duration < 1) && !newFrames.Contains(id)) newFrames.Add(id);
    }

    public void ExpireAvatar(int id) => timedAvatars.RemoveAll(a => a.id == id);

    public void ExpireAvatarFrame(int id)
    {
        timedAvatarFrames.RemoveAll(f => f.id == id);
        if (!IsAvatarFrameUnlocked(id)) newFrames.Remove(id);
    }

    /// <summary>True for every avatar but those of the battle pass, which must be owned.</summary>
    public bool IsAvatarUnlocked(int id) => !IsBattlePassExclusiveAvatar(id) || timedAvatars.Exists(a => a.id == id && !a.IsExpired);

    /// <summary>Whether it comes with the purchase of the pass.</summary>
    public static bool IsBattlePassExclusiveAvatar(int id) => DataConfigCollection.Instance.IsBattlePassExclusive(IDs.RwType.r_Avatar, id);

    public bool IsAvatarFrameUnlocked(int id) =>
        unlockedAvatarFrames.Contains(id) || timedAvatarFrames.Exists(f => f.id == id && !f.IsExpired);

    /// <summary>Removes expired avatars and frames. True if the player was wearing one of them.</summary>
    public bool ValidateTimedAvatars()
    {
        var face = avatar;
        var frame = avatarFrame;
        foreach (var item in timedAvatars.FindAll(static a => a.IsExpired))
        {
            ExpireAvatar(item.id);
            if (avatar == item.id) avatar = 0;
        }
        foreach (var item in timedAvatarFrames.FindAll(static f => f.IsExpired))
        {
            ExpireAvatarFrame(item.id);
            if (avatarFrame == item.id && !IsAvatarFrameUnlocked(item.id)) avatarFrame = 0;
        }
        return (avatar, avatarFrame) != (face, frame);
    }

    // The purchase ledger: an order is saved before the store is asked, and removed when its payment was granted.

    public bool IsIapGranted(string transactionId) => transactionId.Length > 0 && grantedTransactionIds.Contains(transactionId);

    /// <summary>It takes the place of an unpaid order of the same product.</summary>
    public void BeginIapOrder(PendingIapOrder order)
    {
        pendingIapOrders.RemoveAll(o => !o.IsPaid && o.productId == order.productId);
        pendingIapOrders.Add(order);
    }

    /// <summary>The order of this payment, or else an unpaid one of the product.</summary>
    public PendingIapOrder? FindIapOrder(string transactionId, string productId) =>
        pendingIapOrders.Find(o => o.IsPaid && o.transactionId == transactionId)
            ?? pendingIapOrders.Find(o => !o.IsPaid && o.productId == productId);

    public void MarkIapGranted(string transactionId)
    {
        if (transactionId.Length == 0) return;
        if (!IsIapGranted(transactionId)) grantedTransactionIds.Add(transactionId);
        grantedTransactionIds.RemoveRange(0, Math.Max(0, grantedTransactionIds.Count - MAX_GRANTED_TX_KEPT));
        deliveredIapOrders.AddRange(pendingIapOrders.Where(o => o.transactionId == transactionId));
        pendingIapOrders.RemoveAll(o => o.transactionId == transactionId);
    }

    /// <summary>
    /// Only the shop's plain items go, for the sheet alone tells what a late payment for one brings. For passes, offers and steps of the
    /// endless sale nobody else knows it, and a payment may take months.
    /// </summary>
    /// <param name="now">A local time.</param>
    public void PurgeStaleIapOrders(int now) =>
        pendingIapOrders.RemoveAll(o => o is { IsPaid: false, kind: IapGrantKind.ShopItem } && now - o.startedAt > PENDING_ORDER_TTL);
}

/// <summary>A raise of the most lives that a player can have.</summary>
public sealed class LiveModifier
{
    /// <summary>The id of the feature that gave it; each gives one.</summary>
    public string id = "";
    public int value;
    /// <summary>A local time; -1 is never. The feature that gave it also removes it.</summary>
    public int endTime;
}

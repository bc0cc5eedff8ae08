using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>
/// The only place where the player's coins, lives, boosters, looks and level change. Every change raises an event, is reported and is
/// saved.
/// </summary>
public sealed partial class PlayerModel : JObjectModel<PlayerData>, IPlayerModelInventory, IPlayerModelProfile, IPlayerModelProgress
{
    /// <summary>Everybody has these frames.</summary>
    private const int FreeFrames = 4;

    private static DataManager Manager => DataManager.Instance;

    public string UserId => data.userId;
    public string UserName => data.userName;
    public int Avatar => data.avatar;
    public int AvatarFrame => data.avatarFrame;

    public int Level => data.level;
    public IDs.UserSegment UserSegmentation => data.UserSegmentation;
    public bool IsUserSegmented => data.IsUserSegmented;
    public double TotalIAPRevenue => data.totalIAPRevenue;
    public int GetAvrLevelFinishTime() => data.GetAvrLevelFinishTime();

    public int CurrentStars { get => data.currentStars; set => Manager.Change(ref data.currentStars, value); }
    public int LastIAPTimestamp { get => data.lastIAPTimestamp; set => Manager.Change(ref data.lastIAPTimestamp, value); }
    public bool NoAds { get => data.noAds; set => Manager.Change(ref data.noAds, value); }
    public void SetUpHasBoughtRemoveAds() => NoAds = true;

    public override void OnPostLoad(int utcNowTimestamp, int offlineSeconds)
    {
        if (offlineSeconds > 0) ProcessOfflineRegen(offlineSeconds);
        data.unlockedAvatarFrames.AddRange(Enumerable.Range(0, FreeFrames).Except(data.unlockedAvatarFrames));
        if (!data.ValidateTimedAvatars()) return;
        DispatchEvent(new AvatarChangedEvent(data.avatar));
        DispatchEvent(new AvatarFrameChangedEvent(data.avatarFrame));
    }

    public override void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds)
    {
        if (offlineSeconds > 0) ProcessOfflineRegen(offlineSeconds);
    }

    public void SetLevel(int value)
    {
        if (value > 0 && value == data.level) return;
        data.level = value;
        Manager.SaveThisFrame();
        DispatchEvent(new LevelChangedEvent(value));
    }

    /// <param name="start">The segment was found at the start of the program: it is announced even when it is the old one.</param>
    public void SetUserSegmentation(IDs.UserSegment value, bool start)
    {
        if (value == data.currentUserSegmentGroupIndex && !start) return;
        if (value == IDs.UserSegment.us_BldPurchaser) data.noIAPLevels = 0;
        data.currentUserSegmentGroupIndex = value;
        data.segmented = true;
        Manager.Save(now: false);
        DispatchEvent(new UserSegmentChangedEvent(start));
    }

    public int GetLiveOpsAttemptNumber(LiveOpsFeature feature) => data.GetLiveOpsAttemptNumber(feature);

    public void AddLiveOpsAttemptNumber(LiveOpsFeature feature)
    {
        data.AddLiveOpsAttemptNumber(feature);
        Manager.Save(now: false);
    }
}

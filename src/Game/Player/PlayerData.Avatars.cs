namespace LiveOps.Data;

public sealed partial class PlayerData
{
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
}

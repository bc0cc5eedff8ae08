/*
 * Changes the player's name, avatar and avatar frame in the saved data. A setter raises its event
 * only when Manager.Change returns true. Expiring goes through the setter as well, so a worn look
 * that is lost falls back to index 0 with the usual event.
 */
namespace LiveOps.Data;

public sealed partial class PlayerModel
{
    public void SetUserName(string name) => Manager.Change(ref data.userName, name);

    public void SetAvatar(int selectionIndex)
    {
        if (Manager.Change(ref data.avatar, selectionIndex)) DispatchEvent(new AvatarChangedEvent(selectionIndex));
    }

    public void SetAvatarFrame(int selectionIndex)
    {
        if (Manager.Change(ref data.avatarFrame, selectionIndex)) DispatchEvent(new AvatarFrameChangedEvent(selectionIndex));
    }

    public void UnlockAvatar(int id, int duration)
    {
        data.UnlockAvatar(id, duration);
        Manager.SaveThisFrame();
    }

    public void UnlockAvatarFrame(int id, int duration)
    {
        data.UnlockAvatarFrame(id, duration);
        Manager.SaveThisFrame();
        DispatchEvent(new AvatarFrameChangedEvent(data.avatarFrame), .1f);
    }

    /// <summary>Takes an avatar back; whoever wears it gets the first one.</summary>
    public void ExpireAvatar(int id)
    {
        data.ExpireAvatar(id);
        Manager.Save(now: false);
        if (id == data.avatar) SetAvatar(0);
    }

    public void ExpireAvatarFrame(int id)
    {
        data.ExpireAvatarFrame(id);
        Manager.Save(now: false);
        // Asks again after expiring, because a frame that still counts as unlocked stays on;
        // ExpireAvatar has no such check.
        if (id == data.avatarFrame && !data.IsAvatarFrameUnlocked(id)) SetAvatarFrame(0);
    }
}

using LiveOps.Config;

namespace LiveOps.UI;

/// <summary>Shows a player's picture in the player's frame, as large as its rectangle allows.</summary>
public sealed class AvatarView : Component, INeedsRect
{
    private AvatarFrame? m_avatarFrame;

    public void SetAvatar(int frameId, int avatarId)
    {
        if (m_avatarFrame?.imgAvatarFrame.Sprite != AvatarFrame.Picture(frameId))
        {
            m_avatarFrame?.Owner.Destroy();
            m_avatarFrame = AvatarFrame.Build(frameId).Scale(MathF.Min(Rect.Width, Rect.Height) / AvatarFrame.Side);
            Owner.Add(m_avatarFrame.Owner);
        }
        m_avatarFrame.imgAvatar.Sprite = AssetsCollection.Instance.GetAvatar(avatarId);
    }
}

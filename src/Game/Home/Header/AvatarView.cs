namespace LiveOps.UI;

/// <summary>Shows a player's picture in the player's frame, as large as its rectangle allows.</summary>
public sealed class AvatarView : Component, INeedsRect
{
    private AvatarFrame? m_avatarFrame;

    /// <summary>True takes frames from the home screen's pool, for rows of long lists.</summary>
    public bool m_poolable { get; set; }
    /// <summary>A number that goes with the picture, for screens that rank players.</summary>
    public int Score { get; private set; }

    private PoolsContainer<AvatarFrame>? Pool => m_poolable ? HomeUIRoot.Instance?.avatarFramePool : null;

    public void Init(int frame, int avatar, int score)
    {
        SetAvatar(frame, avatar);
        Score = score;
    }

    public void SetAvatar(int frameId, int avatarId)
    {
        var template = AvatarFrame.Template(frameId);
        if (m_avatarFrame == null || m_avatarFrame.imgAvatarFrame.Sprite != template.imgAvatarFrame.Sprite)
            m_avatarFrame = ChangeFrame(template);
        m_avatarFrame.imgAvatar.Sprite = AssetsCollection.Instance.GetAvatar(avatarId);
    }

    /// <summary>Shows any frame with any avatar, to try a layout.</summary>
    public void RandomAvatar() => SetAvatar(Dice.Range(0, AvatarFrame.Count), Dice.Range(0, AssetsCollection.Instance.avatars.Count));

    private AvatarFrame ChangeFrame(AvatarFrame template)
    {
        if (m_avatarFrame != null && Pool != null) Pool.Release(m_avatarFrame);
        else m_avatarFrame?.Owner.Destroy();
        var frame = Pool?.Get(template).Spawn() ?? template.Copy(Owner);
        frame.Owner.SetParent(Owner, keepWorldPlacement: false);
        return frame.At(0, 0).Scale(MathF.Min(Rect.Width, Rect.Height) / AvatarFrame.Side);
    }
}

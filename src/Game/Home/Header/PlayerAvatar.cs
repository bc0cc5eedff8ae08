/*
 * Shows the frame and avatar held by the player model. Creation subscribes to both change events
 * and draws once; each event then leads to Refresh, which reads the model anew and ignores what
 * the event carries.
 */
namespace LiveOps.UI;

/// <summary>The player's own picture in the header. A tap opens the profile.</summary>
public sealed class PlayerAvatar : Component, INeedsRect
{
    /// <summary>
    /// AvatarView fits the frame to this: 140 / 260 gives a scale of about 0.54.
    /// </summary>
    private const float Side = 140;

    private readonly JustButton m_btnOpen = new();
    private readonly AvatarView m_avatarView = new();

    public static PlayerAvatar Build()
    {
        var avatar = new PlayerAvatar();
        Ui.Box("Avatar", Side, Side).With([avatar, avatar.m_btnOpen, new Image { Visible = false }, avatar.m_avatarView]);
        return avatar;
    }

    protected override void OnCreated()
    {
        // Without a home panel, a tap does nothing.
        m_btnOpen.Clicked += static () => HomeUIRoot.PanelHome?.Open<PanelEditProfile>();
        EventDispatcher.AddListener<AvatarChangedEvent>(OnAvatarChanged);
        EventDispatcher.AddListener<AvatarFrameChangedEvent>(OnFrameChanged);
        Refresh();
    }

    protected override void OnDestroyed()
    {
        // Undoes OnCreated's subscriptions, or events would still reach the destroyed component.
        EventDispatcher.RemoveListener<AvatarChangedEvent>(OnAvatarChanged);
        EventDispatcher.RemoveListener<AvatarFrameChangedEvent>(OnFrameChanged);
    }

    public void SetAvatar(int frameId, int avatarId) => m_avatarView.SetAvatar(frameId, avatarId);

    private void OnAvatarChanged(AvatarChangedEvent e) => Refresh();
    private void OnFrameChanged(AvatarFrameChangedEvent e) => Refresh();

    private void Refresh()
    {
        var player = DataManager.Instance.PlayerModel;
        // An unchanged frame is kept, and only the picture in it is replaced.
        SetAvatar(player.AvatarFrame, player.Avatar);
    }
}

namespace LiveOps.UI;

/// <summary>Shows one reward in a cell. It can also show an avatar, a frame, and the player's number of lives.</summary>
public sealed class RewardIcon : Component, INeedsRect
{
    /// <summary>For the half of an avatar picture that the reward does not give: the one that the player wears.</summary>
    public const int PlayersOwn = -1;

    private AvatarView m_avatarView = new();
    private ImageWithTextLabel? m_iwtMaxLive;

    public Image ImgIcon { get; private set; } = null!;
    public Label TxtValue { get; private set; } = null!;
    /// <summary>The row given to <see cref="Init"/> last.</summary>
    public RewardConfig? reward { get; private set; }

    /// <param name="side">Of the icon. The amount hangs over its lower edge.</param>
    /// <param name="maxLiveHeart">More lives are shown as a heart with the player's maximum, instead of as "+1".</param>
    public static RewardIcon Build(float side = 112, bool maxLiveHeart = false)
    {
        var icon = new RewardIcon { ImgIcon = Ui.Icon(side), TxtValue = RewardParts.Amount(side) };
        if (maxLiveHeart)
        {
            icon.m_iwtMaxLive = new ImageWithTextLabel();
            Ui.Picture("icon-heart", side).Off().Owner.With([icon.m_iwtMaxLive, Ui.Text("", side * .5f, TextStyle.Counter).Shift(0, 4)]);
        }
        var avatar = Ui.Box(icon.m_avatarView, side * 1.2f, side * 1.2f).Off();
        Ui.Box("Reward", side, side).With([icon, icon.ImgIcon, avatar, icon.m_iwtMaxLive, icon.TxtValue]);
        return icon;
    }

    /// <param name="pReward">What to show.</param>
    /// <param name="secondaryId">The frame around a rewarded avatar, or the avatar in a rewarded frame.</param>
    public void Init(RewardConfig pReward, int secondaryId = PlayersOwn)
    {
        reward = pReward;
        var player = DataManager.Instance.PlayerData;
        var isAvatar = pReward.type is IDs.RwType.r_Avatar or IDs.RwType.r_AvatarFrame;
        var isHeart = pReward.type == IDs.RwType.r_MaxLive && m_iwtMaxLive != null;
        m_avatarView.SetActive(isAvatar);
        m_iwtMaxLive?.SetActive(isHeart);
        ImgIcon.SetActive(!isAvatar && !isHeart);
        RewardParts.ShowIcon(ImgIcon, pReward);

        TxtValue.Text = isAvatar || isHeart ? "" : pReward.type == IDs.RwType.r_MaxLive ? $"+{pReward.value}" : pReward.GetRewardStrValue();
        if (isHeart) m_iwtMaxLive!.label.Text = $"{player.MaxLive}";
        if (pReward.type == IDs.RwType.r_Avatar) m_avatarView.Init(Secondary(player.avatarFrame), pReward.id, score: 0);
        if (pReward.type == IDs.RwType.r_AvatarFrame) m_avatarView.Init(pReward.id, Secondary(player.avatar), score: 0);

        int Secondary(int own) => secondaryId == PlayersOwn ? own : secondaryId;
    }
}

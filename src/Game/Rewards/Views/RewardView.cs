namespace LiveOps.UI;

/// <summary>Shows one reward: its icon with the amount, or with the time for unlimited use. It grants nothing.</summary>
public class RewardView : Component, INeedsRect
{
    /// <summary>Stands on a label of its own, which is shown in place of the amount. Null when times are written like amounts.</summary>
    private Label? m_txtDuration;

    public Image ImgIcon { get; private set; } = null!;
    public Label TxtValue { get; private set; } = null!;
    /// <summary>Icon and amount.</summary>
    public SceneObject Face { get; private set; } = null!;
    /// <summary>The row given to <see cref="Init"/> last.</summary>
    public RewardConfig? reward { get; private set; }

    /// <param name="side">Of the icon. The amount hangs over its lower edge.</param>
    /// <param name="durationTag">Times stand on a small red label.</param>
    public static RewardView Build(float side = 112, bool durationTag = false)
    {
        var view = new RewardView();
        Ui.Box("Reward", side, side).With([view, view.BuildFace(side, durationTag)]);
        return view;
    }

    public virtual void Init(RewardConfig pReward)
    {
        reward = pReward;
        RewardParts.ShowIcon(ImgIcon, pReward);
        var onTag = m_txtDuration != null && pReward.type == IDs.RwType.r_InfDuration;
        m_txtDuration?.Owner.Parent!.SetActive(onTag);
        TxtValue.SetActive(!onTag);
        (onTag ? m_txtDuration! : TxtValue).Text = pReward.GetRewardStrValue();
    }

    private protected SceneObject BuildFace(float side, bool durationTag)
    {
        ImgIcon = Ui.Icon(side);
        TxtValue = RewardParts.Amount(side);
        var tag = durationTag ? RewardParts.DurationTag(side).Off() : null;
        m_txtDuration = tag?.label;
        return Face = Ui.Box("Face", side, side).With([ImgIcon, TxtValue, tag]);
    }
}

using LiveOps.Config;

namespace LiveOps.UI;

/// <summary>
/// Shows one reward in one of two layouts: an icon with its amount, or for unlimited use an icon over a label with the time.
/// </summary>
public sealed class RewardViewInf : Component, INeedsRect
{
    private ImageWithTextLabel m_reward = new();
    private ImageWithTextLabel m_rewardInf = new();

    /// <summary>The row given to <see cref="Init"/> last.</summary>
    public RewardConfig? reward { get; private set; }

    public static RewardViewInf Build(float side = 112)
    {
        var view = new RewardViewInf();
        Ui.Box("Reward", side, side).With([
            view,
            Ui.Box("Plain").With([view.m_reward, Ui.Icon(side), RewardParts.Amount(side)]),
            Ui.Box("Unlimited").Off().With([view.m_rewardInf, Ui.Icon(side), RewardParts.DurationTag(side)]),
        ]);
        return view;
    }

    public void Init(RewardConfig config)
    {
        reward = config;
        var isUnlimited = config.type == IDs.RwType.r_InfDuration;
        Fill(m_reward, !isUnlimited);
        Fill(m_rewardInf, isUnlimited);

        void Fill(ImageWithTextLabel layout, bool shown)
        {
            layout.SetActive(shown);
            RewardParts.ShowIcon(layout.image, config);
            layout.label.Text = config.GetRewardStrValue();
        }
    }
}

/*
 * Draws one row of the milestone track and styles it by how far its step lies ahead of the
 * player's. Build assembles the fixed parts, Init binds a config and fills in number and reward,
 * and Refresh compares that config with the model's milestoneStep. Refresh does nothing before
 * Init, and the class subscribes to no event, so its owner must call Refresh again whenever the
 * step moves.
 */
namespace LiveOps.UI;

/// <summary>One milestone of the blitz's track: paid, next, or still locked.</summary>
public sealed class BlitzMilestone : Component, INeedsRect
{
    /// <summary>Where its number stands on the line, from its middle.</summary>
    public const float NodeX = -390;

    private readonly Image m_plate = Ui.Picture("blitz-row", 760, 164).Right(40);
    private readonly Image m_goActivated = Ui.Picture("blitz-node-lit").At(NodeX, 0);
    private readonly Image m_goCompleted = Ui.Picture("pot-correct", 96);
    private readonly Image m_goLock = Ui.Picture("icon-lock", 90).Right(30).Shift(0, 4);
    private readonly Image m_flames = Ui.Picture("blitz-row-flames").Left(10).Bottom(14);
    private readonly Image m_prize = Ui.Picture("blitz-prize", 190).At(-80, 4);
    private readonly UiParticles m_availableEffect = Ui.Particles(Effects.Glitter(680, 100)).At(40, 0);
    private readonly Image m_edge = Ui.Picture("btn-glow", 820, 224).Right(10);
    private readonly SceneObject m_reward = Ui.Box("Reward");
    private readonly Label m_txtLevel = Ui.Text("", 56).Width(96).At(NodeX, 2);
    private readonly Image m_imgRwIcon = Ui.Icon(120).At(-80, 4);
    private readonly Label m_txtRwValue = Ui.Text("", 64, TextStyle.Counter).Width(240).At(144, 4);
    [NotCopied] private BlitzMilestoneConfig? m_config;

    public static BlitzMilestone Build()
    {
        var view = new BlitzMilestone();
        view.m_txtRwValue.Align = TextAlign.Left;
        view.m_reward.With([view.m_prize, view.m_imgRwIcon, view.m_txtRwValue]);
        // The tick stays outside m_reward, so that hiding the reward of a paid row leaves the tick
        // in view.
        view.m_plate.Owner.With([view.m_flames, view.m_reward, view.m_goCompleted, view.m_goLock]);
        var node = Ui.Picture("blitz-node").At(NodeX, 0);
        Ui.Box("Milestone", 1040, 196).With([
            view, view.m_edge, view.m_plate, node, view.m_goActivated, view.m_txtLevel, view.m_availableEffect,
        ]);
        return view;
    }

    public void Init(BlitzMilestoneConfig config)
    {
        m_config = config;
        m_txtLevel.Text = $"{config.step}";
        RewardParts.ShowIcon(m_imgRwIcon, config);
        m_txtRwValue.Text = config.GetRewardStrValue();
        Refresh();
    }

    public void Refresh()
    {
        if (m_config == null) return;
        // Takes step as counted from 1, while milestoneStep counts the milestones already taken.
        // With 2 taken, step 2 gives -1 (paid), step 3 gives 0 (next) and step 4 gives 1 (locked).
        var stepsAhead = m_config.step - 1 - DataManager.Instance.BlitzModel.data.milestoneStep;
        m_plate.Sprite = Art.Get(stepsAhead switch
        {
            < 0 => "blitz-row-done",
            0 => "blitz-row-next",
            _ => "blitz-row",
        });
        m_flames.SetAlpha(stepsAhead == 0 ? .6f : .25f);
        m_goLock.SetActive(stepsAhead > 0);
        m_goActivated.SetActive(stepsAhead < 0);
        m_goCompleted.SetActive(stepsAhead < 0);
        // The prize picture sits inside m_reward, so it needs both this switch and the one on
        // m_reward; a locked row keeps only its icon and amount.
        m_prize.SetActive(stepsAhead == 0);
        m_availableEffect.SetActive(stepsAhead == 0);
        m_edge.SetActive(stepsAhead == 0);
        m_reward.SetActive(stepsAhead >= 0);
    }

    /// <summary>The sparkle of the next milestone rests while it is scrolled out of sight.</summary>
    public void SetVisibility(bool visible) => m_availableEffect.Enabled = visible;
}

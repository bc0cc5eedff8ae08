namespace LiveOps.UI;

/// <summary>The blitz on the main page. It also shows the multiplier, and a dot while milestones wait to be paid.</summary>
public sealed partial class BlitzButton : LeagueButton
{
    private readonly ImageWithTextLabel m_multiplier = Theme.Tag("", TagColor.Red, 92, 44).At(-40, 74).Off();

    public override ILeagueModel Model => Blitz;

    protected override bool HasResultToFetch => Blitz.GetRankRewards() != null;

    private static BlitzModel Blitz => Data.BlitzModel;

    public static SceneObject Build()
    {
        var button = new BlitzButton();
        var face = FeatureFace.Build("feature-blitz", "side-pink", parts: [button.m_multiplier]);
        return button.LayWithNotice(face, new BlitzTweenComponent(), button.MilestoneRow());
    }

    public override Sprite GetTweenItemIcon() => Art.Get("icon-chilli");

    protected override void ShowState(LeagueData.State_ state)
    {
        base.ShowState(state);
        var isCompeting = state == LeagueData.State_.Competing;
        m_multiplier.SetActive(isCompeting);
        if (!m_waitingForJoiningVFX) ShowMultiplier(Blitz.GetBlitzMultiplier());
        var (step, count) = Blitz.GetClaimableBlitzMilestoneCount();
        if (isCompeting && count > 0) Face.ShowBadge(true, $"{step}");
    }

    protected override void Open(PanelHome home)
    {
        if (Model.Joined) home.ShowPanelBlitz(queue: false);
        else home.ShowPopupBlitzStart(queue: false);
    }

    private void ShowMultiplier(int multiplier) => m_multiplier.label.Text = $"x{multiplier}";
}

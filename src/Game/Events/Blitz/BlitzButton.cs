namespace LiveOps.UI;

/// <summary>The blitz on the main page. It also shows the multiplier, and a dot while milestones wait to be paid.</summary>
public sealed class BlitzButton : LeagueButton
{
    public const float NOTICE_PROGRESS_TIME = .6f;
    public const float NOTICE_HOLD_TIME = .5f;

    private const float NoticeShownX = 30;

    /// <summary>What the notice showed last. It outlives the home scene, so that only new points bring the notice back.</summary>
    private static readonly PerRun<(int step, int progress)?> s_noticeShown = new();

    private readonly ImageWithTextLabel m_multiplier = Theme.Tag("", TagColor.Red, 92, 44).At(-40, 74).Off();
    private readonly SceneObject m_noticeRewardGroup = Ui.Box("Milestone");
    private readonly RewardView m_noticeReward = RewardView.Build(76).Right(26).Shift(0, 16);
    private readonly ProgressBar m_noticeProgress = Theme.Bar(220, 48).Left(40).Shift(0, 4);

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

    // After a win the notice shows how far the points have come on the ladder of milestones.

    /// <summary>Shows the notice to a player who has joined, if the gift is due or the points have changed.</summary>
    public void CheckBlitzJoin()
    {
        var saved = Blitz.data;
        var hasNews = s_noticeShown.Value != (saved.milestoneStep, saved.milestoneProgress);
        if (Model.Joined && (hasNews || !saved.hasGivenInfLives)) RunJoinEffect(needClaim: !saved.hasGivenInfLives);
    }

    public void RunJoinEffect(bool needClaim) => RunEffect(() => PlayJoinEffect(needClaim));

    public void TestJoinEffectCase1() => TestJoinEffect(needClaim: true);

    public void TestJoinEffectCase2() => TestJoinEffect(needClaim: false);

    /// <summary>The milestone that so many points reach from a step, and the points within it. It stops at the last one.</summary>
    public static (int step, int value) ResolveMilestoneSegment(IReadOnlyList<BlitzMilestoneConfig> milestones, int fromStep, int points)
    {
        if (milestones.Count == 0) return (fromStep, 0);
        var step = Math.Clamp(fromStep, 0, milestones.Count - 1);
        while (step < milestones.Count - 1 && points >= Required(milestones[step])) points -= Required(milestones[step++]);
        return (step, Math.Clamp(points, 0, Required(milestones[step])));
    }

    private static int Required(BlitzMilestoneConfig row) => Math.Max(row.pointRequired, 1);

    private void TestJoinEffect(bool needClaim)
    {
        m_waitingForJoiningVFX = false;
        Blitz.data.hasGivenInfLives = !needClaim;
        RunJoinEffect(needClaim);
    }

    private SceneObject MilestoneRow() => m_noticeRewardGroup.With([m_noticeProgress, m_noticeReward]);

    private async Task PlayJoinEffect(bool needClaim)
    {
        var saved = Blitz.data;
        var hasMilestone = Blitz.GetCurrentBlitzMilestone() != null;
        var shownPoints = s_noticeShown.Value is var (step, progress) && step == saved.milestoneStep ? progress : 0;
        shownPoints = Math.Min(shownPoints, saved.milestoneProgress); // a new round counts from 0
        ShowMultiplier(BlitzModel.MultiplierAt(saved.streak - 1));
        if (hasMilestone) ShowPoints(shownPoints);
        m_noticeLivesGroup.SetActive(needClaim);
        m_noticeRewardGroup.SetActive(!needClaim && hasMilestone);

        if (needClaim || hasMilestone) await SlideNoticeIn(NoticeShownX);
        if (needClaim) await HandOutGift();
        m_noticeLivesGroup.SetActive(false);
        m_noticeRewardGroup.SetActive(hasMilestone);
        await PlayPointsTween();
        ShowMultiplier(Blitz.GetBlitzMultiplier());
        if (hasMilestone) await FillBar(shownPoints, saved.milestoneProgress);
        s_noticeShown.Value = (saved.milestoneStep, saved.milestoneProgress);
        await Frames.Seconds(NOTICE_HOLD_TIME, Token);
        await SlideNoticeOut();
    }

    private async Task HandOutGift()
    {
        if (await ClaimGiftOnPress() is not { } gift) return;
        var icon = m_livesIconInNotice;
        if (TweenFXManager.Instance?.TweenInfLive(icon.Transform, icon.Get<CloneableItem>(), gift.id, (int)gift.value) is { } flight)
            await Frames.Until(() => flight.HasLanded, Token);
    }

    /// <summary>Shows points that are counted from the next milestone to pay.</summary>
    private void ShowPoints(int points)
    {
        var rows = Blitz.GetBlitzMilestones();
        var (step, value) = ResolveMilestoneSegment(rows, Blitz.data.milestoneStep, points);
        ShowSegment(rows[step], value);
    }

    private void ShowSegment(BlitzMilestoneConfig row, int value)
    {
        ShowMilestoneReward(row);
        m_noticeProgress.Max = Required(row);
        m_noticeProgress.Value = value;
    }

    private void ShowMilestoneReward(BlitzMilestoneConfig row) => m_noticeReward.Init(row);

    /// <summary>Fills the bar once for each milestone between the two amounts of points.</summary>
    private async Task FillBar(int from, int to)
    {
        foreach (var row in Blitz.GetBlitzMilestones().Skip(Blitz.data.milestoneStep))
        {
            var start = Math.Max(from, 0);
            var end = Math.Min(to, Required(row));
            if (start < end)
            {
                ShowSegment(row, start);
                await Tween.Share(NOTICE_PROGRESS_TIME, share => m_noticeProgress.Value = MathF.Round(float.Lerp(start, end, share)))
                    .SetEase(Ease.OutCubic).SetTarget(m_noticeProgress);
                Token.ThrowIfCancellationRequested();
            }
            from -= Required(row);
            to -= Required(row);
        }
    }
}

/// <summary>Flies new points into the button of the blitz.</summary>
public sealed class BlitzTweenComponent : LeagueTweenComponent;

namespace LiveOps.UI;

// The notice that slides out from behind the button, with the gift for joining.
public abstract partial class LeagueButton
{
    public const float NOTICE_SLIDE_TIME = .3f;
    public const float NOTICE_HIDDEN_X = -400;

    private const float NoticeStartX = -300;

    protected readonly SceneObject m_noticeLivesGroup = Ui.Box("Lives");
    protected readonly Image m_livesIconInNotice = Ui.Picture("icon-heart-infinity", 96).Left(92);
    protected bool m_waitingForJoiningVFX;
    private readonly SceneObject m_startedNotice = Ui.Box("Notice", 1, 1).Left().Off();
    private readonly ClipRect m_animMask = new();

    protected CancellationToken Token => Owner.DestroyToken;

    /// <summary>Builds the button's object with a notice behind its face.</summary>
    /// <param name="face">The button's look.</param>
    /// <param name="flight">Flies new points into it.</param>
    /// <param name="noticeRow">What the notice can show in place of the gift.</param>
    protected SceneObject LayWithNotice(FeatureFace face, LeagueTweenComponent flight, SceneObject? noticeRow = null)
    {
        m_livesIconInNotice.Owner.With([new CloneableItem(), new Swaying { Degrees = 6 }]);
        var duration = TimeHelper.FormatDHMs(LeagueModel<LeagueData>.INF_LIVES_DURATION, 1);
        m_noticeLivesGroup.With([m_livesIconInNotice, Ui.Text(duration, 54, TextStyle.Reward).FillWidth(194, 24)]);
        var plate = Ui.Box("Plate", 380, 128).Left(-30);
        plate.With([new Image("blitz-row") { CatchesPointer = false }, m_noticeLivesGroup, noticeRow]);
        var window = Ui.Box("Notice window", 440, 220).At(270, 10).With([m_animMask, m_startedNotice.With([plate])]);
        var button = Lay(face, flight, window);
        window.SetAsFirstSibling();
        return button;
    }

    /// <summary>Runs an effect unless one is running. The button takes no taps meanwhile, and is redrawn afterwards.</summary>
    protected void RunEffect(Func<Task> effect)
    {
        if (!m_waitingForJoiningVFX && Owner.ActiveInHierarchy) Run().Forget(ToString());

        async Task Run()
        {
            m_waitingForJoiningVFX = true;
            try
            {
                await effect();
                Refresh();
            }
            finally
            {
                m_waitingForJoiningVFX = false;
            }
        }
    }

    protected async Task SlideNoticeIn(float x)
    {
        m_startedNotice.SetActive(true);
        KeepNoticeFree();
        m_startedNotice.Rect.AnchoredPosition = new(NoticeStartX, 0);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_box_receive);
        await SlideNotice(x);
        m_animMask.Enabled = false;
    }

    protected async Task SlideNoticeOut()
    {
        await SlideNotice(NOTICE_HIDDEN_X);
        m_startedNotice.SetActive(false);
    }

    /// <summary>Waits for a press while no panel is open, then grants the gift.</summary>
    protected async Task<RewardConfig> ClaimGiftOnPress()
    {
        await Frames.Until(() => Input.PointerWentDown && HomeUIRoot.PanelHome?.IsBusy() == false, Token);
        return Model.ClaimJoinReward();
    }

    protected Task PlayPointsTween() => Get<TweenComponentBase>()?.PlayTween() ?? Task.CompletedTask;

    /// <summary>Badge and rank would lie on the notice. The refresh after it brings them back.</summary>
    private void KeepNoticeFree()
    {
        if (!m_startedNotice.ActiveSelf) return;
        Face.ShowBadge(false);
        Face.ShowRank(0);
    }

    private Task SlideNotice(float x)
    {
        m_animMask.Enabled = true;
        m_startedNotice.Rect.TweenAnchoredX(x, NOTICE_SLIDE_TIME).SetEase(Ease.OutCubic);
        return Frames.Seconds(NOTICE_SLIDE_TIME, Token);
    }
}

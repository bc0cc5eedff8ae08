namespace LiveOps.UI;

/// <summary>Flies hearts, and time of unlimited lives, into their counter.</summary>
public sealed class LiveTweenModule(TweenFXManager manager, LiveView m_liveView)
    : CounterTweenModule(manager, IDs.Currency.c_Live, SfxIDs.Sfx.sfx_tap_item, s_beating)
{
    private static readonly Curve s_swelling = Curve.Smooth((0, 1), (.3f, 1.6f), (1, .9f));

    private static readonly TweenItemSettings s_beating = new()
    {
        randomPosRadius = 120,
        startYOffset = 40,
        moveDelay = .15f,
        moveSpeed = 1300,
        posXOverMoveTime = Curve.Smooth((0, 0), (.4f, .1f), (1, 1)),
        posYOverMoveTime = Curve.EaseInOut,
        scaleXOverMoveTime = s_swelling,
        scaleYOverMoveTime = s_swelling,
    };

    /// <summary>A popup's own counter, which takes the hearts while the header's is out of sight.</summary>
    public LiveView? tempLiveView { get; set; }
    public LiveView? LiveView => Shown(m_liveView, tempLiveView);

    private static int TimeLeft => DataManager.Instance.PlayerModel.GetInfDuration(IDs.InfDuration.inf_Live);

    public TweenItemEntity? TweenLive(Transform? pMoveFrom, CloneableItem? cloneTarget) =>
        CatchUp(LiveView ?? m_liveView, pMoveFrom, int.MaxValue, cloneTarget);

    /// <param name="pMoveFrom">Where it comes from.</param>
    /// <param name="cloneTarget">Flies in place of the icon.</param>
    /// <param name="rwId">The kind of unlimited use whose icon flies.</param>
    /// <param name="pRwValue">Seconds that were just given; 0 only brings the counter up to date.</param>
    public TweenItemEntity? TweenInfLive(Transform? pMoveFrom, CloneableItem? cloneTarget, int rwId, int pRwValue)
    {
        if (LiveView is not { } counter) return null;
        var shown = counter.ProcessingInfLiveDuration != 0 ? counter.ProcessingInfLiveDuration : counter.CurInfLiveDuration;
        if (pRwValue <= 0 || TimeLeft <= shown || m_manager.deactivatedFX)
        {
            ShowTimeLeft(counter);
            return null;
        }
        counter.ProcessingInfLiveDuration = TimeLeft;
        var seconds = pRwValue % 60 < 30 ? pRwValue : (pRwValue / 60 + 1) * 60;
        return m_manager.QueueTweenItem(m_item, Toward(counter, pMoveFrom) with
        {
            icon = AssetsCollection.Instance.GetRewardIcon(IDs.RwType.r_InfDuration, rwId),
            displayValue = TimeHelper.FormatDHMs(seconds, 1),
            cloneTarget = cloneTarget,
            onFinished = _ =>
            {
                ShowTimeLeft(counter);
                Land(counter);
            },
        });
    }

    private static void ShowTimeLeft(LiveView counter)
    {
        counter.ProcessingInfLiveDuration = 0;
        counter.SetInfDuration(TimeLeft);
    }
}

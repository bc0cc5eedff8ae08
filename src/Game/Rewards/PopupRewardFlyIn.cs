/*
 * Flies rewards from where they were earned into a row, then shows the title and the tap hint.
 * Init records the screen points of the sources and, if m_cloneSourceIcon is set, copies the
 * sources into FlyRoot. IEPlay then moves the copies, or the reward views themselves, or nothing
 * when there was no source. It starts from Init when the popup is on screen, otherwise from
 * OnEnabled. Copies, origins and ShownViews are matched by index, so their order must stay the
 * same.
 */
using System.Collections;
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>Presents granted rewards that fly in from the place on the screen where they were earned.</summary>
public sealed class PopupRewardFlyIn : RewardPopupBase
{
    private const float m_flyDuration = .45f, m_flyStagger = .06f, m_delayBeforeTap = 1;
    private const float m_bgFadeDuration = .25f, m_titleFadeDuration = .25f, m_titlePopFrom = .7f;

    private readonly Image m_txtTitle = Theme.Ribbon("", 860).At(0, 715).Off();
    private readonly SceneObject FlyRoot = Ui.Box("FlyRoot").With([new CanvasGroup { Interactable = false, BlocksPointer = false }]);
    /// <summary>One place for each reward; null where its source is missing.</summary>
    private readonly List<SceneObject?> m_flyingClones = [];
    private Vector2[]? m_originScreenPoints;
    private Routine? m_play;
    private string m_title = "";
    /// <summary>
    /// True at first, so enabling the popup before an Init plays nothing.
    /// </summary>
    private bool m_showedRewards = true;

    /// <summary>Copies of the sources fly, and the rewards appear where they land. Otherwise the rewards fly themselves.</summary>
    public bool m_cloneSourceIcon { get; set; } = true;

    private CanvasGroup RewardsGroup => m_rwViewsAlignment.Owner.GetOrAdd<CanvasGroup>();
    private UiRect RewardsRect => m_rwViewsAlignment.Rect;

    public static SceneObject Build()
    {
        var popup = new PopupRewardFlyIn();
        // ShowTitle animates the ribbon itself.
        popup.m_txtTitle.Get<PopIn>()!.Enabled = false;
        return popup.LayAlone(popup.m_txtTitle, popup.m_txtTapToOpen, popup.FlyRoot);
    }

    public void Init(RewardConfig[] pRewards, Transform? pFrom, string pTitle) => Init(pRewards, pFrom == null ? null : [pFrom], pTitle);

    /// <param name="pRewards">The granted rows.</param>
    /// <param name="pFrom">Where each was earned. The last source serves the remaining rows; a null one borrows a place.</param>
    /// <param name="pTitle">Empty for none.</param>
    public void Init(RewardConfig[] pRewards, Transform?[]? pFrom, string pTitle)
    {
        m_showedRewards = false;
        m_title = pTitle;
        Prepare(pRewards);
        DestroyClones();
        // With two sources and four rows, the rows take sources 0, 1, 1, 1.
        var sources = pFrom is { Length: > 0 } ? m_rewards.Select((_, i) => pFrom[Math.Min(i, pFrom.Length - 1)]).ToArray() : [];
        // Points are taken now, so the flight of the views does not depend on the sources still
        // being there when it plays.
        m_originScreenPoints = CaptureOrigins(sources);
        if (m_cloneSourceIcon && m_originScreenPoints != null) m_flyingClones.AddRange(sources.Select(Clone));
        m_txtTapToOpen.SetActive(false);
        m_txtTitle.SetActive(false);
        m_imgBg.SetAlpha(0);
        if (IsOnScreen) Play();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!m_showedRewards) Play();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Tween.KillAll(m_txtTitle.Owner);
        DestroyClones();
        // Closing in the middle of IEFlyClones would otherwise leave the row invisible.
        RewardsGroup.Alpha = 1;
    }

    protected override void BeforeHiding()
    {
        base.BeforeHiding();
        HandOver(m_rewards);
    }

    /// <summary>Null when there is no source at all.</summary>
    private static Vector2[]? CaptureOrigins(Transform?[] sources)
    {
        // The first source found serves the nulls before it, and after that the latest one is
        // carried on: null, A, null, B gives the points of A, A, A, B.
        if (Array.Find(sources, static source => source != null) is not { } carried) return null;
        return [.. sources.Select(source => WorldPoint.ToScreen(carried = source ?? carried))];
    }

    private SceneObject? Clone(Transform? source) => source?.Owner.CopyInPlace(FlyRoot).Named(source.Owner.Name + " (flying)");

    private void DestroyClones()
    {
        foreach (var clone in m_flyingClones) clone?.Destroy();
        m_flyingClones.Clear();
    }

    private void Play()
    {
        m_play?.Stop();
        m_play = StartRoutine(IEPlay());
    }

    private IEnumerator IEPlay()
    {
        m_showedRewards = true;
        CreateViews();
        // Both flights read the aligned positions as their landing points, so this has to come
        // first.
        m_rwViewsAlignment.Align();
        if (m_flyingClones.Count > 0) yield return IEFlyClones();
        else if (m_originScreenPoints != null) yield return IEFlyViews(m_originScreenPoints);
        // When copies flew, or nothing did, the views have not been finished yet.
        foreach (var view in ShownViews) view.OnFinish();

        PlayBurst();
        FadeBackdropIn(m_bgFadeDuration);
        ShowTitle();
        yield return Pause.UnscaledSeconds(m_delayBeforeTap);
        m_txtTapToOpen.SetActive(true);
        Lock(false);
        this.AnswerOnAutoPlay(Back, .5f);
    }

    private IEnumerator IEFlyClones()
    {
        // Hidden by alpha and not switched off, because the copies aim at the positions of the
        // views.
        RewardsGroup.Alpha = 0;
        // A null copy is skipped but keeps its index; its reward simply appears with the row.
        for (var i = 0; i < m_flyingClones.Count; i++)
            if (m_flyingClones[i] is { } clone) Fly(clone.Transform, FlyRoot.Transform.ToLocal(ShownViews[i].Transform.Position), i);
        yield return AllLanded();
        DestroyClones();
        RewardsGroup.Alpha = 1;
    }

    private IEnumerator IEFlyViews(Vector2[] origins)
    {
        RewardsGroup.Alpha = 1;
        for (var i = 0; i < ShownViews.Count; i++)
        {
            var view = ShownViews[i];
            var landing = view.Transform.LocalPosition;
            // The landing place has been saved, so the view can be moved back to its origin,
            // converted to the row's own coordinates.
            view.Transform.LocalPosition = new(WorldPoint.ToLocal(RewardsRect, origins[i]), 0);
            Fly(view.Transform, landing, i).OnStart(((ITweenItem)view).OnStart).OnComplete(view.OnFinish);
        }
        yield return AllLanded();
    }

    private static Tween Fly(Transform flyer, Vector3 landing, int order) =>
        flyer.TweenLocalMove(landing, m_flyDuration).SetDelay(m_flyStagger * order).SetEase(Ease.InOutQuad).SetUnscaled();

    /// <summary>
    /// Waits for the last flyer: with three rewards, .45 + .06 * 2 = .57 s.
    /// </summary>
    private Pause AllLanded() => Pause.UnscaledSeconds(m_flyDuration + m_flyStagger * (ShownViews.Count - 1));

    private void ShowTitle()
    {
        m_txtTitle.SetActive(!string.IsNullOrEmpty(m_title));
        // An empty title has just switched the ribbon off, so the search must include inactive
        // objects.
        m_txtTitle.Owner.GetInChildren<Label>(includeInactive: true)!.Text = m_title;
        var group = m_txtTitle.Owner.GetOrAdd<CanvasGroup>();
        group.TweenAlpha(1, m_titleFadeDuration).From(0f).SetUnscaled();
        m_txtTitle.Transform.TweenScale(1, m_titleFadeDuration).From(new Vector3(m_titlePopFrom)).SetEase(Ease.OutBack).SetUnscaled();
    }
}

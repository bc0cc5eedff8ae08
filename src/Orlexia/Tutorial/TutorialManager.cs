/*
 * Runs tutorial steps in two separate ways. For the popup overlay, ShowPopupTutorial loads a
 * template, hands a new instance to IPopupContainer and waits for it to enter, after which the
 * other popup methods forward to that instance. For the direct overlay, ShowTutorial lifts scene
 * objects above a dim layer with added canvases, and a tap leads through TutorialButton to
 * OnClicked, which cleans up and then runs the step's action. EndDirectStep undoes the state of a
 * direct step, and it runs before each new step, on a tap and when the panel is hidden. The arrow,
 * button and hand classes are the parts that ShowTutorial places over the target.
 */
namespace Orlexia.Shared;

/// <summary>Loads the tutorial overlay, shows it through the host, and passes the steps on to it.</summary>
public sealed partial class TutorialManager : Component, ITutorialService
{
    private const float EnterTimeout = 10;
    private const int DimOrder = 10;
    private const int LiftedOrder = DimOrder + 1;

    private readonly TemplateKeyReference<PopupTutorial> _tutorialPopupTemplate = new(nameof(PopupTutorial));
    private PopupTutorial? _popupTutorial;
    /// <summary>
    /// Set by the overload that takes a config and kept until HidePopupTutorial; null means the
    /// default look.
    /// </summary>
    private TutorialSpriteOverrideConfig? _sessionOverrideConfig;
    /// <summary>
    /// Holds only canvases added here, so ending a step leaves alone a canvas that the target
    /// already had.
    /// </summary>
    private readonly List<Canvas> _lifted = [];
    private Tween? tweenScale;
    private UiRect? targetTransform;
    private bool _IsBubble;
    private Action? _onClicked;

    public bool IsShowing => _popupTutorial.IsAlive() && _popupTutorial.IsShowing;

    private bool _hasSessionOverride => _sessionOverrideConfig != null;

    /// <summary>
    /// Completes once the overlay is past StartEnter or is gone. A failed load is logged and ends
    /// the call without an exception, whereas an overlay that does not enter in time throws
    /// TimeoutException.
    /// </summary>
    public async Task ShowPopupTutorial()
    {
        if (IsShowing) return;
        try
        {
            await _tutorialPopupTemplate.LoadAsync();
        }
        catch (Exception error)
        {
            Log.Error("[Orlex] Failed to load template for tutorial: " + error.Message);
        }
        // The catch above does not return, so this check ends the call both after an exception and
        // after a load that yields nothing.
        if (!_tutorialPopupTemplate.IsLoaded)
        {
            Log.Error("[Orlex] _tutorialPopupTemplate Null");
            return;
        }
        // The result of the wait is ignored: after EnterTimeout the method goes on even if the old
        // overlay still shows.
        if (_tutorialPopupTemplate.instance is { } last)
        {
            await Frames.UntilOrTimeout(() => !last.IsShowing, EnterTimeout); // one that is still closing would lose the new steps
            if (_hasSessionOverride || last.IsRestyled) last.Owner.Destroy(); // a module's look comes and goes with its overlay
        }
        var popup = _tutorialPopupTemplate.Instantiate(defaultActive: false);
        _popupTutorial = popup;
        await IRequiredService<IPopupContainer>.Service.SetPopup(popup);
        // A popup destroyed while entering also ends the wait, so closing it early does not count
        // as a timeout.
        if (!await Frames.UntilOrTimeout(() => !popup.IsAlive() || popup.PopupPhase > EPopupPhase.StartEnter, EnterTimeout))
            throw new TimeoutException("The tutorial overlay did not appear");
        popup.ApplySpriteOverrides(_sessionOverrideConfig);
    }

    public Task ShowPopupTutorial(TutorialSpriteOverrideConfig? config)
    {
        // Applied at once because the call below returns early when an overlay is already showing,
        // and stored so that a new instance gets it after entering. A null config keeps the one
        // already stored.
        if (config != null)
        {
            ApplySpriteOverrides(config);
            _sessionOverrideConfig = config;
        }
        return ShowPopupTutorial();
    }

    public void HidePopupTutorial()
    {
        if (_popupTutorial.IsAlive())
        {
            _popupTutorial.SetLocked(false);
            _popupTutorial.ClosePopup();
        }
        // Dropping the reference makes IsShowing false at once, though the popup may still be
        // closing; the next ShowPopupTutorial then waits for it through the template's instance.
        _popupTutorial = null;
        if (_hasSessionOverride) RestoreDefaultSprites();
        // Cleared last, because _hasSessionOverride reads it in the line above.
        _sessionOverrideConfig = null;
    }

    public void SetupPopupTutorial(TutorialData data) => CheckPopupTutorial()?.Setup(data);

    public void TemporaryHidePopup(bool isHide) => CheckPopupTutorial()?.TemporaryHide(isHide);

    public Tween? DOTemporaryHidePopup(bool isHide, float duration) => CheckPopupTutorial()?.DOTemporaryHide(isHide, duration);

    /// <summary>
    /// Without a popup this returns a completed task, so callers can await it either way.
    /// </summary>
    public Task FadeDimBackground(bool pFadeOut, float pDuration) =>
        CheckPopupTutorial()?.FadeDimBackground(pFadeOut, pDuration) ?? Task.CompletedTask;

    /// <summary>
    /// Replaces a missing or dead reference with the container's popup. That can be null too, so
    /// the forwarding methods do nothing in that case.
    /// </summary>
    private PopupTutorial? CheckPopupTutorial()
    {
        if (!_popupTutorial.IsAlive()) _popupTutorial = IRequiredService<IPopupContainer>.Service.GetPopup<PopupTutorial>();
        return _popupTutorial;
    }

    // The direct overlay: it lifts the target itself above a dim layer, and needs no popup.

    public void ShowPanelTut()
    {
        container.SetActive(true);
        cvg.Alpha = 0;
        cvg.TweenAlpha(1, .5f).SetEase(Ease.OutQuart);
    }

    /// <summary>
    /// A step still waiting for its tap is dropped, and its action does not run.
    /// </summary>
    public void HidePanelTut()
    {
        container.SetActive(false);
        EndDirectStep();
    }

    /// <summary>Lifts more objects above the dim layer, until the click.</summary>
    public void ShowTutorial(IEnumerable<SceneObject> lifted, SceneObject target, Action? onClicked, Vector3 posContent, string? content,
        bool isBubble, ETutorialDirection handDirec, ETutorialDirection arrowDirec)
    {
        // Must come first: it ends the previous step, which would remove the canvases that the
        // loop adds.
        ShowTutorial(target, onClicked, posContent, content, isBubble, handDirec, arrowDirec);
        foreach (var other in lifted) CanvasOrderChange(other);
    }

    /// <summary>Without a hand and an arrow, a tap anywhere counts.</summary>
    public void ShowTutorial(SceneObject target, Action? onClicked, Vector3 posContent, string? content, bool isBubble,
        ETutorialDirection handDirec, ETutorialDirection arrowDirec)
    {
        // Must precede the assignments below, since it clears _onClicked and _IsBubble and resets
        // the scale of the previous target.
        EndDirectStep();
        targetTransform = target.Rect;
        _onClicked = onClicked;
        _IsBubble = isBubble;
        CanvasOrderChange(target);

        var isAnywhere = handDirec == ETutorialDirection.None && arrowDirec == ETutorialDirection.None;
        // With None for both directions the tap area covers the container; with an arrow at Top,
        // for example, only the target's own rectangle takes the tap.
        Cover(tutorialButton.Rect, isAnywhere ? container.Rect : target.Rect);
        tutorialButton.SetOnClick(OnClicked);
        Cover(hand.Rect, target.Rect);
        hand.Show(handDirec);
        Cover(arrow.Rect, target.Rect);
        arrow.Show(arrowDirec);
        ShowContent(content, posContent);
        if (isBubble) tweenScale = Tween.Share(1.5f, Pulse).SetEase(Ease.OutBack).SetLoops(-1, backAndForth: true).SetTarget(target);

        // Share 0 gives scale 1 and share 1 gives 1.2, with OutBack briefly overshooting. The
        // button scales along, so the tap area keeps matching the target.
        void Pulse(float share) => target.Rect.LocalScale = tutorialButton.Rect.LocalScale = new(1 + .2f * share);
    }

    /// <summary>
    /// Lays a rect over a target that may sit under a differently scaled parent. A target 100 wide
    /// at world scale 2, covered from a parent at scale .5, gives 100 * 2 / .5 = 400 local units.
    /// The rect must have a parent whose scale is not zero, and the pivot is set before the
    /// position because the position refers to it.
    /// </summary>
    private static void Cover(UiRect rect, UiRect target)
    {
        rect.Anchor = new(.5f);
        rect.Pivot = target.Pivot;
        rect.SizeDelta = target.Size * target.WorldScale.XY() / rect.Parent!.WorldScale.XY();
        rect.Position = target.Position;
    }

    /// <summary>
    /// Null, empty or blank content hides the text. Otherwise it shrinks from 1.2 to 1 while fading
    /// in, which needs a CanvasGroup on the text's object.
    /// </summary>
    private void ShowContent(string? content, Vector3 position)
    {
        txtContent.SetActive(!string.IsNullOrWhiteSpace(content));
        if (string.IsNullOrWhiteSpace(content)) return;
        txtContent.Text = content;
        txtContent.SetPosition(position);
        txtContent.Transform.TweenScale(1, .4f).From(new Vector3(1.2f));
        txtContent.Get<CanvasGroup>()!.TweenAlpha(1, .4f).From(0f);
    }

    private void CanvasOrderChange(SceneObject target)
    {
        // An object listed twice gets one canvas, because the second pass finds the first.
        if (!target.IsAlive() || target.Get<Canvas>() != null) return;
        _lifted.Add(target.Add(new Canvas { OverrideSorting = true, SortingOrder = LiftedOrder }));
    }

    private void OnClicked()
    {
        // Copied first, because EndDirectStep sets the field to null.
        var clicked = _onClicked;
        EndDirectStep(); // first, because the action may show the next step
        clicked?.Invoke();
    }

    private void EndDirectStep()
    {
        // Destroyed immediately, so that a next step on the same target no longer finds the old
        // canvas and can lift it again. A target destroyed during the step took its canvas along,
        // hence the filter.
        foreach (var canvas in _lifted.Where(static c => c.IsAlive())) canvas.DestroyNow();
        _lifted.Clear();
        // Killed before the scales are reset, or the pulse would overwrite them.
        tweenScale?.Kill();
        tutorialButton.SetScale(Vector3.One);
        if (_IsBubble) targetTransform?.LocalScale = Vector3.One;
        _IsBubble = false;
        _onClicked = null;
    }
}

/// <summary>An arrow on one of the four sides of its rectangle.</summary>
public sealed class TutorialArrow : Component, INeedsRect
{
    private SceneObject groupTop = null!;
    private SceneObject groupBot = null!;
    private SceneObject groupLeft = null!;
    private SceneObject groupRight = null!;

    /// <summary>
    /// Fills the group fields while building the object; an arrow made with new alone has none, and
    /// Show would fail on it.
    /// </summary>
    internal static TutorialArrow Build()
    {
        var arrow = new TutorialArrow();
        Ui.Box("Arrow").With([
            arrow,
            arrow.groupTop = Ui.Picture("pointer").Top(-100).Owner,
            arrow.groupBot = Ui.Picture("pointer").Angle(180).Bottom(-100).Owner,
            arrow.groupLeft = Ui.Picture("pointer").Angle(90).Left(-100).Owner,
            arrow.groupRight = Ui.Picture("pointer").Angle(270).Right(-100).Owner,
        ]);
        return arrow;
    }

    /// <summary>A corner shows none.</summary>
    public void Show(ETutorialDirection direction)
    {
        // All four are set on each call, so going from Top to Left needs no hiding in between.
        groupTop.SetActive(direction == ETutorialDirection.Top);
        groupBot.SetActive(direction == ETutorialDirection.Bot);
        groupLeft.SetActive(direction == ETutorialDirection.Left);
        groupRight.SetActive(direction == ETutorialDirection.Right);
    }
}

/// <summary>The area that takes the tap of a direct tutorial step.</summary>
public sealed class TutorialButton : Component, IPointerClick, INeedsRect
{
    private Action? _onClick;

    /// <summary>
    /// Replaces the earlier action instead of adding to it, so reusing the button does not pile up
    /// steps.
    /// </summary>
    public void SetOnClick(Action? action) => _onClick = action;

    public void OnPointerClick(PointerEvent e)
    {
        IOptionalService<IAudioService>.Service?.PlaySoundClick();
        _onClick?.Invoke();
    }
}

/// <summary>A hand at one of the four corners of its rectangle.</summary>
public sealed class TutorialHand : Component, INeedsRect
{
    private const float Reach = -90;

    private SceneObject groupTopRight = null!;
    private SceneObject groupTopLeft = null!;
    private SceneObject groupBotRight = null!;
    private SceneObject groupBotLeft = null!;

    internal Image[] UpperImages => [groupTopLeft.Get<Image>()!, groupTopRight.Get<Image>()!];
    internal Image[] LowerImages => [groupBotLeft.Get<Image>()!, groupBotRight.Get<Image>()!];

    /// <summary>
    /// The only place that fills the group fields, which Show and both image properties need.
    /// </summary>
    internal static TutorialHand Build()
    {
        var hand = new TutorialHand();
        Ui.Box("Hand").With([
            hand,
            hand.groupTopRight = Ui.Picture("hand").Angle(-45).Top(Reach).Right(Reach).Owner,
            hand.groupTopLeft = Ui.Picture("hand").Angle(45).Top(Reach).Left(Reach).Owner,
            hand.groupBotRight = Ui.Picture("hand").Angle(-135).Bottom(Reach).Right(Reach).Owner,
            hand.groupBotLeft = Ui.Picture("hand").Angle(135).Bottom(Reach).Left(Reach).Owner,
        ]);
        return hand;
    }

    /// <summary>A side shows none.</summary>
    public void Show(ETutorialDirection direction)
    {
        groupTopRight.SetActive(direction == ETutorialDirection.TopRight);
        groupTopLeft.SetActive(direction == ETutorialDirection.TopLeft);
        groupBotRight.SetActive(direction == ETutorialDirection.BotRight);
        groupBotLeft.SetActive(direction == ETutorialDirection.BotLeft);
    }
}

/*
 * Shows one tutorial step at a time over a module's screen. StartEnter clears what an earlier use
 * left and fades the overlay in; then each Setup replaces the step: it frees the highlight and
 * click groups, takes one for each target and shows the text. ShowText keeps the step in _step,
 * from which OnLateFrame places the text box again in every frame. Two CanvasGroups fade apart
 * from each other: canvasGroup the whole overlay, _dimBackground the dim layer alone.
 */
namespace Orlexia.Shared;

/// <summary>The tutorial overlay: a dim layer, bright copies of the things to look at or tap, and a text box.</summary>
public sealed class PopupTutorial : Popup
{
    private const float WidestColumn = 1200;

    /// <summary>
    /// TutorialData gives the text box's place and size in units of this screen; PlaceText scales
    /// them to the real one.
    /// </summary>
    private static readonly Vector2 Base_Screen_Size = new(1080, 2340);

#pragma warning disable IDE0052 // Whoever opens the popup hands over the service; the popup itself asks it nothing.
    private ITutorialService? _service;
#pragma warning restore IDE0052
    private TutorialData? _step;
    private KButton _btnBackground = null!;
    private CanvasGroup _dimBackground = null!;
    private Action? OnClickBackground;
    private List<UITutorialHighlightGroup> highlightGroups = [];
    private List<UITutorialClickGroup> clickableHoles = [];
    private Image arrowImage = null!;
    private UiRect rectText = null!;
    private Image rectImg = null!;
    private Label txt = null!;
    private Label txtTap = null!;
    private CanvasGroup canvasGroup = null!;

    /// <summary>
    /// The popup has a Canvas of its own, so the search for the one around it must leave out its
    /// own object.
    /// </summary>
    public Canvas? Canvas => Owner.GetInParents<Canvas>(includeSelf: false);
    public Canvas? SelfCanvas => Get<Canvas>();
    /// <summary>It has looked different from its template.</summary>
    internal bool IsRestyled { get; private set; }

    internal static PopupTutorial Build()
    {
        var popup = new PopupTutorial { _needDimmerOverlay = false, _enableAnimation = false };
        popup._btnBackground = new() { scale = false, playSound = false, playVibration = false };
        popup.highlightGroups = [UITutorialHighlightGroup.Build()];
        popup.clickableHoles = [UITutorialClickGroup.Build(out popup.arrowImage)];
        popup.rectText = Ui.Box("Words", 875, 227).With([
            popup.rectImg = new Image("tip") { CatchesPointer = false },
            new PopIn { From = .6f },
            popup.txt = Ui.Text("", 50, TextStyle.Body).Fill(new Insets(36, 22, 36, 12)),
            popup.txtTap = ModuleUi.Text(LocalizationConstants.TAP_TO_CONTINUE, 44).Size(600, 60).Bottom(-66),
        ]).Rect;
        // The middle of the lower edge is the point that txtScreenPoint describes; a taller box
        // grows upwards from it.
        popup.rectText.Pivot = new(.5f, 0);
        Ui.Box(nameof(PopupTutorial)).With([
            new PopupTutorialInitializer(),
            popup,
            new Canvas(),
            popup.canvasGroup = new CanvasGroup(),
            Ui.Box("Dim").Fill(-400).With(Theme.Shade(.55f), popup._dimBackground = new CanvasGroup(), popup._btnBackground),
            Ui.Box("Highlights").With(popup.highlightGroups[0]),
            Ui.Box("Holes").With(popup.clickableHoles[0]),
            popup.rectText.Owner,
        ]);
        return popup;
    }

    public void Init(ITutorialService service) => _service = service;

    public void Setup(TutorialData data)
    {
        OnClickBackground = data.onClickBackground;
        // FadeDimBackground may have left the layer clear in the step before.
        _dimBackground.Alpha = 1;
        highlightGroups.Free();
        foreach (var target in data.highlights) highlightGroups.ShowNext().SetTargetRect(target, data.isFollowHighlights, SelfCanvas);
        clickableHoles.Free();
        foreach (var (index, target) in data.clickHoles.Index())
        {
            var hole = clickableHoles.ShowNext();
            hole.SetTargetRect(target, data.isFollowClickHoles, data.arrowDirection, SelfCanvas);
            // onClicked needs an entry for each click hole; a shorter list throws here, with the
            // earlier holes already set up.
            hole.SetOnClick(data.onClicked[index]);
        }
        ShowText(data);
    }

    public void TemporaryHide(bool isHide) => canvasGroup.Alpha = isHide ? 0 : 1;

    public Tween DOTemporaryHide(bool isHide, float duration) => canvasGroup.TweenAlpha(isHide ? 0 : 1, duration);

    public Task FadeDimBackground(bool pFadeOut, float pDuration) =>
        _dimBackground.TweenAlpha(pFadeOut ? 0 : 1, pDuration).SetEase(Ease.Linear).Wait();

    public void ApplySpriteOverrides(TutorialSpriteOverrideConfig? config)
    {
        if (config == null) return;
        // True after the first config, even one with all its switches off, and nothing sets it
        // back.
        IsRestyled = true;
        if (config.OverrideTxtBubble) rectImg.Sprite = config.TxtBubbleSprite;
        if (config.OverrideArrow) arrowImage.Sprite = config.ArrowSprite;
        config.ApplyTo(txt);
    }

    /// <summary>
    /// Registered once; the lambda reads the field at the tap, so the current step's action runs,
    /// or nothing when it is null.
    /// </summary>
    protected override void OnCreated() => _btnBackground.RegisterOnClick(() => OnClickBackground?.Invoke());

    protected override async Task StartEnter()
    {
        await base.StartEnter();
        _popupWrapper?.ToggleDimmerOverlay(false);
        SetLocked(true); // the module that waits for its steps ends the tutorial, not the back key
        OnClickBackground = null;
        highlightGroups.Free();
        clickableHoles.Free();
        rectText.Owner.SetActive(false);
        // The fade has to start from nothing, and the task ends only when it is over.
        canvasGroup.Alpha = 0;
        await DOTemporaryHide(false, .2f);
    }

    private void ShowText(TutorialData data)
    {
        _step = data;
        txt.Text = data.text;
        txtTap.SetActive(data.onClickBackground != null);
        // Placed before it is switched on, so that it pops in at the new spot.
        PlaceText(data);
        rectText.Owner.SetActive(false); // so that it pops in again
        rectText.Owner.SetActive(true);
    }

    /// <summary>The window may change its size during a step.</summary>
    protected override void OnLateFrame()
    {
        if (_step != null) PlaceText(_step);
    }

    private void PlaceText(TutorialData data)
    {
        // In a wide window the box stays with the column in the middle, where a module's screen is.
        var share = new Vector2(MathF.Min(Rect.Width, WidestColumn), Rect.Height) / Base_Screen_Size;
        // With a Rect of 2400 × 1170 the share is 1200 / 1080 = 1.11 across and .5 down. A
        // txtScreenPoint of (810, 585) then gives an anchor at 1 - .25 = .75 of the height and an
        // offset of 270 × 1.11 = 300 from the middle, and a box of 875 × 227 becomes about 972 ×
        // 114.
        rectText.Anchor = new(.5f, 1 - data.txtScreenPoint.Y / Base_Screen_Size.Y);
        rectText.AnchoredPosition = new((data.txtScreenPoint.X - Base_Screen_Size.X / 2) * share.X, 0);
        rectText.SizeDelta = data.txtSizeDelta * share;
    }
}

/// <summary>Hands the tutorial overlay its service.</summary>
public sealed class PopupTutorialInitializer : Initializer<PopupTutorial>
{
    protected override void Inject(PopupTutorial client) => client.Init(IRequiredService<ITutorialService>.Service);
}

/// <summary>A copy of something that the player should look at.</summary>
public sealed class UITutorialHighlightGroup : UITutorialCopy
{
    private SceneObject highlightHolder = null!;

    protected override SceneObject Holder => highlightHolder;

    internal static UITutorialHighlightGroup Build()
    {
        var group = new UITutorialHighlightGroup();
        // Built switched off; it appears only when Setup takes it for a target.
        Ui.Box("Highlight", 1, 1).Off().With(group, group.highlightHolder = BuildHolder());
        return group;
    }

    public void SetTargetRect(UiRect target, bool follow, Canvas? popupCanvas) => CopyTargetImage(target, follow, popupCanvas);
}

/*
 * Builds the scene objects of the direct overlay and changes their look. Build makes the tree,
 * with the container switched off until ShowPanelTut, and OnCreated records each image's sprite
 * and the label's size, colour and style. ApplySpriteOverrides writes a config over that look, and
 * RestoreDefaultSprites puts the recorded values back, so the record must be made before the first
 * config is applied.
 */
namespace Orlexia.Shared;

public sealed partial class TutorialManager
{
    private SceneObject container = null!;
    private CanvasGroup cvg = null!;
    private TutorialButton tutorialButton = null!;
    private TutorialHand hand = null!;
    private TutorialArrow arrow = null!;
    private ImageWithTextLabel txtContent = null!;
    private Image buttonImage = null!;
    private (Image Image, Sprite? Sprite)[] _defaultSprites = [];
    private float _defaultTextMaxSize;
    private Color _defaultTextColor;
    private TextStyle _defaultTextMaterial = TextStyle.Body;

    private Image txtBubbleImage => txtContent.Image;
    /// <summary>
    /// Hand1 in a config means the two upper corners, Hand2 the two lower ones.
    /// </summary>
    private Image[] _hand1Images => hand.UpperImages;
    private Image[] _hand2Images => hand.LowerImages;
    /// <summary>
    /// Inactive ones count too, since Show leaves at most one side on.
    /// </summary>
    private List<Image> _arrowImages => arrow.Owner.GetAllInChildren<Image>(includeInactive: true);

    /// <summary>Registers the overlay's template too.</summary>
    internal static TutorialManager Build()
    {
        Assets.Register(nameof(PopupTutorial), static () => PopupTutorial.Build().Owner);
        var manager = new TutorialManager();
        // Three layers result: the screen with the shade at order 10, lifted targets at 11, and
        // Front at 12, so the button, hand, arrow and words stay above the target.
        manager.container = Ui.Box("Direct").With([
            manager.cvg = new CanvasGroup(),
            Theme.Shade(),
            Ui.Box("Front").With([
                new Canvas { OverrideSorting = true, SortingOrder = LiftedOrder + 1 },
                Ui.Box("Button").With(manager.buttonImage = new Image { Color = Color.Clear }, manager.tutorialButton = new()),
                manager.hand = TutorialHand.Build(),
                manager.arrow = TutorialArrow.Build(),
                Ui.Box("Words", 800, 220).With([
                    manager.txtContent = new ImageWithTextLabel(),
                    new CanvasGroup { BlocksPointer = false },
                    new Image("tip"),
                    Ui.Text("", 54, TextStyle.Body).Fill(36),
                ]),
            ]),
        ]);
        Ui.Screen("ModuleTutorial", DimOrder).With(manager, manager.container.Off());
        return manager;
    }

    /// <summary>Restyles the direct overlay.</summary>
    public void ApplySpriteOverrides(TutorialSpriteOverrideConfig config)
    {
        // A part whose switch is off keeps the look it has, also one from an earlier config.
        if (config.OverrideButton) Restyle([buttonImage], config.ButtonSprite);
        if (config.OverrideTxtBubble) Restyle([txtBubbleImage], config.TxtBubbleSprite);
        if (config.OverrideHand1) Restyle(_hand1Images, config.Hand1Sprite);
        if (config.OverrideHand2) Restyle(_hand2Images, config.Hand2Sprite);
        if (config.OverrideArrow) Restyle(_arrowImages, config.ArrowSprite);
        config.ApplyTo(txtContent.Label);
        // The button is built clear, and its new sprite would stay invisible without this colour.
        if (config.OverrideButton) buttonImage.Color = Color.White;

        static void Restyle(IEnumerable<Image> images, Sprite? sprite)
        {
            foreach (var image in images) image.Sprite = sprite;
        }
    }

    public void RestoreDefaultSprites()
    {
        foreach (var (image, sprite) in _defaultSprites) image.Sprite = sprite;
        // Set by hand, because the record holds only the sprites of images, not their colours.
        buttonImage.Color = Color.Clear;
        var label = txtContent.Label;
        label.FontSize = _defaultTextMaxSize;
        label.Color = _defaultTextColor;
        label.Style = _defaultTextMaterial;
    }

    protected override void OnCreated()
    {
        // The container starts switched off, as do unused hands and arrows, so inactive images
        // must be included.
        _defaultSprites = [.. container.GetAllInChildren<Image>(includeInactive: true).Select(static image => (image, image.Sprite))];
        var label = txtContent.Label;
        _defaultTextMaxSize = label.FontSize;
        _defaultTextColor = label.Color;
        _defaultTextMaterial = label.Style;
    }
}

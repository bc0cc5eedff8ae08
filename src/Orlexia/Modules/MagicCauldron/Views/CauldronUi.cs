namespace Orlexia.MagicCauldron;

/// <summary>The parts that the Magic Cauldron's screens have in common.</summary>
internal static class CauldronUi
{
    /// <summary>Wide enough for any window, and an odd number of tiles, so that one stands in the middle.</summary>
    private const float StripWidth = 5 * 1080;

    public static readonly ParticleStyle Bubbles = new()
    {
        Art = ["pot-bubble"],
        Loops = true,
        Prewarmed = true,
        Rate = 2.2f,
        Box = new(260, 20),
        Life = (1, 1.8f),
        Speed = (50, 100),
        Spread = 20,
        Size = (.35f, .8f),
        Sway = 10,
        SizeOverLife = Curve.Smooth((0, 0), (.25f, 1), (1, 1)),
    };

    /// <summary>Places a part by its middle, in the coordinates of a picture of 1080 × 1920: from the upper left corner.</summary>
    public static T Spot<T>(this T part, float x, float y) where T : IPlaced => part.At(x - 540, 960 - y);

    /// <summary>A field of 1080 × 1920 for <see cref="Spot"/>. Hang it from the top or the bottom of the window.</summary>
    public static SceneObject Field(string name) => Ui.Box(name, 1080, 1920);

    /// <summary>A picture that repeats sideways across the window.</summary>
    public static Image Strip(string art) => Ui.Tiles(art, StripWidth, Art.Get(art).Size.Y).Named(art);

    /// <summary>The cellar wall behind a whole screen. It keeps taps from the host's dimmer. Wide windows show its shelves.</summary>
    public static SceneObject Wall() => Ui.Box("Wall").Fill(-300).With([
        new Image { Color = "#241660" },
        Strip("pot-bg"),
        Ui.Picture("pantry-jars").At(-1130, 420),
        Ui.Picture("pantry-pots").At(1130, 380),
    ]);

    public static Image Sign(string key = LocalizationConstants.EVENT_TITLE_CAPITALIZED, float width = 820)
    {
        var sign = Theme.Sign("pot-sign", 66, width);
        sign.Owner.GetInChildren<Label>(includeInactive: true)!.Owner.Add(new OrlexLocalizationText()).Set(key);
        return sign;
    }

    public static KButton CloseButton() => ModuleUi.IconButton("Close", "icon-close", ButtonColor.Red);
    public static KButton InfoButton() => ModuleUi.IconButton("Info", "icon-question");

    /// <summary>A framed popup with the sign above a window into the cellar, in which the scene stands.</summary>
    public static SceneObject Frame(string titleKey, float height, float windowHeight, params ReadOnlySpan<UiPart> scene) =>
        Theme.Frame(920, height).Shift(0, -40).With([
            Ui.Box("Window", 844, windowHeight).Top(38)
                .With(new ClipRect { Radius = 36 }, Ui.Picture("pot-bg").Bottom(-560), Ui.Picture("pot-hearth").Bottom(-130))
                .With(scene),
            Ui.Box("Cloth", 844, 150).Top(windowHeight + 20).With(new ClipRect(), Ui.Picture("pot-counter").Top(-62)),
            Sign(titleKey, 900).Top(-130),
        ]);

    public static SceneObject Owl(float width) => Ui.Box("Owl", width, width * 1.4f).With([
        Ui.Picture("pot-hero", width).Owner.With(new Bobbing { Height = 3 }),
    ]);

    public static Image Bottle(int color, float width) =>
        Ui.Picture("pot-bottle-" + UIMagicCauldronElixir.GetInitSkinName(color).ToLowerInvariant(), width);

    public static Image Fire(float width)
    {
        var fire = Ui.Picture("pot-fire", width).Pivot(.5f, .15f);
        var flicker = new AnimationClip("burn") { Loops = true }.ScaleY((0, 1), (.25f, 1.1f), (.5f, .96f), (.8f, 1.06f), (1.1f, 1));
        fire.Owner.Add(new Animator { Clips = [flicker], DefaultClip = flicker.Name, Unscaled = true });
        return fire;
    }

    /// <summary>Stacks the active ones from the bottom of their parent upward. Returns the height reached.</summary>
    public static float StackUpward(IEnumerable<SceneObject> rows, float from)
    {
        foreach (var row in rows.Where(static row => row.ActiveSelf))
        {
            row.Bottom(from);
            from += row.Rect.Height;
        }
        return from;
    }
}

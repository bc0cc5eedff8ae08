namespace Toolkit;

/// <summary>
/// Factories for the game's shared look. Every screen is built from them, so a change of style is one change. Each returns the
/// component that matters, ready to be placed and kept in a field.
/// </summary>
public static partial class Theme
{
    /// <summary>Green buttons of at least this height are lettered like the play button.</summary>
    private const float MainButtonHeight = 150;

    private const float SlowTurn = 12;

    /// <summary>A button with a word, and pictures before or behind it. Pictures are as high as the button lets them.</summary>
    public static SimpleTextButton Button(string text, ButtonColor color = ButtonColor.Green, float width = 420, float height = 140,
        string? before = null, string? behind = null)
    {
        var button = new SimpleTextButton { imgOnOffSwap = true, imgOff = Art.Get("btn-grey") };
        var word = ButtonWord(text, color, height, standsAlone: before == null && behind == null);
        // The green outline of a main button would glow on the grey of an inactive one.
        button.labelMatOnOffSwap = word.Style == TextStyle.Play;
        button.labelMatOn = TextStyle.Play;
        button.labelMatOff = TextStyle.Button;
        ButtonBox(text, color, width, height).With([
            button,
            Face(height).With([
                new RowLayout { Spacing = height * .12f },
                before == null ? null : Ui.Picture(before, height: height * .62f),
                word,
                behind == null ? null : Ui.Picture(behind, height: height * .56f),
            ]),
        ]);
        return button;
    }

    /// <summary>The lettering for a button of this colour and height. A word without pictures beside it is larger.</summary>
    public static Label ButtonWord(string text, ButtonColor color, float height, bool standsAlone = true)
    {
        var isMain = standsAlone && color == ButtonColor.Green && height >= MainButtonHeight;
        var word = Ui.Text(text, height * (standsAlone ? .5f : .44f), isMain ? TextStyle.Play : TextStyle.Button);
        word.MinSize = .6f;
        return word;
    }

    /// <summary>A button with a picture.</summary>
    public static JustButton IconButton(string art, ButtonColor color = ButtonColor.Blue, float width = 104, float height = 98)
    {
        var button = new JustButton { imgOnOffSwap = true, imgOff = Art.Get("btn-grey") };
        ButtonBox(art, color, width, height).With([button, Face(height).With([Ui.Picture(art, height: height * .68f)])]);
        return button;
    }

    /// <summary>The close button of a popup, for its upper right corner.</summary>
    public static JustButton CloseButton(float width = 112, float height = 106) =>
        IconButton("icon-close", ButtonColor.Red, width, height).Named("Close");

    /// <summary>The button of a screen that a tap anywhere closes. It clicks like any other, but does not bounce.</summary>
    public static JustButton TapAnywhere() => new() { scaleBounceEffect = false };

    private static SceneObject ButtonBox(string name, ButtonColor color, float width, float height) =>
        Ui.Box(name, width, height).With([new Image("btn-" + color.ToString().ToLowerInvariant())]);

    /// <summary>The upper surface of a button, without the lip below.</summary>
    private static SceneObject Face(float height) =>
        Ui.Box("Face").Fill(new Insets(height * .2f, height * .14f, height * .2f, height * .06f));

    /// <summary>A slide switch.</summary>
    public static JustToggle Switch(bool on = false)
    {
        var toggle = new JustToggle();
        var image = Ui.Box(new Image("toggle-off"), 140, 84).Named("Switch");
        toggle.spriteTransitions.Add(new() { target = image, off = Art.Get("toggle-off"), on = Art.Get("toggle-on") });
        image.Owner.Add(toggle);
        toggle.SetSilently(on);
        return toggle;
    }

    /// <summary>
    /// A button that stays on or off, with two pictures: <c>IconSwitch("icon-music")</c> shows icon-music-on or icon-music-off.
    /// </summary>
    public static JustToggle IconSwitch(string art, bool on = true, float size = 170)
    {
        var toggle = new JustToggle();
        var picture = Ui.Picture(art + "-off", height: size * .62f);
        var box = ButtonBox(art, ButtonColor.Grey, size, size * .94f).With([toggle, Face(size * .94f).With([picture])]);
        toggle.spriteTransitions.Add(new() { target = picture, off = Art.Get(art + "-off"), on = Art.Get(art + "-on") });
        toggle.spriteTransitions.Add(new() { target = box.Get<Image>(), off = Art.Get("btn-grey"), on = Art.Get("btn-blue") });
        toggle.SetSilently(on);
        return toggle;
    }

    /// <summary>A row of tabs, with a light background that slides to the chosen one. The first is on.</summary>
    public static CustomToggleGroup Tabs(float width, params ReadOnlySpan<string> names)
    {
        var group = new CustomToggleGroup();
        var box = Ui.Box("Tabs", width, 110).With([new Image("pill") { CatchesPointer = false, PixelsPerUnitMultiplier = .7f }, group]);
        var ground = Ui.Box(new Image("btn-amber") { CatchesPointer = false, PixelsPerUnitMultiplier = 1.5f }, 1, 92).Named("Ground");
        box.With([ground]);
        group.dynamicBackground = ground.Rect;
        group.resizeY = false;

        var step = (width - 24) / names.Length;
        for (var i = 0; i < names.Length; i++)
        {
            var tab = new JustToggle { Group = group };
            box.With([Ui.Box(names[i], step, 110).At(step * (i - (names.Length - 1) / 2f), 0).With([
                new Image { Visible = false }, tab, Ui.Text(names[i], 42).FillWidth(16).Shift(0, 4),
            ])]);
            group.toggles.Add(tab);
        }
        group.toggles[0].SetSilently(true);
        return group;
    }

    /// <summary>An amount on a plate with its icon: coins, lives. A plus button may hang at its right end.</summary>
    public static ImageWithTextLabel Counter(string icon, string text = "", float width = 256, JustButton? plus = null)
    {
        var counter = new ImageWithTextLabel();
        Ui.Box(icon, width, 76).With([
            counter,
            new Image("pill"),
            counter.label = Ui.Text(text, 40, TextStyle.Counter).FillWidth(78, plus == null ? 22 : 70).Shift(0, 2),
            counter.image = Ui.Picture(icon, 84).Left(-8).Shift(0, 2),
            plus?.Right(4).Shift(0, 2),
        ]);
        return counter;
    }

    /// <summary>The small button of a <see cref="Counter"/>.</summary>
    public static JustButton PlusButton() => IconButton("icon-plus", ButtonColor.Green, 62, 62).Named("Plus");

    /// <summary>A line on a plate: the level, a time.</summary>
    public static ImageWithTextLabel Plate(string text, float width = 280, float height = 82)
    {
        var plate = new ImageWithTextLabel();
        Ui.Box("Plate", width, height).With([
            plate,
            plate.image = new Image("pill"),
            plate.label = Ui.Text(text, height * .56f, TextStyle.Gold).Shift(0, 3).FillWidth(30),
        ]);
        return plate;
    }

    /// <summary>A red dot with a number, for the corner of something.</summary>
    public static ImageWithTextLabel Badge(string text = "!", float size = 66)
    {
        var badge = new ImageWithTextLabel();
        Ui.Box("Badge", size, size).With([
            badge,
            badge.image = new Image("badge") { CatchesPointer = false },
            badge.label = Ui.Text(text, size * .62f, TextStyle.Badge).FillWidth(8).Shift(0, 1),
        ]);
        return badge;
    }

    /// <summary>A bar that fills up from the left, with its number on it.</summary>
    public static ProgressBar Bar(float width = 540, float height = 56)
    {
        var bar = new ProgressBar();
        Ui.Box("Bar", width, height).With([
            bar,
            bar.imgBackground = new Image("bar-back") { CatchesPointer = false, PixelsPerUnitMultiplier = 56 / height },
            bar.imgProgressValue = Ui.Box(new Image("bar-fill")
            {
                CatchesPointer = false,
                Kind = ImageKind.Filled,
                PixelsPerUnitMultiplier = 56 / height,
            }).Fill(height / 7),
            bar.txtValue = Ui.Text("", height * .64f).FillWidth(20),
        ]);
        return bar;
    }

    /// <summary>A card for goods. Its face lies 19 inside its edges and 34 above its foot.</summary>
    /// <param name="color">Change it later by giving its image another <see cref="CardSprite"/>.</param>
    /// <param name="width">Of the whole card.</param>
    /// <param name="height">Of the whole card.</param>
    /// <param name="beamsAt">Where light turns behind the goods, from the card's middle; null for a plain card.</param>
    public static SceneObject Card(CardColor color, float width, float height, Vector2? beamsAt = null)
    {
        var card = Ui.Box("Card", width, height).With([new Image { Sprite = CardSprite(color) }]);
        if (beamsAt is not { } middle) return card;
        var beams = Beams(MathF.Min(width, height) * 1.9f).At(middle.X, middle.Y);
        return card.With([Ui.Box("Card face").Fill(new Insets(19, 34, 19, 19)).With([new ClipRect { Radius = 36 }, beams])]);
    }

    /// <summary>One of an event's rules: a paper card with a picture on a coloured field, and a line beside it.</summary>
    /// <param name="row">Counted from the top. It decides the field's colour and side.</param>
    /// <param name="height">Of the whole card.</param>
    /// <param name="picture">At most 260 wide.</param>
    /// <param name="line">Gets the rest of the card.</param>
    public static SceneObject RuleCard(int row, float height, IPlaced picture, Label line)
    {
        ReadOnlySpan<CardColor> colors = [CardColor.Teal, CardColor.Violet, CardColor.Pink, CardColor.Blue];
        var onLeft = row % 2 == 0;
        var light = Ui.Picture("soft-light", 290, height - 40).At(0, 8);
        var field = Card(colors[row % colors.Length], 330, height).With([light, picture.Rect.Owner.At(0, 8)]);
        line.FillHeight(44, 28).FillWidth(onLeft ? 356 : 46, onLeft ? 46 : 356);
        return Card(CardColor.Paper, 920, height).Named("Rule").With([onLeft ? field.Left() : field.Right(), line]);
    }

    /// <summary>The light around a button or a card that waits for a tap. It reaches this far beyond its parent.</summary>
    public static Image Glow(float reach) => Ui.Box(new Image("btn-glow") { CatchesPointer = false }).Fill(-reach).Named("Glow");

    public static Sprite CardSprite(CardColor color) => Art.Get("card-" + color.ToString().ToLowerInvariant());

    /// <summary>Pale light that turns behind goods.</summary>
    public static Image Beams(float size)
    {
        var beams = Ui.Box(new Beams("ray-pale") { CatchesPointer = false, DegreesPerSecond = SlowTurn }, size, size).Named("Beams");
        beams.Owner.With([Ui.Picture("soft-light", size * .7f)]);
        return beams;
    }

    /// <summary>The star of light behind a reward.</summary>
    public static Image Aura(float size = 400)
    {
        var aura = Ui.Picture("aura", size);
        aura.Owner.Add(new Turning { DegreesPerSecond = SlowTurn });
        return aura;
    }

    /// <summary>A word or a time on a small rounded label.</summary>
    public static ImageWithTextLabel Tag(string text, TagColor color = TagColor.Dark, float width = 200, float height = 56)
    {
        var tag = new ImageWithTextLabel();
        Ui.Box("Tag", width, height).With([
            tag,
            tag.image = new Image { Sprite = TagSprite(color), CatchesPointer = false, PixelsPerUnitMultiplier = 56 / height },
            tag.label = Ui.Text(text, height * .58f).FillWidth(height * .25f).Shift(0, 2),
        ]);
        return tag;
    }

    public static Sprite TagSprite(TagColor color) => Art.Get(color switch
    {
        TagColor.Green => "label-green",
        TagColor.Red => "label-red",
        TagColor.Dark => "label-dark",
    });

    /// <summary>A label with a clock over its left end. Let it run with <c>clock.label.CountDown(…)</c>.</summary>
    public static ImageWithTextLabel Clock(float width = 260, float height = 66)
    {
        var clock = Tag("", TagColor.Dark, width, height).Named("Clock");
        clock.label.FillWidth(height * .8f, height * .25f);
        clock.Owner.With([Ui.Picture("icon-clock", height * 1.15f).Left(-height * .35f)]);
        return clock;
    }
}

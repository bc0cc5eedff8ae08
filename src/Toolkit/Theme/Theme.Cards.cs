namespace Toolkit;

public static partial class Theme
{
    private const float SlowTurn = 12;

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
        _ => "label-dark",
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

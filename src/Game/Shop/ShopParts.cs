namespace LiveOps.UI;

/// <summary>The pieces that the shop's cards and the offers' popups share.</summary>
public static class ShopParts
{
    /// <summary>Of a card that takes a whole line of the shop's list.</summary>
    public const float LineWidth = 1032;

    public static SimpleTextButton BuyButton(float width, float height) => Theme.Button("", ButtonColor.Green, width, height).Named("Buy");

    /// <summary>A picture of goods that floats a little.</summary>
    public static Image Goods(string art, float width, float lag = 0)
    {
        var goods = Ui.Picture(art, width).Named("Goods");
        goods.Owner.Add(new Bobbing { Period = 2, Lag = lag });
        return goods;
    }

    /// <summary>The label on a rocking sticker. Fill it with <see cref="ShowBonus"/>.</summary>
    public static Label Sticker(float side, out SceneObject sticker)
    {
        // The bonus text names the size of its second line, so the sticker is laid out at one size and then scaled.
        const float laidOutSide = 260;
        var label = Ui.Text("", 76).Size(190, 170).Shift(0, 4);
        label.LineSpacing = .95f;
        var face = Ui.Box("Face", laidOutSide, laidOutSide).With([new Swaying { Degrees = 4 }, Ui.Picture("sticker", laidOutSide), label]);
        sticker = Ui.Box("Sticker", side, side).With([Ui.Box("Tilt", 1, 1).Angle(10).Scale(side / laidOutSide).With([face])]);
        return label;
    }

    /// <summary>Writes the percentage on a sticker, and hides the sticker when there is none.</summary>
    public static void ShowBonus(Label label, SceneObject sticker, int percent)
    {
        label.Localize(ShopTexts.Bonus, percent);
        sticker.SetActive(percent > 0);
    }

    /// <summary>Shows the common text or the shop's own that a row's name is the key of, or else the name itself.</summary>
    public static void ShowName(Label label, string name)
    {
        label.Text = name;
        if (LocalizationCommon.GetIndex(name) is >= 0 and var id) label.Localize(id);
        else label.Localize(new Phrase(nameof(ShopTexts), name));
    }

    /// <summary>Places the middle of a part at (x, y), counted from its card's upper left corner.</summary>
    public static T OnCard<T>(this T part, float x, float y) where T : IPlaced =>
        part.Left(x - part.Rect.Width / 2).Top(y - part.Rect.Height / 2);

    /// <summary>The paper at the foot of a card that takes a whole line, with the goods' name.</summary>
    public static SceneObject Foot(Label name, params ReadOnlySpan<UiPart> parts)
    {
        name.Align = TextAlign.Left;
        return Ui.Picture("card-foot", 1, 84).Named("Foot").FillWidth(19).Top(152).Owner.With([name.Height(76).Left(26)]).With(parts);
    }

    /// <summary>
    /// A ribbon over the upper edge of a card under a lost level: its buyer plays on with the help in this picture. It is no button.
    /// </summary>
    public static SceneObject PlayOnTag(Image help)
    {
        help.Size(116, 116).KeepAspect = true;
        var words = Ui.Text("", 46, TextStyle.Title).Size(240, 60).At(26, 11).Localize(LocalizationCommon.Play_On);
        words.MinSize = .6f;
        return Ui.Picture("ribbon-small", 440, 92).Named("Play on").Top(-60).Shift(104, 0).Owner.With([words, help.At(-146, 20)]);
    }


    /// <summary>The shop's wall. Wide windows show its shelves.</summary>
    public static SceneObject Ground() => Theme.PageGround(lanternsAt: 60).With([
        Ui.Picture("pantry-pots").At(-1100, -340),
        Ui.Picture("pantry-jars").At(1100, -270),
    ]);

    /// <summary>The striped roof over the shop, as wide as the window.</summary>
    public static Image Awning() =>
        Ui.Box(new Image("shop-awning") { Kind = ImageKind.Tiled }, 0, 260).Named("Awning").FillWidth().Top(-40);
}

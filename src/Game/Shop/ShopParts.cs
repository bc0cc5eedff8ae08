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

    /// <summary>Shows the common text that a shop row's name is the key of, or else the name itself.</summary>
    public static void ShowName(Label label, string name)
    {
        label.Text = name;
        label.Localize(LocalizationCommon.GetIndex(name));
    }

    /// <summary>For the upper edge of a card under a lost level: its buyer plays on with the help in this picture.</summary>
    public static SceneObject PlayOnTag(Image help)
    {
        help.KeepAspect = true;
        var tag = Theme.Tag("", TagColor.Green, 400, 62).Localize(LocalizationCommon.Play_On).Top(-30).Shift(80, 0);
        tag.label.FillWidth(90, 20);
        return tag.Owner.With([help.Left(-44).Shift(0, 4), Ui.Picture("icon-plus", 40).Left(50)]);
    }

    /// <summary>The shop's wall. Wide windows show its shelves.</summary>
    public static SceneObject Ground() => Theme.PageGround(lanternsAt: 60).With([
        Ui.Picture("pantry-pots").At(-1100, -340),
        Ui.Picture("pantry-jars").At(1100, -270),
    ]);

    public static Image Title() => Theme.Ribbon("", 640).Top(128).Localize(LocalizationCommon.Shop);

    /// <summary>The striped roof over the shop, as wide as the window.</summary>
    public static Image Awning() =>
        Ui.Box(new Image("shop-awning") { Kind = ImageKind.Tiled }, 0, 260).Named("Awning").FillWidth().Top(-40);
}

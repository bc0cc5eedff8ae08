namespace LiveOps.UI;

/// <summary>The look of an entry that takes half a line of the shop: a picture on the left, a name above a button on the right.</summary>
internal static class SmallShopCard
{
    public const float Height = 208;
    public const float ButtonWidth = 236, ButtonHeight = 88;
    private const float Width = 510;

    public static SceneObject Build(string name, CardColor color, string art, Label title, SimpleTextButton button) =>
        Ui.Box(name, Width, Height).With([
            Theme.Card(color, Width, Height, beamsAt: new(-135, 0)),
            ShopParts.Goods(art, 216).Left(20).Shift(0, 10),
            title.Size(ButtonWidth + 8, 72).Right(26).Top(14),
            button.Right(30).Bottom(40),
        ]);
}

namespace LiveOps.UI;

/// <summary>The look of an entry that takes half a line of the shop: a picture on the left, a name above a button on the right.</summary>
internal static class SmallShopCard
{
    public const float Height = 176;
    public const float ButtonWidth = 236, ButtonHeight = 82;
    private const float Width = 510;

    public static SceneObject Build(string name, CardColor color, string art, Label title, SimpleTextButton button) =>
        Ui.Box(name, Width, Height).With([
            Theme.Card(color, Width, Height, beamsAt: new(-133, 10)),
            ShopParts.Goods(art, 176).OnCard(122, 78),
            title.Size(ButtonWidth + 8, 56).OnCard(358, 48),
            button.OnCard(358, 108),
        ]);
}

namespace LiveOps.UI;

/// <summary>A pack of coins in the shop.</summary>
public sealed class ShopItemCurrency : ShopItemBase
{
    public const float Height = 260;
    private const float Width = 336;

    /// <summary>The rows of the shop's sheet that sell coins alone, from the smallest heap to the largest.</summary>
    private static readonly int[] s_packs = [1, 20, 2, 3, 4, 21];

    private Label m_txtCoinValue = null!;

    /// <param name="pile">The size of the heap in its picture, 1 to 6, which also says what it sells.</param>
    public static ShopItemCurrency Build(int pile)
    {
        var item = new ShopItemCurrency { m_Id = s_packs[pile - 1] };
        Ui.Box("Coins " + pile, Width, Height).With([
            item,
            Theme.Card(CardColor.Violet, Width, Height, beamsAt: new(0, 48)),
            ShopParts.Goods("pile-" + pile, 232, lag: pile * .25f).OnCard(168, 82),
            item.m_txtCoinValue = Ui.Text("", 54).Size(276, 70).OnCard(168, 156),
            item.BuildBuyButton(232, 80).OnCard(168, 220),
        ]);
        return item;
    }

    /// <summary>The heap in which the shop sells about so many coins: that of the largest pack that does not hold more.</summary>
    public static Sprite HeapOf(float coins) =>
        Art.Get("pile-" + Math.Max(1, s_packs.Count(id => DataConfigCollection.Instance.GetShopItem(id)?.rwValues[0] <= coins)));

    public override void Refresh()
    {
        base.Refresh();
        if (m_shopItemConfig?.GetRewards() is [var coins, ..]) m_txtCoinValue.Text = $"{coins.value}";
    }
}

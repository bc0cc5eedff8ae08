namespace LiveOps.UI;

/// <summary>A pack of coins in the shop.</summary>
public sealed class ShopItemCurrency : ShopItemBase
{
    public const float Height = 260;
    private const float Width = 336;

    private Label m_txtCoinValue = null!;

    /// <param name="id">Its row in the shop's sheet.</param>
    /// <param name="pile">The size of the heap in its picture, 1 to 6.</param>
    public static ShopItemCurrency Build(int id, int pile)
    {
        var item = new ShopItemCurrency { m_Id = id };
        Ui.Box("Coins " + pile, Width, Height).With([
            item,
            Theme.Card(CardColor.Violet, Width, Height, beamsAt: new(0, 48)),
            ShopParts.Goods("pile-" + pile, 232, lag: pile * .25f).OnCard(168, 82),
            item.m_txtCoinValue = Ui.Text("", 54).Size(276, 70).OnCard(168, 156),
            item.BuildBuyButton(232, 80).OnCard(168, 220),
        ]);
        return item;
    }

    public override void Refresh()
    {
        base.Refresh();
        if (m_shopItemConfig?.GetRewards() is [var coins, ..]) m_txtCoinValue.Text = $"{coins.value}";
    }
}

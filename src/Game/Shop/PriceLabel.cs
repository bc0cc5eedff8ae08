using Vantle.Service;

namespace LiveOps.UI;

/// <summary>Keeps the label on its object at a product's price: the sheet's until the store has supplied its own.</summary>
public sealed class PriceLabel : Component
{
    private const float SecondsBetweenChecks = .5f;

    private ShopItemConfig? _item;
    private double _nextCheck = double.PositiveInfinity;

    /// <summary>The store's price text, or the sheet's price in dollars while there is none.</summary>
    public static string TextOf(ShopItemConfig item) => GetLocalizedPrice(item.PackId) ?? $"${item.price}";

    /// <summary>The store's price text; null while the store does not know the product.</summary>
    public static string? GetLocalizedPrice(string packId) =>
        IAPManager.Instance.GetProductLocalizedPrice(packId) is { Length: > 0 } text ? text : null;

    /// <summary>Makes the word on a button a price.</summary>
    public static PriceLabel On(SimpleTextButton button) => button.Label!.Owner.GetOrAdd<PriceLabel>();

    public void Show(ShopItemConfig item)
    {
        _item = item;
        _nextCheck = 0;
        Get<Label>()!.Text = TextOf(item);
    }

    protected override void OnFrame()
    {
        if (_item == null || Time.UnscaledNow < _nextCheck) return;
        _nextCheck = Time.UnscaledNow + SecondsBetweenChecks;
        if (IAPManager.Instance.GetProduct(_item.PackId) is not { PriceText.Length: > 0 }) return;
        Get<Label>()!.Text = TextOf(_item);
        _nextCheck = double.PositiveInfinity;
    }
}

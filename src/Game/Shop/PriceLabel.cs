using System.Text.RegularExpressions;
using Vantle.Service;

namespace LiveOps.UI;

/// <summary>Keeps the label on its object at a product's price: the sheet's until the store has supplied its own.</summary>
public sealed partial class PriceLabel : Component
{
    private const float SecondsBetweenChecks = .5f;

    private ShopItemConfig? _item;
    private double _nextCheck = double.PositiveInfinity;

    /// <summary>The store's price text, or the sheet's price in dollars while there is none.</summary>
    public static string TextOf(ShopItemConfig item) => GetLocalizedPrice(item.PackId) ?? $"${item.price}";

    /// <summary>The store's price text; null while the store does not know the product.</summary>
    public static string? GetLocalizedPrice(string packId) =>
        IAPManager.Instance.GetProductLocalizedPrice(packId) is { Length: > 0 } text ? text : null;

    /// <summary>
    /// What a price text was before a discount, written in the same way: "19,99 €" for "14,99 €". Empty when it has no number in our digits.
    /// </summary>
    public static string BeforeDiscount(string price, int percent)
    {
        var number = Number().Match(price);
        if (!number.Success) return "";
        var digits = string.Concat(number.Value.Where(char.IsAsciiDigit));
        var before = $"{decimal.Parse(digits) * 100 / (100 - percent):0}".PadLeft(digits.Length, '0');

        // The new digits take the places of the old ones from the right, so points and commas stay where they are.
        var written = number.Value.ToCharArray();
        var left = before.Length;
        for (var i = written.Length - 1; i >= 0; i--)
            if (char.IsAsciiDigit(written[i])) written[i] = before[--left];
        return $"{price[..number.Index]}{before[..left]}{new string(written)}{price[(number.Index + number.Length)..]}";
    }

    /// <summary>The first number, with the signs between its digits.</summary>
    [GeneratedRegex("[0-9]([^0-9]?[0-9])*")]
    private static partial Regex Number();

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

using System.Globalization;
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

    /// <summary>What a price text was before a discount, written in the same way: "19,99 €" for "14,99 €".</summary>
    public static string BeforeDiscount(string price, int percent)
    {
        var number = Number().Match(price);
        if (!number.Success) return ""; // the store writes other digits than ours
        var whole = string.Concat(number.Groups["whole"].Value.Where(char.IsAsciiDigit));
        var amount = decimal.Parse($"{whole}.{number.Groups["cents"]}0", CultureInfo.InvariantCulture) * 100 / (100 - percent);

        var comma = number.Groups["comma"].Value;
        var point = number.Groups["point"].Value;
        var form = new NumberFormatInfo
        {
            NumberGroupSeparator = comma != "" ? comma : point == "," ? "." : ",",
            NumberDecimalSeparator = point != "" ? point : ".",
        };
        return price.Replace(number.Value, amount.ToString(point != "" ? "#,0.##" : "#,0", form));
    }

    /// <summary>Three digits behind a sign are thousands, and fewer are cents.</summary>
    [GeneratedRegex(@"(?<whole>[0-9]+((?<comma>[^0-9])[0-9]{3})*)((?<point>[^0-9])(?<cents>[0-9]{1,2}))?", RegexOptions.ExplicitCapture)]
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

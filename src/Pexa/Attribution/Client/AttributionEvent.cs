using Newtonsoft.Json.Linq;

namespace Pexa.Adjust;

/// <summary>An event for the attribution service. It is no record, so that printing it cannot reveal the purchase token.</summary>
public sealed class AttributionEvent(string eventToken)
{
    /// <summary>What remains of a price after the store's share and taxes.</summary>
    private const float RevenueFactor = .65f;

    public string EventToken => eventToken;
    /// <summary>Null for an event that earned nothing.</summary>
    public double? Revenue { get; init; }
    public string Currency { get; init; } = "";
    public string ProductId { get; init; } = "";
    /// <summary>The store's proof of payment. It must never be logged.</summary>
    public string PurchaseToken { get; init; } = "";
    public IReadOnlyList<(string Name, string Value)> CallbackParameters { get; init; } = [];

    /// <summary>The revenue of a bought product. A receipt that holds no purchase token leaves the token empty.</summary>
    public static AttributionEvent ForPurchase(string eventToken, StoreProduct product) => new(eventToken)
    {
        Revenue = (double)product.Price * RevenueFactor,
        Currency = product.Currency,
        ProductId = product.Id,
        PurchaseToken = Member(Member(Member(product.Receipt, "Payload"), "json"), "purchaseToken"),
        CallbackParameters = [("tax_included", "TRUE"), ("tax_amount", "0.65")],
    };

    private static string Member(string? json, string name) =>
        GeneralJson.TryRead<JToken>(json, out var tree) && tree is JObject members ? members[name]?.ToString() ?? "" : "";
}

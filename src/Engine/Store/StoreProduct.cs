namespace Engine;

/// <summary>Something that the store sells.</summary>
/// <param name="Id">The store's name for it.</param>
/// <param name="Title">What players read.</param>
/// <param name="Price">In the player's currency.</param>
/// <param name="Currency">The currency's ISO code.</param>
/// <param name="PriceText">Price and currency as the player writes them; empty while the store has not supplied them.</param>
public sealed record StoreProduct(string Id, string Title, decimal Price, string Currency, string PriceText)
{
    /// <summary>Null until the product is bought.</summary>
    public string? TransactionId { get; init; }

    /// <summary>The store's proof of payment, a JSON text; null until the product is bought. It must never be logged.</summary>
    public string? Receipt { get; init; }

    /// <summary>Only the id, so that a product in a log line does not bring its receipt along.</summary>
    public override string ToString() => Id;
}

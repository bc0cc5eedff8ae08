namespace Engine;

/// <summary>A paid transaction, as the store reports it.</summary>
public sealed record StorePurchase(StoreProduct Product)
{
    public string ProductId => Product.Id;
    public string TransactionId => Product.TransactionId ?? "";
}

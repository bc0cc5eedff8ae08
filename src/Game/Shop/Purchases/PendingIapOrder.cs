namespace LiveOps.Data;

/// <summary>A purchase in progress. It is saved before the store is asked, so that nothing paid for gets lost.</summary>
public sealed class PendingIapOrder
{
    public string productId = "";
    /// <summary>Empty until the store has reported the purchase.</summary>
    public string transactionId = "";
    public IapGrantKind kind;
    public int shopItemId;
    /// <summary>The offer, or the battle pass levels that come with it.</summary>
    public int param;
    public string placement = "", group_placement = "";
    /// <summary>A local time.</summary>
    public int startedAt;
    public int attempts;

    internal bool IsPaid => transactionId.Length > 0;

    /// <summary>An order for a row of the shop's sheet.</summary>
    public static PendingIapOrder For(ShopItemConfig item, IapGrantKind kind, string placement, int param = 0) => new()
    {
        productId = item.PackId,
        kind = kind,
        shopItemId = item.id,
        param = param,
        placement = placement,
    };
}

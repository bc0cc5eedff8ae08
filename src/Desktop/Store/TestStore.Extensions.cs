using Engine;

namespace Desktop.Store;

// Deferred payments and restoring. The test store has no subscriptions.
public sealed partial class TestStore : IStoreExtensions
{
    /// <summary>Product ids by transaction id. After a restart every deferred payment counts as made.</summary>
    private readonly Dictionary<string, string> _deferred = [];
    private Action<StoreProduct>? _onDeferred;

    public void SetDeferredPurchaseListener(Action<StoreProduct> listener) => _onDeferred = listener;

    public bool IsPurchasedProductDeferred(StoreProduct product) =>
        product.TransactionId == null ? _deferred.ContainsValue(product.Id) : _deferred.ContainsKey(product.TransactionId);

    public void RestoreTransactions(Action<bool, string?> callback)
    {
        DeliverUnconfirmed();
        callback(true, null);
    }

    public bool IsSubscribed(StoreProduct product) => false;

    public string? GetIntroductoryPrice(string productId) => null;

    public void RefreshAppReceipt(Action<string> onSuccess, Action<string> onFailure) => onFailure("The test store has no app receipt");

    private async Task DeferAsync(string transactionId, string productId)
    {
        _deferred[transactionId] = productId;
        _onDeferred?.Invoke(Describe(productId) with { TransactionId = transactionId });
        await Frames.UnscaledSeconds(SecondsOfDeferral);
        _deferred.Remove(transactionId);
        Deliver(transactionId, productId);
    }
}

namespace Engine;

/// <summary>Store operations beyond buying: deferred payments, restoring, subscriptions and the app's receipt.</summary>
public interface IStoreExtensions
{
    /// <summary>The listener hears of purchases whose payment comes later, for example after a parent has agreed.</summary>
    void SetDeferredPurchaseListener(Action<StoreProduct> listener);

    bool IsPurchasedProductDeferred(StoreProduct product);

    /// <summary>Delivers all unfinished purchases again, then calls back with success and an error text.</summary>
    void RestoreTransactions(Action<bool, string?> callback);

    bool IsSubscribed(StoreProduct product);

    /// <summary>Null when the product has no introductory price.</summary>
    string? GetIntroductoryPrice(string productId);

    void RefreshAppReceipt(Action<string> onSuccess, Action<string> onFailure);
}

namespace Engine;

/// <summary>The game's side of the store connection. All calls come on the main thread.</summary>
public interface IStoreListener
{
    void OnInitialized(IStoreService controller, IStoreExtensions? extensions);
    void OnInitializeFailed(InitializationFailureReason error);
    void OnInitializeFailed(InitializationFailureReason error, string? message);

    /// <summary>Takes a paid purchase and tells whether the store may finish it.</summary>
    PurchaseProcessingResult ProcessPurchase(StorePurchase purchaseEvent);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason failureReason);
    void OnPurchaseFailed(StoreProduct product, PurchaseFailureDescription failureDescription);
}

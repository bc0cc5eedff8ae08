namespace Engine;

/// <summary>The app store. It delivers a paid purchase again at every start until the game has confirmed it.</summary>
public interface IStoreService
{
    /// <summary>True while the store's own dialog is in front of the game and waits for the player.</summary>
    bool IsAskingPlayer { get; }

    /// <summary>Operations that not every store has; null when this one has none.</summary>
    IStoreExtensions? Extensions { get; }

    /// <summary>Starts the services that the store needs. It may throw; the store can be started all the same.</summary>
    Task InitializeCoreAsync(string environment);

    /// <summary>Connects. The listener hears of success or failure, and after a success of all unconfirmed purchases.</summary>
    void Initialize(IStoreListener listener, IReadOnlyDictionary<string, ProductType> products);

    /// <summary>Null for a product that is not registered or that the store does not sell.</summary>
    StoreProduct? Find(string productId);

    /// <summary>Asks the player to pay. The outcome goes to the listener.</summary>
    void InitiatePurchase(string productId);

    /// <summary>Finishes a purchase that the listener had answered with <see cref="PurchaseProcessingResult.Pending"/>.</summary>
    void ConfirmPendingPurchase(string transactionId);

    /// <summary>Registers one more product. The failure callback gets the reason and details, which may be empty.</summary>
    void FetchAdditionalProduct(string productId, ProductType type, Action onSuccess, Action<string, string> onFailure);
}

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

/// <summary>A paid transaction, as the store reports it.</summary>
public sealed record StorePurchase(StoreProduct Product)
{
    public string ProductId => Product.Id;
    public string TransactionId => Product.TransactionId ?? "";
}

/// <summary>Whether a product is used up, owned for good or paid for by the period.</summary>
public enum ProductType { Consumable, NonConsumable, Subscription }

/// <summary>Why the store cannot be used in this run.</summary>
public enum InitializationFailureReason { PurchasingUnavailable, NoProductsAvailable, AppNotKnown }

/// <summary>A failed purchase with the store's own explanation.</summary>
public sealed record PurchaseFailureDescription(PurchaseFailureReason Reason, string Message);

/// <summary>Why nothing was bought.</summary>
public enum PurchaseFailureReason { PurchasingUnavailable, ProductUnavailable, UserCancelled, PaymentDeclined, Unknown }

/// <summary>The game's answer to a purchase: the store may finish it, or has to keep it and deliver it again.</summary>
public enum PurchaseProcessingResult { Complete, Pending }

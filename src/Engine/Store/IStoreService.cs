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

namespace Vantle.Service;

/// <summary>The app store. A purchase is delivered again at every start until somebody has confirmed it.</summary>
public interface IStoreService
{
    /// <summary>Ends with whether the store works here. Purchases that nobody has confirmed yet come before that.</summary>
    /// <param name="productIds">What the game sells.</param>
    /// <param name="delivered">Takes every paid purchase; true confirms it.</param>
    Task<bool> StartAsync(IReadOnlyCollection<string> productIds, Func<StorePurchase, bool> delivered);
    /// <summary>None for a product that the store does not sell.</summary>
    StoreProduct? Find(string productId);
    /// <summary>Asks the player to pay. Ends after the delivery, with the reason when nothing was bought.</summary>
    Task<string?> BuyAsync(string productId);
    /// <summary>For purchases that could not be confirmed at once.</summary>
    void Confirm(string transactionId);
}

/// <param name="Id">The store's name for it.</param>
/// <param name="Title">What players read.</param>
/// <param name="Price">In the player's currency.</param>
/// <param name="Currency">Its ISO code.</param>
/// <param name="PriceText">Both, as the player writes them.</param>
public sealed record StoreProduct(string Id, string Title, decimal Price, string Currency, string PriceText);

public sealed record StorePurchase(string ProductId, string TransactionId);

using System.Globalization;
using Engine;
using LiveOps.Config;
using Pexa;
using Vantle.Service;

namespace Desktop.Store;

/// <summary>
/// Stands in for the app store: it sells the rows of the shop's sheet for no money. What was bought but not confirmed is
/// kept, and delivered again at the next start.
/// </summary>
public sealed class TestStore : IStoreService
{
    private readonly PexaPrefs<StorePurchase[]> _unconfirmed = new("TestStore.Unconfirmed", []);
    private Func<StorePurchase, bool> _delivered = static _ => false;

    /// <summary>Whether the player wants to pay.</summary>
    public Func<StoreProduct, Task<bool>> Ask { get; set; } = TestStoreCard.Ask;

    public async Task<bool> StartAsync(IReadOnlyCollection<string> productIds, Func<StorePurchase, bool> delivered)
    {
        await Frames.Next();
        _delivered = delivered;
        foreach (var purchase in _unconfirmed.Value) Deliver(purchase);
        return true;
    }

    public StoreProduct? Find(string productId) =>
        productId.Length > 0 && DataConfigCollection.Instance.shopItems.Find(i => i.PackId == productId) is { } item
            ? new(productId, item.name, (decimal)item.price, "USD", item.price.ToString("$0.00", CultureInfo.InvariantCulture))
            : null;

    public async Task<string?> BuyAsync(string productId)
    {
        await Frames.Next();
        if (Find(productId) is not { } product) return "ProductUnavailable";
        if (!await Ask(product)) return "UserCancelled";
        var purchase = new StorePurchase(productId, Guid.NewGuid().ToString("N"));
        Keep([.. _unconfirmed.Value, purchase]);
        Deliver(purchase);
        return null;
    }

    public void Confirm(string transactionId) => Keep([.. _unconfirmed.Value.Where(p => p.TransactionId != transactionId)]);

    private void Deliver(StorePurchase purchase)
    {
        if (_delivered(purchase)) Confirm(purchase.TransactionId);
    }

    /// <summary>On the disk at once: a real store would not forget either.</summary>
    private void Keep(StorePurchase[] unconfirmed)
    {
        _unconfirmed.Value = unconfirmed;
        Preferences.Save();
    }
}

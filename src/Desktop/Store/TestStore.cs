using System.Globalization;
using Engine;
using LiveOps;
using LiveOps.Config;

namespace Desktop.Store;

/// <summary>
/// Stands in for the app store and sells the rows of the shop's sheet for no money. Like a real store it takes a moment to connect,
/// supplies its prices late and delivers unconfirmed purchases again at the next start.
/// </summary>
public sealed class TestStore : IStoreService, IStoreExtensions
{
    public const float SecondsToConnect = .3f;
    public const float SecondsUntilPrices = 3;
    public const float SecondsOfDeferral = 30;

    private readonly HashSet<string> _registered = [];
    private readonly TestStoreFile _file = new();
    private IStoreListener? _listener;
    private bool _hasPrices;

    /// <summary>Product ids by transaction id. After a restart every deferred payment counts as made.</summary>
    private readonly Dictionary<string, string> _deferred = [];
    private Action<StoreProduct>? _onDeferred;

    public TestStoreAnswer Answer { get; set; }

    /// <summary>How prices are written, as a number format.</summary>
    public string PriceFormat { get; set; } = "$0.00";

    public bool IsAskingPlayer { get; private set; }
    public IStoreExtensions Extensions => this;

    public Task InitializeCoreAsync(string environment) => Frames.Next();

    public void Initialize(IStoreListener listener, IReadOnlyDictionary<string, ProductType> products)
    {
        _registered.UnionWith(products.Keys);
        ConnectAsync(listener).Forget(nameof(TestStore));
    }

    public StoreProduct? Find(string productId)
    {
        if (!_registered.Contains(productId) || FindRow(productId) is not { } row) return null;
        var priceText = _hasPrices ? FormatPrice((decimal)row.price) : "";
        return new(productId, TitleOf(row), (decimal)row.price, "USD", priceText);
    }

    public void InitiatePurchase(string productId) => SellAsync(productId).Forget(nameof(TestStore));

    public void ConfirmPendingPurchase(string transactionId) => _file.Remove(transactionId);

    public void FetchAdditionalProduct(string productId, ProductType type, Action onSuccess, Action<string, string> onFailure)
    {
        _registered.Add(productId);
        if (FindRow(productId) != null) onSuccess();
        else onFailure(nameof(InitializationFailureReason.NoProductsAvailable), productId);
    }

    private async Task ConnectAsync(IStoreListener listener)
    {
        await Frames.UnscaledSeconds(SecondsToConnect);
        _listener = listener;
        listener.OnInitialized(this, this);
        DeliverUnconfirmed();
        await Frames.UnscaledSeconds(SecondsUntilPrices);
        _hasPrices = true;
    }

    private async Task SellAsync(string productId)
    {
        await Frames.Next();
        if (Find(productId) is not { } product)
        {
            _listener?.OnPurchaseFailed(Describe(productId), PurchaseFailureReason.ProductUnavailable);
            return;
        }

        switch (Answer == TestStoreAnswer.Ask ? await AskAsync(product) : Answer)
        {
            case TestStoreAnswer.Cancel:
                _listener?.OnPurchaseFailed(product, PurchaseFailureReason.UserCancelled);
                break;
            case TestStoreAnswer.Fail:
                Decline(product, "The test store is set to fail");
                break;
            case TestStoreAnswer.Pay:
                if (Charge(product) is { } paid) Deliver(paid, productId);
                break;
            case TestStoreAnswer.Defer:
                if (Charge(product) is { } deferred) await DeferAsync(deferred, productId);
                break;
        }
    }

    /// <summary>Shows the card, after any that is open.</summary>
    private async Task<TestStoreAnswer> AskAsync(StoreProduct product)
    {
        while (IsAskingPlayer) await Frames.Next();
        IsAskingPlayer = true;
        var agreed = await TestStoreCard.Ask(product with { PriceText = FormatPrice(product.Price) });
        IsAskingPlayer = false;
        return agreed ? TestStoreAnswer.Pay : TestStoreAnswer.Cancel;
    }

    /// <summary>Records a payment and returns its transaction id; null when the purchase had to be declined.</summary>
    private string? Charge(StoreProduct product)
    {
        var transactionId = Guid.NewGuid().ToString("N");
        if (_file.TryAdd(transactionId, product.Id)) return transactionId;
        Decline(product, "The payment cannot be recorded");
        return null;
    }

    private void Decline(StoreProduct product, string message) =>
        _listener?.OnPurchaseFailed(product, new PurchaseFailureDescription(PurchaseFailureReason.PaymentDeclined, message));

    private void DeliverUnconfirmed()
    {
        foreach (var (transactionId, productId) in _file.Unconfirmed.ToArray()) Deliver(transactionId, productId);
    }

    private void Deliver(string transactionId, string productId)
    {
        var product = Describe(productId) with { TransactionId = transactionId, Receipt = WriteReceipt(transactionId) };
        if (_listener?.ProcessPurchase(new(product)) == PurchaseProcessingResult.Complete) ConfirmPendingPurchase(transactionId);
    }

    /// <summary>Also a product that is no longer sold can have an unconfirmed payment.</summary>
    private StoreProduct Describe(string productId) => Find(productId) ?? new(productId, productId, 0, "USD", "");

    private string FormatPrice(decimal price) => price.ToString(PriceFormat, CultureInfo.InvariantCulture);

    /// <summary>The product's name in the player's language. Packs of coins have none, and are called by their amount.</summary>
    private static string TitleOf(ShopItemConfig row) => row switch
    {
        _ when LocalizationCommon.Get(row.name) is { Length: > 0 } name => name,
        { name: "Market Pass" } => LocalizationLiveOps.Get(LocalizationLiveOps.battle_pass),
        { name: "Ultimate Pass" } => BattlePassTexts.UltimatePass.Get(),
        { rwTypes: [IDs.RwType.r_Currency], rwValues: [var coins] } => TestStoreTexts.Coins.Get($"{coins}"),
        _ => new Phrase(nameof(ShopTexts), row.name).Get(),
    };

    private static ShopItemConfig? FindRow(string productId) =>
        DataConfigCollection.Instance.shopItems.Find(row => row.PackId == productId);

    /// <summary>A receipt holds JSON texts inside JSON texts, with the purchase token in the innermost.</summary>
    private static string WriteReceipt(string transactionId)
    {
        var json = GeneralJson.Write(new { purchaseToken = "token-" + Guid.NewGuid().ToString("N") });
        var payload = GeneralJson.Write(new { json });
        return GeneralJson.Write(new { Store = "TestStore", TransactionID = transactionId, Payload = payload });
    }

    // Deferred payments and restoring. The test store has no subscriptions.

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

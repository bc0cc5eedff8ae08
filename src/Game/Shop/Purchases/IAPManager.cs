using Analytics;
using Pexa;

namespace Vantle.Service;

/// <summary>
/// The game's only gateway to the app store: it registers the products, starts purchases and hands every paid transaction to the
/// purchase handler. Screens do not buy here; they call the purchase ledger.
/// </summary>
public sealed partial class IAPManager : OnlyOne<IAPManager>, IStoreListener, IIapService
{
    private const string K_ENVIRONMENT = "production";
    private const string MSG_STORE_NOT_READY = "The store is not ready yet. Please try again in a moment.";
    private const float SecondsUntilUnanswered = 20;
    private const float SecondsOfLayerAfterSuccess = .5f;

    private static readonly PerRun<Action<string?, StorePurchase>?> s_onIAPSucceed = new();
    private static readonly PerRun<Action<StoreProduct, string>?> s_onIAPFailed = new();

    private readonly SerializableDictionary<string, ProductType> m_products = [];
    private readonly Dictionary<Action<StorePurchase>, Action<string?, StorePurchase>> m_wrappedPurchaseSuccessActions = [];
    private Action<bool>? m_onInitialized;
    private IStoreService? m_storeController;
    private IStoreExtensions? m_storeExtensions;
    private bool m_initialized;

    private readonly RPlayerPrefDict<string, string> m_cacheLocalizedPrices = new(nameof(m_cacheLocalizedPrices));

    /// <summary>True from a purchase or restore request until its outcome arrives, or the store has been silent for too long.</summary>
    public bool processing;

    private Action<StoreProduct>? m_onPurchaseDeferred;
    private Action<StoreProduct>? m_onPurchaseFailed;
    private Action<StoreProduct>? m_onPurchaseSucceed;
    private string? m_placement;
    private string? m_lastDeferredNotified;
    private float m_secondsWaited;

    /// <summary>Raised with the placement when a delivery of the store is granted, not when a later start grants a saved order.</summary>
    public static event Action<string?, StorePurchase>? OnIAPSucceed
    {
        add => s_onIAPSucceed.Value += value;
        remove => s_onIAPSucceed.Value -= value;
    }

    /// <summary>Raised with the name of the reason for every failed purchase.</summary>
    public static event Action<StoreProduct, string>? OnIAPFailed
    {
        add => s_onIAPFailed.Value += value;
        remove => s_onIAPFailed.Value -= value;
    }

    /// <summary>Created on first use; it outlives all scenes.</summary>
    public static IAPManager Instance => Current ?? Create();

    private static IAPManager Create()
    {
        var manager = new IAPManager();
        Scenes.Kept.Add(new SceneObject(nameof(IAPManager)) { manager });
        return manager;
    }

    /// <summary>Connects to the store in the background. A second call does nothing.</summary>
    /// <param name="products">What the game sells, by product id.</param>
    /// <param name="callback">Hears whether the store can be used.</param>
    public void Init(IReadOnlyDictionary<string, ProductType> products, Action<bool>? callback)
    {
        if (m_initialized) return;
        m_initialized = true;
        ServiceLocator.Global.Register<IIapService>(this);
        m_onInitialized = callback;
        foreach (var (id, type) in products) m_products.TryAdd(id, type);
        if (GameServices.Store is { } store) ConnectAsync(store).Forget(nameof(IAPManager));
        else OnInitializeFailed(InitializationFailureReason.PurchasingUnavailable);
    }

    private async Task ConnectAsync(IStoreService store)
    {
        try
        {
            await store.InitializeCoreAsync(K_ENVIRONMENT);
            Log.Info("[IAP] The store's services are running");
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Debug.LogError(error);
        }
        store.Extensions?.SetDeferredPurchaseListener(OnDeferredPurchase);
        store.Initialize(this, m_products);
    }

    public void OnInitialized(IStoreService controller, IStoreExtensions? extensions)
    {
        m_storeController = controller;
        m_storeExtensions = extensions;
        m_onInitialized?.Invoke(true);
    }

    public void OnInitializeFailed(InitializationFailureReason error) => OnInitializeFailed(error, null);

    public void OnInitializeFailed(InitializationFailureReason error, string? message)
    {
        m_onInitialized?.Invoke(false);
        Debug.Log($"Purchasing failed to initialize. Reason: {error}.{Details(message)}");
    }

    /// <summary>Does nothing: the SDK does not start purchases.</summary>
    public void PurchaseIap(string productId) { }

    public void RegisterOnPurchaseSuccess(Action<StorePurchase> onPurchaseSuccess)
    {
        UnRegisterOnPurchaseSuccess(onPurchaseSuccess);
        Action<string?, StorePurchase> wrapper = (_, purchase) => onPurchaseSuccess(purchase);
        m_wrappedPurchaseSuccessActions[onPurchaseSuccess] = wrapper;
        OnIAPSucceed += wrapper;
    }

    public void UnRegisterOnPurchaseSuccess(Action<StorePurchase> onPurchaseSuccess)
    {
        if (m_wrappedPurchaseSuccessActions.Remove(onPurchaseSuccess, out var wrapper)) OnIAPSucceed -= wrapper;
    }

    private static string Details(string? message) => string.IsNullOrEmpty(message) ? "" : " More details: " + message;

    // Products and their prices.

    /// <summary>Null before the store has initialised, and for an id that it does not know.</summary>
    public StoreProduct? GetProduct(string productId) => m_storeController?.Find(productId);

    /// <summary>The store's price text. Until the store supplies one, the text of an earlier run; null when there is none.</summary>
    public string? GetProductLocalizedPrice(string productId)
    {
        var product = GetProduct(productId);
        if (m_storeController != null && product == null) return null;

        var cached = m_cacheLocalizedPrices.Contain(productId) ? m_cacheLocalizedPrices[productId] : null;
        if (product is not { PriceText.Length: > 0 }) return cached;
        if (product.PriceText != cached) m_cacheLocalizedPrices[productId] = product.PriceText;
        return product.PriceText;
    }

    /// <summary>The price as a number, or 0 when the store has given none.</summary>
    /// <param name="productId">The product.</param>
    /// <param name="firstSymbol">The first letter of the price text, or a blank for a digit. A currency sign may be longer.</param>
    /// <param name="lastSymbol">The last one.</param>
    public decimal GetProductLocalizedPrice(string productId, out char firstSymbol, out char lastSymbol)
    {
        firstSymbol = ' ';
        lastSymbol = ' ';
        if (GetProductLocalizedPrice(productId) is not { Length: > 0 } text) return 0;
        if (!char.IsDigit(text[0])) firstSymbol = text[0];
        if (!char.IsDigit(text[^1])) lastSymbol = text[^1];
        return GetProduct(productId)?.Price ?? 0;
    }

    public bool IsPurchasedProductDeferred(string productId) => GetProduct(productId) is { } product && IsDeferred(product);

    public bool IsSubscribedTo(StoreProduct? product) => product?.Receipt != null && m_storeExtensions?.IsSubscribed(product) == true;

    public bool IsSubscribedTo(string productId) => IsSubscribedTo(GetProduct(productId));

    /// <summary>Null when the store has no introductory price for the product.</summary>
    public string? GetIntroductoryPriceForProduct(string productId)
    {
        if (m_storeExtensions == null) return null;
        var entry = m_storeExtensions.GetIntroductoryPrice(productId);
        Debug.Log("Introductory Price Information for " + productId + ": " + entry);
        return entry;
    }

    public void FetchAdditionalProducts(string productId, ProductType productType)
    {
        Debug.Log("Fetching additional products in progress");
        if (m_storeController == null) OnFailure(nameof(InitializationFailureReason.PurchasingUnavailable), "");
        else m_storeController.FetchAdditionalProduct(productId, productType, OnSuccess, OnFailure);

        static void OnSuccess() => Debug.Log("Successfully fetched additional products");

        static void OnFailure(string reason, string message) =>
            Debug.LogError("Fetching additional products failed: " + reason + "." + Details(message));
    }

    public void RefreshAppReceipt(Action<string> onSuccess, Action<string> onFailure) =>
        m_storeExtensions?.RefreshAppReceipt(onSuccess, onFailure);

    private bool IsDeferred(StoreProduct product) => m_storeExtensions?.IsPurchasedProductDeferred(product) == true;

    // Starting a purchase, and all its endings but the delivery.

    /// <summary>Asks the store to sell a product. While the store is not ready it only shows a toast and calls no callback.</summary>
    public void Purchase(
        string productId,
        Action<StoreProduct>? onSucceed,
        Action<StoreProduct>? onFailed,
        Action<StoreProduct>? onDeferred,
        string? placement)
    {
        if (m_storeController == null)
        {
            Debug.LogError("[IAP] Store is not ready, ignore Purchase(" + productId + ")");
            PurchaseNotices.CrashLine("[IAP] purchase ignored, store not ready: " + productId);
            PurchaseNotices.Toast(ShopTexts.StoreNotReady);
            return;
        }

        BeginWaiting();
        m_placement = placement;
        m_onPurchaseSucceed = product =>
        {
            onSucceed?.Invoke(product);
            PurchaseNotices.HideLayer(SecondsOfLayerAfterSuccess);
        };
        m_onPurchaseFailed = product =>
        {
            onFailed?.Invoke(product);
            PurchaseNotices.HideLayer();
        };
        m_onPurchaseDeferred = onDeferred;

        PurchaseNotices.ShowLayer();
        m_storeController.InitiatePurchase(productId);
        RFirebaseCrashlytics.SetCustomKey("buy_iap", productId);
    }

    /// <summary>Asks the store to deliver all unfinished purchases again. The callback gets success and an error text.</summary>
    public void Restore(Action<bool, string?> callback)
    {
        if (m_storeExtensions == null)
        {
            callback(false, MSG_STORE_NOT_READY);
            return;
        }

        BeginWaiting();
        m_storeExtensions.RestoreTransactions((success, error) =>
        {
            processing = false;
            callback(success, error);
        });
    }

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason failureReason)
    {
        Fail(product, failureReason);
        Debug.Log($"Purchase failed - Product: '{product.Id}', PurchaseFailureReason: {failureReason}");
    }

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailureDescription failureDescription)
    {
        Fail(product, failureDescription.Reason);
        Debug.Log($"Purchase failed - Product: '{product.Id}', Purchase failure reason: {failureDescription.Reason},"
            + $" Purchase failure details: {failureDescription.Message}");
    }

    /// <summary>Reports a failed purchase to analytics.</summary>
    public static void TrackIAPFailed(StoreProduct? product) => Tracker.LogEvent(new Feature_IAP_TRACK
    {
        action_type = Feature_IAP_TRACK.ACTION_TYPE._action,
        action_name = Feature_IAP_TRACK.ACTION_NAME._purchase_error,
        product_id = product?.Id,
    });

    /// <summary>Stops waiting for a silent store. Order and callbacks stay, so a late answer is still granted and shown.</summary>
    protected override void OnFrame()
    {
        if (!processing || m_storeController?.IsAskingPlayer == true) return;
        m_secondsWaited += Time.UnscaledDelta;
        if (m_secondsWaited < SecondsUntilUnanswered) return;

        processing = false;
        PurchaseNotices.CrashLine("[IAP] no answer from the store");
        PurchaseNotices.HideLayer();
        PurchaseNotices.Toast(ShopTexts.PurchaseUnanswered);
    }

    private void BeginWaiting()
    {
        processing = true;
        m_secondsWaited = 0;
    }

    private void Fail(StoreProduct product, PurchaseFailureReason reason)
    {
        CallSafely(m_onPurchaseFailed, product);
        foreach (var listener in Delegate.EnumerateInvocationList(s_onIAPFailed.Value))
            Guard.Run(() => listener(product, reason.ToString()));
        processing = false;
        PurchaseNotices.HideLayer();
    }

    private void OnDeferredPurchase(StoreProduct product)
    {
        Debug.Log("Purchase of " + product.Id + " is deferred");
        PurchaseNotices.CrashLine("[IAP] deferred " + product.Id);
        EndAsDeferred(product);
        CallSafely(m_onPurchaseDeferred, product);
    }

    private void EndAsDeferred(StoreProduct product)
    {
        processing = false;
        m_placement = null;
        PurchaseNotices.HideLayer();

        var key = product.TransactionId ?? product.Id;
        if (key.Length > 0 && key == m_lastDeferredNotified) return;
        m_lastDeferredNotified = key;
        PurchaseNotices.Toast(LocalizationCommon.Get(LocalizationCommon.msg_purchase_pending));
    }

    private static void CallSafely(Action<StoreProduct>? callback, StoreProduct product)
    {
        try
        {
            callback?.Invoke(product);
        }
        catch (Exception error)
        {
            Log.Exception(error, nameof(IAPManager));
            PurchaseNotices.HideLayer();
        }
    }
}

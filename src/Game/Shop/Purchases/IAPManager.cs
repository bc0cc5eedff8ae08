using Pexa;

namespace Vantle.Service;

/// <summary>
/// The game's only gateway to the app store: it registers the products, starts purchases and hands every paid transaction to the
/// purchase handler. Screens do not buy here; they call the purchase ledger.
/// </summary>
public sealed partial class IAPManager : OnlyOne<IAPManager>, IStoreListener, IIapService
{
    private const string K_ENVIRONMENT = "production";

    private static readonly PerRun<Action<string?, StorePurchase>?> s_onIAPSucceed = new();
    private static readonly PerRun<Action<StoreProduct, string>?> s_onIAPFailed = new();

    private readonly SerializableDictionary<string, ProductType> m_products = [];
    private readonly Dictionary<Action<StorePurchase>, Action<string?, StorePurchase>> m_wrappedPurchaseSuccessActions = [];
    private Action<bool>? m_onInitialized;
    private IStoreService? m_storeController;
    private IStoreExtensions? m_storeExtensions;
    private bool m_initialized;

    /// <summary>Raised with the placement for every newly granted transaction.</summary>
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
}

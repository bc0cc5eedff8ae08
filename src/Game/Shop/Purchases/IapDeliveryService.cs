using Vantle.Service;

namespace LiveOps.Data;

/// <summary>
/// The purchase ledger: it saves an order before the store is asked and grants every paid transaction exactly once, also when the
/// game dies in between. Everything that is sold for money starts with <see cref="BeginPurchase"/>.
/// </summary>
public sealed class IapDeliveryService : IIapPurchaseHandler
{
    private static readonly PerRun<IapDeliveryService?> s_instance = new();

    private readonly Dictionary<string, Action<RewardConfig[]>> m_uiCallbacks = [];
    private readonly List<RewardConfig> m_delayedRewards = [];
    private bool m_hasDelayedDelivery;
    private bool m_listenersRegistered;
    private bool m_dataReady;

    private static readonly string[] BATTLE_PASS_PACK_IDS = [BattlePassModel.MarketPassId, BattlePassModel.UltimatePassId];

    /// <summary>Raised when goods were granted while no screen was waiting for them.</summary>
    public event Action? onDelayedRewardsQueued;

    public static IapDeliveryService Instance => s_instance.Value ??= new();

    public bool IsReady => m_dataReady && Manager.Initialzied && DataConfigCollection.Instance.shopItems.Count > 0;
    public bool HasDelayedDelivery => m_hasDelayedDelivery;

    private static DataManager Manager => DataManager.Instance;
    private static PlayerData Player => Manager.PlayerData;
    private static int Now => TimeHelper.GetNowTimestamp(utcTime: false);

    /// <summary>The saved game is loaded and will not be replaced any more: purchases may be granted into it.</summary>
    public void MarkDataReady() => m_dataReady = true;

    public bool Flush() => Manager.Flush();

    public bool IsAlreadyGranted(string transactionId) => IsReady && Player.IsIapGranted(transactionId);

    /// <summary>Saves the order and asks the store. The store wrapper tells the player of a deferral, but not of a failure.</summary>
    /// <param name="pOrder">What the purchase is for.</param>
    /// <param name="pOnGrantedUi">
    /// Shows the goods, which are on disk by then. Pass a method of the screen: when the screen is gone at that time, home shows them.
    /// </param>
    public void BeginPurchase(PendingIapOrder? pOrder, Action<RewardConfig[]>? pOnGrantedUi)
    {
        if (string.IsNullOrEmpty(pOrder?.productId))
        {
            Debug.LogError("[IAP] BeginPurchase với order rỗng");
            return;
        }

        if (IsPaymentPending(pOrder))
        {
            PurchaseNotices.Toast(LocalizationCommon.Get(LocalizationCommon.msg_purchase_pending));
            return;
        }

        RegisterListeners();
        pOrder.startedAt = Now;
        if (IsReady)
        {
            Player.BeginIapOrder(pOrder);
            Flush();
        }
        else
        {
            Debug.LogError("[IAP] BeginPurchase khi data chưa sẵn sàng: " + pOrder.productId);
        }

        if (pOnGrantedUi != null) m_uiCallbacks[pOrder.productId] = pOnGrantedUi;
        IAPManager.Instance.Purchase(pOrder.productId, onSucceed: null, IAPManager.TrackIAPFailed, onDeferred: null, pOrder.placement);
    }

    /// <summary>At the start: grants the orders that were paid but not granted, and drops old ones that nobody needs.</summary>
    public void RetryPendingOrders()
    {
        if (!IsReady) return;
        RegisterListeners();
        Player.PurgeStaleIapOrders(Now);
        foreach (var order in Player.pendingIapOrders.FindAll(static order => order.IsPaid))
        {
            if (Player.IsIapGranted(order.transactionId))
            {
                Player.MarkIapGranted(order.transactionId);
                continue;
            }

            Debug.Log($"[IAP] retry grant tx={order.transactionId} product={order.productId} attempts={order.attempts}");
            Grant(order.transactionId, order.productId, order.placement);
        }
        Manager.SaveNow();
    }

    /// <summary>Takes the rows that were granted while no screen was waiting. They only remain to be shown.</summary>
    public RewardConfig[] ConsumeDelayedDelivery()
    {
        var rewards = m_delayedRewards.ToArray();
        m_delayedRewards.Clear();
        m_hasDelayedDelivery = false;
        return rewards;
    }

    /// <summary>
    /// Somebody has yet to approve an earlier payment for the same goods. Only the store knows: an order without a payment may have been
    /// cancelled long ago.
    /// </summary>
    private static bool IsPaymentPending(PendingIapOrder order) =>
        FindProductsLike(order).Any(IAPManager.Instance.IsPurchasedProductDeferred);

    /// <summary>All products of which nobody needs a second one: either pack brings the battle pass, and several remove the ads.</summary>
    private static IEnumerable<string> FindProductsLike(PendingIapOrder order)
    {
        var sheets = DataConfigCollection.Instance;
        if (order.kind == IapGrantKind.BattlePass) return BATTLE_PASS_PACK_IDS.Select(pack => sheets.GetShopItem(pack)?.PackId ?? "");
        if (sheets.GetShopItem(order.shopItemId)?.RemovesAds() != true) return [order.productId];
        return sheets.shopItems.Where(static row => row.RemovesAds()).Select(static row => row.PackId);
    }

    private void RegisterListeners()
    {
        if (m_listenersRegistered) return;
        m_listenersRegistered = true;
        IAPManager.OnIAPFailed += OnPurchaseFailed;
    }

    private void OnPurchaseFailed(StoreProduct product, string reason) => m_uiCallbacks.Remove(product.Id);

    /// <summary>Null when no screen has asked for the product, or the one that asked has been destroyed.</summary>
    private Action<RewardConfig[]>? FindWaitingScreen(string productId)
    {
        var callback = m_uiCallbacks.GetValueOrDefault(productId);
        return callback?.Target is Component screen && !screen.IsAlive() ? null : callback;
    }

    private void HandOver(string productId, IapGrantKind kind, RewardConfig[] rewards)
    {
        var callback = FindWaitingScreen(productId);
        m_uiCallbacks.Remove(productId);
        if (callback != null)
        {
            Guard.Run(() => callback(rewards));
            return;
        }

        m_hasDelayedDelivery = true;
        if (kind != IapGrantKind.BattlePass) m_delayedRewards.AddRange(rewards.Where(static row => row.type != IDs.RwType.r_NoAds));
        Guard.Run(() => onDelayedRewardsQueued?.Invoke());
    }

    // From a paid transaction to its goods.

    public IapGrantResult Grant(string transactionId, string productId, string? placement)
    {
        if (!IsReady) return IapGrantResult.NotReady;
        if (Player.IsIapGranted(transactionId)) return IapGrantResult.AlreadyGranted;
        var order = Player.FindIapOrder(transactionId, productId) ?? BuildFallbackOrder(productId, placement);
        if (order == null) return IapGrantResult.UnknownProduct;

        order.transactionId = transactionId;
        order.attempts++;
        if (!Player.pendingIapOrders.Contains(order)) Player.pendingIapOrders.Add(order);
        Manager.SaveNow();

        var showToast = FindWaitingScreen(productId) != null;
        RewardConfig[] rewards;
        try
        {
            // The goods and the note that they were given reach the disk in one write.
            rewards = Manager.Transact(() =>
            {
                var given = Claim(order, showToast) ?? [];
                Player.MarkIapGranted(transactionId);
                return given;
            });
        }
        catch (Exception error)
        {
            Log.Exception(error, "IAP");
            PurchaseNotices.CrashLine("[IAP] grant failed tx=" + transactionId + " product=" + productId + ": " + error.Message);
            return IapGrantResult.TransientError;
        }

        Guard.Run(() =>
        {
            Manager.AddIAPRevenue(productId);
            Manager.TrackIAPSuccess(productId);
        });
        HandOver(productId, order.kind, rewards);
        return IapGrantResult.Granted;
    }

    private static RewardConfig[]? Claim(PendingIapOrder order, bool showToast)
    {
        // An order of a kind that this version does not know has been paid all the same.
        var kind = Enum.IsDefined(order.kind) ? order.kind : IapGrantKind.ShopItem;
        var rewards = Manager.RewardModel;
        return kind switch
        {
            IapGrantKind.ShopItem => rewards.ClaimIAPRewards(order.shopItemId, order.placement, order.group_placement, showToast),
            IapGrantKind.SpecialOffer => rewards.ClaimSpecialOffer((IDs.Offer)order.param, order.shopItemId, showToast),
            IapGrantKind.BattlePass => Manager.DataCollection.battlePass.UnlockPremium(order.param),
            IapGrantKind.EndlessSale => rewards.ClaimEndlessSaleRewards(order.productId, showToast),
            IapGrantKind.WeekendOffer => rewards.ClaimWeekendOfferRewards((IDs.Offer)order.param, order.shopItemId, showToast),
        };
    }

    /// <summary>An order for a payment that has none saved. Null when the sheet alone does not tell what was bought.</summary>
    private static PendingIapOrder? BuildFallbackOrder(string productId, string? placement)
    {
        var sheets = DataConfigCollection.Instance;
        if (sheets.shopItems.Find(row => row.PackId == productId) is not { } item)
        {
            PurchaseNotices.CrashLine("[IAP] không map được productId=" + productId + " sang ShopItemConfig");
            return null;
        }

        if (BATTLE_PASS_PACK_IDS.Any(pack => sheets.GetShopItem(pack)?.id == item.id))
        {
            PurchaseNotices.CrashLine("[IAP] pack BattlePass " + productId + " không có order trên đĩa, từ chối đoán fallback");
            return null;
        }

        var order = PendingIapOrder.For(item, IapGrantKind.ShopItem, string.IsNullOrEmpty(placement) ? "iap_restore" : placement);
        order.startedAt = Now;
        return order;
    }
}

/*
 * Turns a paid transaction into goods: `Grant` finds or builds the order, saves it as paid, claims
 * the goods by kind and then passes them to the waiting screen or the delayed queue through
 * `HandOver`. It relies on `BeginPurchase` having saved the order, and falls back to the shop
 * sheet when none is found. `RetryPendingOrders` enters by the same path, so the transaction id
 * decides whether goods are still due.
 */
using Vantle.Service;

namespace LiveOps.Data;

// From a paid transaction to its goods.
public sealed partial class IapDeliveryService
{
    private static readonly string[] BATTLE_PASS_PACK_IDS = [BattlePassModel.MarketPassId, BattlePassModel.UltimatePassId];

    public IapGrantResult Grant(string transactionId, string productId, string? placement)
    {
        if (!IsReady) return IapGrantResult.NotReady;
        if (Player.IsIapGranted(transactionId)) return IapGrantResult.AlreadyGranted;
        var order = Player.FindIapOrder(transactionId, productId) ?? BuildFallbackOrder(productId, placement);
        if (order == null) return IapGrantResult.UnknownProduct;

        // From here `IsPaid` is true, and saving before the claim lets `RetryPendingOrders` find
        // the order if the game dies or the claim throws.
        order.transactionId = transactionId;
        order.attempts++;
        if (!Player.pendingIapOrders.Contains(order)) Player.pendingIapOrders.Add(order);
        Manager.SaveNow();

        // Must be read before `HandOver`, which removes the screen's callback.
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

        // The goods are already recorded, so an error in the revenue tracking must not keep them
        // from being shown.
        Guard.Run(() =>
        {
            Manager.AddIAPRevenue(productId);
            Manager.TrackIAPSuccess(productId);
        });
        HandOver(productId, order.kind, rewards);
        return IapGrantResult.Granted;
    }

    /// <summary>
    /// The last arm serves `ShopItem` and also any undefined number: a saved kind of 7 is claimed
    /// as a plain shop item by its `shopItemId`.
    /// </summary>
    private static RewardConfig[]? Claim(PendingIapOrder order, bool showToast) => order.kind switch
    {
        IapGrantKind.SpecialOffer => Manager.RewardModel.ClaimSpecialOffer((IDs.Offer)order.param, order.shopItemId, showToast),
        IapGrantKind.BattlePass => Manager.DataCollection.battlePass.UnlockPremium(order.param),
        IapGrantKind.EndlessSale => Manager.RewardModel.ClaimEndlessSaleRewards(order.productId, showToast),
        IapGrantKind.WeekendOffer => Manager.RewardModel.ClaimWeekendOfferRewards((IDs.Offer)order.param, order.shopItemId, showToast),
        _ => Manager.RewardModel.ClaimIAPRewards(order.shopItemId, order.placement, order.group_placement, showToast),
    };

    /// <summary>An order for a payment that has none saved. Null when the sheet alone does not tell what was bought.</summary>
    private static PendingIapOrder? BuildFallbackOrder(string productId, string? placement)
    {
        var sheets = DataConfigCollection.Instance;
        if (sheets.shopItems.Find(row => row.PackId == productId) is not { } item)
        {
            PurchaseNotices.CrashLine("[IAP] không map được productId=" + productId + " sang ShopItemConfig");
            return null;
        }

        // A pass needs the levels held in the order's `param`, which a rebuilt order would leave
        // at 0. A pack without a row yields null and matches nothing.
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

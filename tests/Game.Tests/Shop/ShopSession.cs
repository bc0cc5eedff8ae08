using Desktop.Store;
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Vantle.Service;

namespace GameTests;

/// <summary>A player with store and ledger running, and no scene. The first launch is on Wednesday, 5 March 2025.</summary>
public abstract class ShopSession : PlayerSession
{
    protected static IapDeliveryService Ledger => IapDeliveryService.Instance;
    protected static DataConfigCollection Sheets => DataConfigCollection.Instance;

    /// <summary>What the store would deliver again at the next start.</summary>
    protected static int Unconfirmed => new TestStoreFile().Unconfirmed.Count;

    protected static string ToastText => MessagesManager.Instance.Owner.Find("Toast")!.GetInChildren<Label>()?.Text ?? "";

    protected void StartShop(TestStoreAnswer answer = TestStoreAnswer.Pay)
    {
        GameServices.Store = new TestStore { Answer = answer };
        GameBoostrap.InitIAP();
        _ = Data;
        GameBoostrap.StartLedger();
        App.Run(.5f);
    }

    protected static PendingIapOrder Order(string packId, IapGrantKind kind = IapGrantKind.ShopItem, IDs.Offer offer = 0) =>
        PendingIapOrder.For(Sheets.GetShopItem(packId)!, kind, "shop", (int)offer);

    protected void Buy(PendingIapOrder order)
    {
        Ledger.BeginPurchase(order, static _ => { });
        App.Run(.1f);
    }

    /// <summary>The machine sleeps for so long with the game open.</summary>
    protected void Sleep(double seconds)
    {
        App.Skip(seconds);
        App.Run(1.1f);
    }
}

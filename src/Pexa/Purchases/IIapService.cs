namespace Pexa;

/// <summary>The game's purchase manager, as the SDK sees it.</summary>
public interface IIapService
{
    void PurchaseIap(string productId);

    /// <summary>Subscribes to purchases. Each transaction is reported once, after its goods were given.</summary>
    void RegisterOnPurchaseSuccess(Action<StorePurchase> onPurchaseSuccess);

    void UnRegisterOnPurchaseSuccess(Action<StorePurchase> onPurchaseSuccess);
}

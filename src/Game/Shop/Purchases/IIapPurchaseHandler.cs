namespace Vantle.Service;

/// <summary>Gives the goods for paid transactions, once each.</summary>
public interface IIapPurchaseHandler
{
    bool IsReady { get; }

    /// <summary>Waits until the disk has what the handler recorded. False if it refuses: the store must then keep the purchase.</summary>
    bool Flush() => true;

    bool IsAlreadyGranted(string transactionId);
    IapGrantResult Grant(string transactionId, string productId, string? placement);
}

namespace Vantle.Service;

/// <summary>Gives the goods for paid transactions, once each.</summary>
public interface IIapPurchaseHandler
{
    bool IsReady { get; }

    /// <summary>False while what the handler has recorded could not be written to disk. The store must then keep the purchase.</summary>
    bool IsSaved { get; }

    bool IsAlreadyGranted(string transactionId);
    IapGrantResult Grant(string transactionId, string productId, string? placement);
}

namespace Engine;

/// <summary>A failed purchase with the store's own explanation.</summary>
public sealed record PurchaseFailureDescription(PurchaseFailureReason Reason, string Message);

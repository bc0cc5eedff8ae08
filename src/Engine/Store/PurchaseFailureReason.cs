namespace Engine;

/// <summary>Why nothing was bought.</summary>
public enum PurchaseFailureReason { PurchasingUnavailable, ProductUnavailable, UserCancelled, PaymentDeclined, Unknown }

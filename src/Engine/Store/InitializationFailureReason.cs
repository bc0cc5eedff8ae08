namespace Engine;

/// <summary>Why the store cannot be used in this run.</summary>
public enum InitializationFailureReason { PurchasingUnavailable, NoProductsAvailable, AppNotKnown }

namespace Engine;

/// <summary>The game's answer to a purchase: the store may finish it, or has to keep it and deliver it again.</summary>
public enum PurchaseProcessingResult { Complete, Pending }

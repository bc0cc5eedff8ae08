namespace Runtime;

/// <summary>The four-day championship.</summary>
public sealed class DeliveryChampOperationConfig : LiveOpsOperationConfig;

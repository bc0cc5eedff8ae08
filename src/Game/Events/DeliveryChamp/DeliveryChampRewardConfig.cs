namespace LiveOps.Config;

/// <summary>A prize of the four-day championship.</summary>
public sealed class DeliveryChampRewardConfig : CompetitiveRewardConfig;

namespace LiveOps.Config;

/// <summary>Opponents in the four-day championship.</summary>
public sealed class DeliveryChampBotConfig : BotConfig;

/// <summary>A prize of the four-day championship.</summary>
public sealed class DeliveryChampRewardConfig : CompetitiveRewardConfig;

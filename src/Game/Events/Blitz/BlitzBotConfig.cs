namespace LiveOps.Config;

/// <summary>Opponents in the one-day league.</summary>
public sealed class BlitzBotConfig : BotConfig;

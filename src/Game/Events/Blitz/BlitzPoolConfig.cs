namespace LiveOps.Config;

/// <summary>The fields of opponents that one class of players may meet in the one-day league.</summary>
public sealed class BlitzPoolConfig
{
    public int pool;
    /// <summary>Keys of <see cref="BlitzBotConfig"/> rows.</summary>
    public int[] configs = [];
}

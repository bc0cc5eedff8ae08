namespace LiveOps.Config;

/// <summary>A field of opponents: what each has scored when the round ends.</summary>
public abstract class BotConfig
{
    /// <summary>The row's key.</summary>
    public int config;
    /// <summary>The strongest first.</summary>
    public int[] scores = [];
}

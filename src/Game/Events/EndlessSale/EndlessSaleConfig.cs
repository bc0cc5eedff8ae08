namespace LiveOps.Config;

/// <summary>A step of the endless sale.</summary>
public sealed class EndlessSaleConfig : RewardsConfig
{
    public int order;
    /// <summary>The product that pays for it; empty for a free step.</summary>
    public string iap_id = "";
    /// <summary>The chest that hides the rewards; 0 shows them.</summary>
    public int chest;
}

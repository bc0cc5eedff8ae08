namespace LiveOps.Data;

/// <summary>A payment for the battle pass, until the season that it has opened has passed.</summary>
public sealed class PaidPass
{
    /// <summary>The start of the season that it opens; 0 while it waits for one.</summary>
    public int season;
    public int bonusLevel;
}

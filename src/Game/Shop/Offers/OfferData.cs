namespace LiveOps.Data;

/// <summary>What is saved of one special offer. Its clock is the sale window; an end of 0 means that there is none.</summary>
public sealed class OfferData : EventClockData
{
    public IDs.Offer id;
    public int activations;
    /// <summary>Seconds until the offer may start again.</summary>
    public int cooldown;
    /// <summary>Purchases over all activations.</summary>
    public int totalBuy;
    public bool available = true;
    public int activatedAt;
    /// <summary>When it went off sale; 0 while it has not since the last activation.</summary>
    public int deactivatedAt;
    /// <summary>The play day on which it went off sale.</summary>
    public int deactivatedAtDay;
    public int activatedAtAtLevel;
    /// <summary>The shop items bought since the last activation, one entry for each purchase.</summary>
    public List<int> boughtItemsInSession = [];
}

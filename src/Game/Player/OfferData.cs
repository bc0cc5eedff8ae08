namespace LiveOps.Data;

/// <summary>What is saved of one special offer.</summary>
public sealed class OfferData
{
    public int id;
}

namespace Pexa.Advertisement.Max;

/// <summary>The ad units of one format under a bid-floor strategy.</summary>
public abstract class BidfloorUnitsConfig
{
    /// <summary>The unit without a floor. Without it the format has no ads.</summary>
    public string? DefaultId;
    public List<string>? BidfloorIds;

    public List<string> AllIds => [DefaultId ?? "", .. BidfloorIds ?? []];
}

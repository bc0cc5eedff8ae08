namespace Pexa;

/// <summary>What the game asks about the campaign that brought the player, and where it reports what he earns it.</summary>
public interface IAdjustService
{
    void TrackEvent(string adjustToken);
    void TrackEventIap(StorePurchase purchaseEventArgs);
    /// <summary>Null until it is known.</summary>
    string? GetCampaign();
    /// <summary>The attribution service's id for this device; null until it is known.</summary>
    string? GetAdid();
    ECampaignType GetCampaignType();
    void TrackAdRevenue(AdjustAdRevenue adRevenue);
}

/// <summary>What one impression has earned.</summary>
public sealed record AdjustAdRevenue(string Source, double Revenue, string Currency, string Network, string Unit, string Placement);

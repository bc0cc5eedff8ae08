namespace Pexa;

/// <summary>The outside service that knows which campaign brought the player.</summary>
public interface IAdjustService
{
    /// <summary>Its id for this device; null until it is known.</summary>
    string? GetAdid();
    /// <summary>Null until it is known.</summary>
    string? GetCampaign();
    void TrackAdRevenue(AdjustAdRevenue revenue);
}

/// <summary>What one impression has earned.</summary>
public sealed record AdjustAdRevenue(string Source, double Revenue, string Currency, string Network, string Unit, string Placement);

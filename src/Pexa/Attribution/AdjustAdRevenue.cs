namespace Pexa;

/// <summary>What one impression has earned.</summary>
public sealed record AdjustAdRevenue(string Source, double Revenue, string Currency, string Network, string Unit, string Placement);

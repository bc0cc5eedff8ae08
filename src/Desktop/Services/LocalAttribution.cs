using Pexa;

namespace Desktop.Services;

/// <summary>Nobody advertises this game: all players found it by themselves.</summary>
internal sealed class LocalAttribution : IAdjustService
{
    public string GetAdid() => LocalAnalytics.InstallationId;
    public string GetCampaign() => "Organic";
    public void TrackAdRevenue(AdjustAdRevenue revenue) { }
}

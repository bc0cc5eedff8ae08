/*
 * Learns the campaign in two ways: by asking until a name comes or the tries run out, and by
 * listening for changes that the service announces. Both end in OnGetCampaign, where the latest
 * name replaces the one before. GetCampaignType derives the kind from that name at each call, so
 * its answer can change during a run.
 */
namespace Pexa.Adjust;

// The campaign that brought the player, and its kind.
public sealed partial class PexaAdjust
{
    private const string _orangicCampaign = "organic";
    private static readonly string[] _iapCampaigns = ["iap"];
    private static readonly string[] _blendedCampaigns = ["blended", "bld", "hybrid"];
    private static readonly string[] _googleCampaigns = ["gg"];
    private static readonly string[] _googleCampaignsExclude = ["br", "mx"];
    private static readonly string[] _tapjoyCampaigns = ["tapjoy"];

    /// <summary>A player whose campaign is unknown counts as organic.</summary>
    public ECampaignType GetCampaignType()
    {
        if (string.IsNullOrWhiteSpace(CampaignName)) return ECampaignType.Organic;
        var name = CampaignName.ToLowerInvariant();
        // The first match wins, so the order of these tests is part of the result: "hybrid_iap" is
        // Blended, although it contains "iap" too.
        if (_blendedCampaigns.Any(name.Contains)) return ECampaignType.Blended;
        if (_iapCampaigns.Any(name.Contains)) return ECampaignType.Iap;
        if (_googleCampaigns.Any(name.Contains) && !_googleCampaignsExclude.Any(name.Contains)) return ECampaignType.Google;
        if (_tapjoyCampaigns.Any(name.Contains)) return ECampaignType.Tapjoy;
        return name.Contains(_orangicCampaign) ? ECampaignType.Organic : ECampaignType.Ads;
    }

    private void TryGetAttribution()
    {
        if (_getAtributionRetryCount > 0) _client!.GetAttribution(OnGetAttribution);
    }

    private void OnGetAttribution(Attribution? attribution)
    {
        if (attribution is { Campaign: { Length: > 0 } campaign })
        {
            OnGetCampaign(campaign);
            return;
        }
        // Only an answer without a campaign uses up a try. At zero TryGetAttribution asks no more,
        // which ends the chain.
        _getAtributionRetryCount--;
        StartRoutine(PexaGo.InvokeRoutine(TryGetAttribution, AttributionRetrySeconds));
    }

    private void AttributionChangedDelegate(Attribution attribution)
    {
        LogInfo("Adjust Attribution Changed: " + attribution.Campaign);
        if (!string.IsNullOrWhiteSpace(attribution.Campaign)) OnGetCampaign(attribution.Campaign);
    }

    private void OnGetCampaign(string campaign)
    {
        CampaignName = campaign;
        LogInfo("Adjust Campaign: " + campaign);
    }
}

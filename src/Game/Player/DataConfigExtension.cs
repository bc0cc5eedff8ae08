/*
 * Maps user segments to the fixed texts that reports show.
 */
namespace LiveOps.Config;

/// <summary>Names that reports use for identifiers.</summary>
public static class DataConfigExtension
{
    /// <summary>
    /// The cast lets the value match the integer constants in IDs; a segment without an arm gives
    /// Unknown.
    /// </summary>
    public static string GetName(this IDs.UserSegment id) => (int)id switch
    {
        IDs.us_Blended => "blended",
        IDs.us_Ads => "ads",
        IDs.us_BldPurchaser => "ad/bld_ purchaser",
        IDs.us_IAP => "IAP",
        IDs.us_BlendedAds => "Blended_Ads",
        IDs.us_GGHybrid => "GG Hybrid",
        IDs.us_BlendedIAP => "Blended_IAP",
        IDs.us_Moloco => "Moloco",
        _ => "Unknown",
    };
}

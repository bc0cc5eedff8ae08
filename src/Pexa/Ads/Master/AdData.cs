namespace Pexa.Advertisement.Max;

/// <summary>The remote value with the ad units: one member for each strategy.</summary>
public sealed class AdData
{
    public AdUnitData? DefaultAdUnitData;
    public BFSuperConfig? BidfloorConfig;
    public BfDynamicConfig? BidfloorDynamicConfig;

    public bool IsDefaultConfigValid() => DefaultAdUnitData != null;
    public bool IsBidfloorConfigValid() => BidfloorConfig != null;
    public bool IsBidfloorDynamicConfigValid() => BidfloorDynamicConfig?.IsValid() == true;
}

/// <summary>The keys of the ads' remote values.</summary>
public static class AdConst
{
    /// <summary>Also a preference, which counts where the remote value names no strategy.</summary>
    public const string AD_PROVIDER_KEY = "ad_provider_key";
    public const string AD_DATA_KEY = "ad_max_data";
    public const string AD_UNIT_BIDFLOOR_DICTIONARY_KEY = "ad_unit_bidfloor_dictionary";
}

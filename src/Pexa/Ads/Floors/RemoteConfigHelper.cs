namespace Pexa.Advertisement.Max;

/// <summary>The remote values about floors and segments.</summary>
public static class RemoteConfigHelper
{
    public const string AD_UNIT_FLOOR_TABLE_KEY = "ad_unit_floor_table";
    public const string DEFAULT_WATERFALL_TYPE_KEY = "default_waterfall_type";
    public const string MAX_SEGMENT_PERMISSION_KEY = "max_segment_permission";

    /// <summary>The column for a player who has never loaded an ad.</summary>
    public static EWaterfallType GetDefaultWaterFallType() =>
        RemoteConfigUtility.GetRemoteConfigData(DEFAULT_WATERFALL_TYPE_KEY, "-1") switch
        {
            "0" => EWaterfallType.Default,
            "1" => EWaterfallType.Default1,
            _ => EWaterfallType.None,
        };
}

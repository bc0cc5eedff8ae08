/*
 * UpdateSegmentCollection picks a column for each format, from the stored revenue of the last
 * loaded ad or else from a remote default, and sends the mediation one collection with the
 * resulting segments. The chosen columns stay in per-run state, where GetFloor uses them to look
 * up a unit's floor. The floor table has to be read before the choice, since without identifier
 * floors WaterfallManager answers Default.
 */
namespace Pexa.Advertisement.Max;

/// <summary>Chooses the player's column of the floor table for each format, and tells the mediation the matching segments.</summary>
public static class MaxSegmentManager
{
    public const int INTER_DEFAULT_SEGMENT_KEY = 8601, INTER_BIDFLOOR_SEGMENT_KEY = 8602;
    public const int REWARDED_DEFAULT_SEGMENT_KEY = 8301, REWARDED_BIDFLOOR_SEGMENT_KEY = 8302;

    /// <summary>
    /// Default1 and Wf1 share the value 1 and differ by key: for interstitials they give 8601 with
    /// 1 and 8602 with 1. None and Default have no entry, so GetMaxSegment gives them an empty
    /// list.
    /// </summary>
    private static readonly Dictionary<EWaterfallType, int[]> SegmentValueMap = new()
    {
        [EWaterfallType.Default1] = [1],
        [EWaterfallType.Wf1] = [1],
        [EWaterfallType.Wf2] = [2],
        [EWaterfallType.Wf3] = [3],
        [EWaterfallType.Wf4] = [4],
        [EWaterfallType.Wf5] = [5],
        [EWaterfallType.Wf6] = [6],
    };

    /// <summary>
    /// Both start as None, for which WaterfallManager.GetFloor reads the Default column.
    /// </summary>
    private static readonly PerRun<EWaterfallType> s_interstitialType = new(), s_rewardedType = new();
    private static readonly PerRun<MediationSegments?> s_segments = new();

    public static EWaterfallType InterstitialWaterfallType { get => s_interstitialType.Value; set => s_interstitialType.Value = value; }
    public static EWaterfallType RewardedWaterfallType { get => s_rewardedType.Value; set => s_rewardedType.Value = value; }
    /// <summary>Null while the mediation has been told none.</summary>
    public static MediationSegments? SegmentCollection { get => s_segments.Value; set => s_segments.Value = value; }

    /// <summary>The unit's floor for this player; -1 for a format that has no floors.</summary>
    public static double GetFloor(string adUnitId, EAdFormat adFormat) => adFormat switch
    {
        EAdFormat.Interstitial => WaterfallManager.GetFloor(adUnitId, InterstitialWaterfallType),
        EAdFormat.RewardedVideo => WaterfallManager.GetFloor(adUnitId, RewardedWaterfallType),
        _ => -1,
    };

    /// <exception cref="ArgumentOutOfRangeException">The format is neither interstitial nor rewarded video.</exception>
    public static MediationSegment GetMaxSegment(EAdFormat adFormat, EWaterfallType waterfallType)
    {
        var isDefault = waterfallType == EWaterfallType.Default1;
        var key = adFormat switch
        {
            EAdFormat.Interstitial => isDefault ? INTER_DEFAULT_SEGMENT_KEY : INTER_BIDFLOOR_SEGMENT_KEY,
            EAdFormat.RewardedVideo => isDefault ? REWARDED_DEFAULT_SEGMENT_KEY : REWARDED_BIDFLOOR_SEGMENT_KEY,
            _ => throw new ArgumentOutOfRangeException(nameof(adFormat)),
        };
        return new(key, SegmentValueMap.GetValueOrDefault(waterfallType, []));
    }

    /// <summary>Call it before the mediation starts. It does nothing unless remote values allow segments.</summary>
    public static void UpdateSegmentCollection()
    {
        // On any value but "1" the types keep what they had, and no segments are sent.
        if (RemoteConfigUtility.GetRemoteConfigData(RemoteConfigHelper.MAX_SEGMENT_PERMISSION_KEY, "0") != "1") return;
        List<MediationSegment> segments = [];
        InterstitialWaterfallType = ChooseType(EAdFormat.Interstitial, segments);
        RewardedWaterfallType = ChooseType(EAdFormat.RewardedVideo, segments);
        // With None or Default for both formats there is nothing to send, and SegmentCollection is
        // left as it was.
        if (segments.Count == 0) return;
        SegmentCollection = new(segments);
        IAdMediation.Service.SetSegments(SegmentCollection);
    }

    public static string GetDebugInfo() =>
        $"Interstitial Waterfall Type: {InterstitialWaterfallType}\nRewarded Waterfall Type: {RewardedWaterfallType}"
        + $"\nSegment Collection: {ClassUtility.GetStringDebugData(SegmentCollection)}";

    private static EWaterfallType ChooseType(EAdFormat format, List<MediationSegment> segments)
    {
        // With a stored revenue of 12 and identifier floors Wf1 = 5, Wf2 = 10 and Wf3 = 20, the
        // nearest is Wf2; for rewarded video that becomes segment 8302 with value 2.
        var type = AdRevenueLoadedProvider.GetLastRevenueLoaded(format) is { } revenue
            ? WaterfallManager.GetWaterFall(format, (float)revenue)
            : RemoteConfigHelper.GetDefaultWaterFallType();
        // Relies on the enum's numbers: None (0) and Default (1) fall below Default1 (2), and Wf1
        // to Wf6 lie above it.
        if (type >= EWaterfallType.Default1) segments.Add(GetMaxSegment(format, type));
        return type;
    }
}

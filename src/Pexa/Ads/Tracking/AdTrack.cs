using static Pexa.TrackingScript_AdTrack;

namespace Pexa;

/// <summary>Keeps the present opportunity of each format. Its steps share an id, so that it can be followed to its end.</summary>
public static class AdTrack
{
    private static readonly PerRun<Dictionary<EAdFormat, OptData>> s_optMap = new(() => []);

    /// <summary>The present opportunity of each format.</summary>
    internal static Dictionary<EAdFormat, OptData> OptMap => s_optMap.Value;

    public static void StartOpportunity(EAdFormat adFormat)
    {
        OptMap[adFormat] = new();
        Step(adFormat, ACTION_NAME.opportunity).Track();
    }

    /// <summary>Reports, once for each opportunity, that an ad is ready for it.</summary>
    public static void OpportunitySuccess(EAdFormat adFormat)
    {
        if (OptMap.GetValueOrDefault(adFormat) is not { Status: not EOptStatus.LoadSuccess } opportunity) return;
        opportunity.Status = EOptStatus.LoadSuccess;
        Step(adFormat, ACTION_NAME.sdk_success).Track();
    }

    public static void TrackAdShowFailNotReadyEvent(string position, EAdFormat adFormat)
    {
        if (!OptMap.ContainsKey(adFormat)) return;
        var step = Step(adFormat, ACTION_NAME.show_fail);
        step.placement = position;
        step.network_error_info = step.mediation_error_info = "not_ready";
        step.Track();
    }

    /// <summary>A report that belongs to the format's present opportunity, if there is one.</summary>
    internal static TrackingScript_AdTrack Step(EAdFormat format, ACTION_NAME action) =>
        new() { ad_format = format, action_name = action, opportunity_id = OptMap.GetValueOrDefault(format)?.ID };
}

/// <summary>The state of an opportunity to show an ad.</summary>
public enum EOptStatus { Loading, LoadSuccess, ShowSuccess, ShowFail }

/// <summary>An opportunity: one chance to show an ad of a format.</summary>
public sealed class OptData
{
    public string ID { get; } = Guid.NewGuid().ToString();
    public EOptStatus Status { get; set; }
}

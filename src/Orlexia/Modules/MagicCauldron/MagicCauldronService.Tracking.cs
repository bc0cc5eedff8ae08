/*
 * Reports the run's events to the host's tracking service. Run identifies the run and Progress the
 * moment, and both are built from the state at the time of the call, so the order of reporting and
 * changing the record matters. The service is optional and looked up at each use; without it
 * nothing is sent.
 */
namespace Orlexia.MagicCauldron;

public sealed partial class MagicCauldronService
{
    private const string EventName = nameof(Placement.magic_cauldron);

    public int NumJoinEvent => _DataHandler.NumJoinEvent;
    public int IdConfig => PoolIdx;
    /// <summary>
    /// Collections count from 0, so collection 0 is reported as 1, apart from the 0 that
    /// TrackLockedView sends.
    /// </summary>
    public int PoolId => PoolCollectionID + 1;

    private static ILiveOpsEventTracking? Tracking => IOptionalService<ILiveOpsEventTracking>.Service;
    private EventRun Run => new(EventName, NumJoinEvent, IdConfig, PoolId);

    /// <summary>Reports that the player opened the event.</summary>
    public void TrackView(EventLiveOps.VIEW_FROM from) => Tracking?.ViewEvent(Run, pQualified: 1, from);

    internal void TrackLockedView() => Tracking?.ViewEvent(new(EventName, NumJoinEvent, 0, 0), pQualified: 0, EventLiveOps.VIEW_FROM._home);

    internal void TrackElixir(EventLiveOps.ACTION_NAME inOrOut, string placement, int amount) =>
        Tracking?.InOutPointEvent(Run, inOrOut, placement, GetEventDuration(), GetProgressTimeEvent(), "elixir", amount);

    /// <summary>
    /// CollectReward moves PlayerStage on before this call, so paying stage 0 reports "1", and the
    /// last of five stages reports "5" and then the chest.
    /// </summary>
    private void TrackStagePaid()
    {
        if (Tracking is not { } tracking) return;
        var stage = Progress($"{PlayerStage}", "");
        tracking.EligibleForRewardEvent(Run, stage);
        tracking.ClaimRewardEvent(Run, stage);
        tracking.CompletedMilestoneEvent(Run, stage, PlayerStage);
        if (!IsRunComplete) return;
        var chest = Progress("", "complete_chest");
        tracking.EligibleForRewardEvent(Run, chest);
        tracking.ClaimRewardEvent(Run, chest);
    }

    private EventMoment Progress(string id, string name) =>
        new(EventLiveOps.PLACEMENT_NAME._progression, id, name, GetEventDuration(), GetProgressTimeEvent());
}

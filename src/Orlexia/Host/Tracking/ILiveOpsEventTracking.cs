namespace Orlexia.Shared;

/// <summary>Sends the modules' analytics through the host.</summary>
public interface ILiveOpsEventTracking
{
    void ViewEvent(EventRun run, int pQualified, EventLiveOps.VIEW_FROM pViewFrom);
    void JoinEvent(EventRun run);
    void EligibleForRewardEvent(EventRun run, EventMoment moment);
    void ClaimRewardEvent(EventRun run, EventMoment moment);
    void CompletedTaskEvent(EventRun run, EventMoment moment);
    void CompletedMilestoneEvent(EventRun run, EventMoment moment, int pMilestone);
    /// <summary>Reports points that were earned or spent.</summary>
    void InOutPointEvent(EventRun run, EventLiveOps.ACTION_NAME pActionName, string pPlacement,
        int pEventDuration, int pProgressTime, string pType, int pValue);
    void OnChangeRankEvent(EventRun run, EventMoment moment);
}

/// <summary>What the player reached in a run, with the event's length in hours and the percent of it that has passed.</summary>
public readonly record struct EventMoment(
    EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime);

/// <summary>The run of an event that a report is about.</summary>
public readonly record struct EventRun(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId);

/// <summary>The names under which modules report their events.</summary>
public enum Placement
{
    end_game, jungle_adventure, king_cup, basketball_league, battle_pass, pacific_adventure, duck_race, hidden_temple,
    key_collection, magic_cauldron, pinata_party, win_streak, daily_challenge, lava_quest, kart_race,
}

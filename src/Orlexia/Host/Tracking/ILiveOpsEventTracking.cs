namespace Orlexia.Shared;

/// <summary>Sends the modules' analytics through the host.</summary>
public interface ILiveOpsEventTracking
{
    void ViewEvent(string pNameLiveOps, int pAttemptNum, int pQualified, EventLiveOps.VIEW_FROM pViewFrom, int pConfigId, int pPoolId);

    void JoinEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId);

    /// <param name="pNameLiveOps">A <see cref="Placement"/>, as text.</param>
    /// <param name="pAttemptNum">How many runs of the event the player has joined.</param>
    /// <param name="pConfigId">The run's pool of stages.</param>
    /// <param name="pPoolId">The collection of that pool.</param>
    /// <param name="pPlacement">What the player has reached.</param>
    /// <param name="pPlacementId">Its number, or empty if it has a name.</param>
    /// <param name="pPlacementName">Its name.</param>
    /// <param name="pEventDuration">The event's length in hours.</param>
    /// <param name="pProgressTime">The percent of it that has passed.</param>
    void EligibleForRewardEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
        EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime);

    void ClaimRewardEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
        EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime);

    void CompletedTaskEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
        EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime);

    void CompletedMilestoneEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
        EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime,
        int pMilestone);

    /// <summary>Reports points that were earned or spent.</summary>
    void InOutPointEvent(EventLiveOps.ACTION_NAME pActionName, string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
        string pPlacement, int pEventDuration, int pProgressTime, string pType, int pValue);

    void OnChangeRankEvent(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId,
        EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime);
}

/// <summary>The names under which modules report their events.</summary>
public enum Placement
{
    end_game, jungle_adventure, king_cup, basketball_league, battle_pass, pacific_adventure, duck_race, hidden_temple,
    key_collection, magic_cauldron, pinata_party, win_streak, daily_challenge, lava_quest, kart_race,
}

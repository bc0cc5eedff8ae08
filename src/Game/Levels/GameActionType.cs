namespace Runtime.Definition;

/// <summary>What was decided about the running level.</summary>
public enum GameActionType
{
    LevelPassengersStartMoving,
    LevelPassengersCompletedMoving,
    LevelStartedFirstTime,
    LevelStarted,
    LevelEnded,
    LevelContinued,
    LevelReplayed,
    LevelNext,
    AdsBannerChanged,
    ReplayLevelAfterLoss,
    ReturnHome,
}

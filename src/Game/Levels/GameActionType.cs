namespace Runtime.Definition;

/// <summary>The actions through which screens steer the running level.</summary>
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

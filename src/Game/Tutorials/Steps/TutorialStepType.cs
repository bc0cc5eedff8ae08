namespace Runtime;

/// <summary>What ends a tutorial step.</summary>
public enum TutorialStepType
{
    /// <summary>Presses anywhere on the screen.</summary>
    AutoClick = 0,
    /// <summary>A click on one button.</summary>
    ManualClick = 1,
    /// <summary>An action of the level flow.</summary>
    GameActionType = 2,
}

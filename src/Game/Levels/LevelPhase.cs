namespace Runtime.Gameplay.Manager;

/// <summary>Where a level stands. What may happen in it follows from this.</summary>
public enum LevelPhase
{
    /// <summary>The board is being put together.</summary>
    Building,
    Playing,
    /// <summary>Every shelf is empty: the win follows when all has settled.</summary>
    Emptied,
    Lost,
    /// <summary>The player has paid to go on. The board is theirs again, and cannot be lost until the help has arrived.</summary>
    Continuing,
    /// <summary>The win has been booked.</summary>
    Won,
    /// <summary>The loading screen closes over the level, which can then be neither won nor lost.</summary>
    Left,
}

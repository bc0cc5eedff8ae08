namespace Runtime.Gameplay;

/// <summary>Where an item is.</summary>
public enum eScrewState
{
    InShelf = 0,
    /// <summary>In the tray, or in the shopping cart.</summary>
    InCache = 1,
    InBox = 2,
    Moving = 999,
}

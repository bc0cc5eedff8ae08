namespace Runtime.Gameplay;

/// <summary>What the loader needs of a travelling shelf, whatever its layers are.</summary>
public interface IMovingShelf
{
    float Speed { get; set; }

    /// <summary>The loop that it travels in. Null when it has no direction or is alone on its line: then it stands still.</summary>
    MovingItemCached? Line { get; }

    /// <summary>While it is out of sight, the point of the world where it will come back.</summary>
    Vector3? ReturnPlace { get; }
}

using Runtime.Gameplay.Manager;

namespace Runtime.Gameplay;

/// <summary>Notes where the player presses the board while the tray has room. Its owner steps it.</summary>
public sealed class PickScrewHandle
{
    /// <summary>The last press, in the world; null before the first one.</summary>
    public Vector3? Position { get; private set; }

    /// <summary>Call this once a frame. A press on the interface does not count.</summary>
    public void Update()
    {
        if (!Input.PointerWentDown || Input.IsOverInterface || GameDirector.Instance.CacheHoles.IsFullHoleOccupied) return;
        Position = Camera.Main?.ScreenToWorld(Input.PointerPosition).WithZ();
    }
}

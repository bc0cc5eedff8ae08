namespace Runtime.Gameplay;

/// <summary>The shelves that travel on one row or column, and the stretch that they covered at the start.</summary>
public sealed class MovingItemCached(CellMoveType moveType)
{
    /// <summary>How far a shelf travels past the end of the stretch before it comes back on the other side.</summary>
    public const float OFFSET = 2;

    public List<SceneObject> items { get; } = [];
    /// <summary>The direction of the shelf that came first.</summary>
    public CellMoveType moveType { get; } = moveType;
    // Along the line; all are 0 while it has fewer than two shelves.
    public float spacing { get; private set; }
    public float min { get; private set; }
    public float max { get; private set; }

    public bool IsHorizontal => moveType is CellMoveType.LeftToRight or CellMoveType.RightToLeft;

    /// <summary>Adds a shelf before anything moves, and measures the line again.</summary>
    public void Register(SceneObject shelf)
    {
        if (!items.Contains(shelf)) items.Add(shelf);
        if (items.Count < 2) return;
        var places = items.ConvertAll(item => IsHorizontal ? item.Transform.LocalPosition.X : item.Transform.LocalPosition.Y);
        min = places.Min();
        max = places.Max();
        spacing = (max - min) / (items.Count - 1);
    }

    /// <summary>Where a shelf leaves the line when it travels towards larger (+1) or smaller (−1) coordinates.</summary>
    public float ExitOf(float sign) => sign > 0 ? max + OFFSET : min - OFFSET;

    /// <summary>Where it comes back: one spacing behind the last shelf.</summary>
    public float EntryOf(float sign) => sign > 0 ? min - spacing + OFFSET : max + spacing - OFFSET;
}

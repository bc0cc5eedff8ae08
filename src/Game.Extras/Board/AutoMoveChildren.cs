namespace Runtime.Gameplay;

/// <summary>Moves its active children one way without end: what passes the end comes in again at the start.</summary>
public sealed class AutoMoveChildren : Component
{
    /// <summary>The way that the children travel.</summary>
    public enum MovementDirection { LeftToRight, RightToLeft, TopToBottom, BottomToTop }

    public MovementDirection moveDirection;
    /// <summary>World units a second.</summary>
    public float speed = 2;
    /// <summary>In the world; only the coordinate along the way counts.</summary>
    public Vector3 startPosition, endPosition;

    private Vector3 Way => moveDirection switch
    {
        MovementDirection.LeftToRight => new(1, 0, 0),
        MovementDirection.RightToLeft => new(-1, 0, 0),
        MovementDirection.TopToBottom => new(0, -1, 0),
        _ => new(0, 1, 0),
    };

    /// <summary>Takes the path from the children as they stand, so that the line closes without a gap.</summary>
    public void CalculateStartAndEndPositions()
    {
        if (Owner.Children.Where(static child => child.ActiveSelf).Select(static child => child.Transform.Position)
            .ToList() is not [var first, var second, ..] places)
        {
            Log.Warning("Cannot calculate path. Please add at least two child objects.");
            return;
        }
        startPosition = first;
        endPosition = places[^1] + Way * MathF.Abs(Vector3.Dot(second - first, Way));
    }

    protected override void OnFrame()
    {
        var way = Way;
        for (var i = 0; i < Owner.Children.Count; i++)
        {
            if (Owner.Children[i] is not { ActiveSelf: true, Transform: var child }) continue;
            var place = child.Position + way * speed * Time.Delta;
            if (Vector3.Dot(place - endPosition, way) >= 0) place -= way * Vector3.Dot(endPosition - startPosition, way);
            child.Position = place;
        }
    }
}

namespace Runtime.Gameplay;

/// <summary>One conveyor of the tray: the way that its holes travel, in the world, and the seams that travel with them.</summary>
public sealed partial class Belt : Component
{
    /// <summary>Degrees between two pictures of what goes round a bend.</summary>
    private const int TurnStep = 3;

    private ClosedPath _path = null!;
    /// <summary>The share of the closed path that is belt. An open belt skips the way back from its end to its start.</summary>
    private float _travelled = 1;
    private Transform[] _slats = [];

    /// <summary>Lies over the belt while the tray is nearly full.</summary>
    public required SpriteRenderer Warning { get; init; }
    /// <summary>Where the count of taken holes stands.</summary>
    public required Transform ProgressAnchor { get; init; }
    /// <summary>The height in the stall's picture at which the belt ends.</summary>
    public required float LowerEdge { get; init; }

    /// <summary>It has an end, behind which things come in again at its start.</summary>
    public bool IsOpen => _travelled < 1;

    /// <summary>The point after this share of the way; the way begins again at 1.</summary>
    public Vector3 PointAt(float share)
    {
        var point = _path.PointAt(Along(share)).WithZ();
        return Camera.Main?.OnPixel(point) ?? point;
    }

    public Vector2 DirectionAt(float share) => _path.DirectionAt(Along(share));

    private float Along(float share) => (share - MathF.Floor(share)) * _travelled;

    /// <summary>Puts a sprite on the belt, turned so that its right side leads.</summary>
    public void Lay(Transform thing, float share)
    {
        var direction = DirectionAt(share);
        thing.Position = PointAt(share);
        var degrees = float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X));
        thing.Owner.Get<SpriteRenderer>()!.Turn = (int)MathF.Round(degrees / TurnStep) * TurnStep;
    }

    public void RepositionSlats(float offset)
    {
        for (var i = 0; i < _slats.Length; i++) Lay(_slats[i], offset + (float)i / _slats.Length);
    }
}

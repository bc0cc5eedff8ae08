namespace Runtime.Utilities;

/// <summary>Boxes around objects and their hierarchies, and the screen rectangles that those cover.</summary>
public static partial class TransformUtility
{
    /// <summary>Points on a circle, counter-clockwise from the right.</summary>
    public static List<Vector2> GetPositionsAroundPoint(Vector2 centerPoint, int numberOfPositions, float space) =>
    [
        .. from i in Enumerable.Range(0, numberOfPositions)
           let angle = MathF.Tau * i / numberOfPositions
           select centerPoint + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * space,
    ];

    /// <summary>The middle of what the object itself draws, else its position.</summary>
    public static Vector3 GetCenter(Transform target) => target.Owner.Get<Visual>() is { } visual ? BoxOf(visual).Center : target.Position;

    /// <summary>The average of the objects' centres.</summary>
    public static Vector3 GetCommonCenter(IList<Transform> transforms) => CenterPoint([.. transforms.Select(GetCenter)]);

    /// <summary>The average of the vectors; zero when there are none.</summary>
    public static Vector3 CenterPoint(Vector3[]? vectors) =>
        vectors is { Length: > 0 } ? vectors.Aggregate(Vector3.Add) / vectors.Length : Vector3.Zero;

    /// <summary>Widens a minimum and a maximum to include a point.</summary>
    public static void GetMinMax(Vector2 point, ref Vector2 min, ref Vector2 max)
    {
        min = Vector2.Min(min, point);
        max = Vector2.Max(max, point);
    }

    /// <summary>Widens a rectangle to include another. A rectangle without size counts as nothing.</summary>
    public static void CalculateCombineRect(ref Area combineRect, Area rect)
    {
        if (rect.Size == Vector2.Zero) return;
        combineRect = combineRect.Size == Vector2.Zero ? rect : combineRect.Join(rect);
    }

    /// <summary>The rectangle around some points; the zero rectangle when there are none.</summary>
    private static Area Around(IEnumerable<Vector3> points) => Union(points.Select(static p => new Area(p.X, p.Y, 0, 0)));

    private static Area Union(IEnumerable<Area> areas) => areas.DefaultIfEmpty().Aggregate(static (all, next) => all.Join(next));
}

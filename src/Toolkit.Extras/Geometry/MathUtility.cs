namespace Runtime.Utilities;

/// <summary>Weighted picks, Bézier points, evenly scattered points, and places for off-screen indicators.</summary>
public static partial class MathUtility
{
    /// <summary>A random index, as likely as its weight, from the shared random sequence. Throws for an empty list.</summary>
    public static int RandomChoiceFollowingDistribution(List<float> probabilities)
    {
        var sums = new List<float>(probabilities.Count);
        foreach (var weight in probabilities) sums.Add(sums.LastOrDefault() + weight);
        var found = sums.BinarySearch(Dice.Range(0, sums[^1]));
        return found >= 0 ? found : ~found;
    }

    /// <summary>Where the ray from a rectangle's centre through the pivot crosses its border.</summary>
    public static Vector2 CalculateEdgeIntercept(Vector2 pivot, Area rect)
    {
        var center = rect.Center;
        var way = pivot - center;
        var reach = (rect.Max - center) / Vector2.Max(Vector2.Abs(way), new(.1f));
        return reach.X < reach.Y
            ? new(way.X > 0 ? rect.Max.X : rect.Min.X, center.Y + way.Y * reach.X)
            : new(center.X + way.X * reach.Y, way.Y > 0 ? rect.Max.Y : rect.Min.Y);
    }

    /// <summary>The point beyond the intercept at which a display of this size clears it.</summary>
    public static Vector2 CalculateOffsetPoint(Vector2 center, Vector2 interceptPoint, Vector2 displaySize)
    {
        var way = interceptPoint - center;
        return center + Near.Unit(way) * (way.Length() + displaySize.Length() / 2);
    }

    /// <summary>A point of a Bézier curve. All three forms clamp t to [0, 1].</summary>
    public static Vector2 Bezier(Vector2 a, Vector2 b, float t) => Vector2.Lerp(a, b, Math.Clamp(t, 0, 1));
    public static Vector2 Bezier(Vector2 a, Vector2 b, Vector2 c, float t) => Bezier(Bezier(a, b, t), Bezier(b, c, t), t);
    public static Vector2 Bezier(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) => Bezier(Bezier(a, b, c, t), Bezier(b, c, d, t), t);
}

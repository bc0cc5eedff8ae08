namespace Vantle;

// Points against segments, polygons and ellipses.
public static partial class MathHelper
{
    public const int Intersection_OUT_SIDE = 0, Intersection_IN_SIDE = 1, Intersection_CUT = 2;

    public static Vector3 GetCenterVector(IEnumerable<Vector3>? vectors) =>
        vectors?.ToList() is { Count: > 0 } all ? all.Aggregate(Vector3.Add) / all.Count : Vector3.Zero;

    public static int VectorCompareXYZ(Vector3 value1, Vector3 value2) =>
        (value1.X, value1.Y, value1.Z).CompareTo((value2.X, value2.Y, value2.Z));

    /// <summary>True if p lies in or on the triangle abc.</summary>
    public static bool IsInside(Vector2 a, Vector2 b, Vector2 c, Vector2 p)
    {
        var area = Cross(a - c, b - c);
        var u = Cross(p - c, b - c) / area;
        var v = Cross(a - c, p - c) / area;
        return area != 0 && u >= 0 && v >= 0 && 1 - u - v >= 0;
    }

    /// <summary>True if mid projects strictly between the two ends.</summary>
    public static bool IsBetween(Vector3 from, Vector3 to, Vector3 mid) =>
        Vector3.Dot(to - from, mid - from) > 0 && Vector3.Dot(from - to, mid - to) > 0;

    /// <summary>True if the two lie on opposite sides of the line through the origin and mid.</summary>
    public static bool IsBetween(Vector2 from, Vector2 to, Vector2 mid) => Cross(mid, from) * Cross(mid, to) < 0;
    public static bool IsBetweenXZ(Vector3 from, Vector3 to, Vector3 mid) =>
        IsBetween(new Vector2(from.X, from.Z), new(to.X, to.Z), new(mid.X, mid.Z));

    public static float DistancePointToLineSegment(Vector2 point, Vector2 a, Vector2 b)
    {
        var along = a == b ? 0 : Math.Clamp(Vector2.Dot(point - a, b - a) / (b - a).LengthSquared(), 0, 1);
        return Vector2.Distance(point, Vector2.Lerp(a, b, along));
    }

    public static bool IsPointInPolygon(Vector2[] polygon, Vector2 point) =>
        Edges(polygon).Count(e => point.Y < e.From.Y != point.Y < e.To.Y
            && point.X < e.To.X + (point.Y - e.To.Y) * (e.From.X - e.To.X) / (e.From.Y - e.To.Y)) % 2 == 1;

    /// <summary>0 inside the four corners.</summary>
    public static float DistanceToRectangle(Vector2[] screenPoints, Vector2 mousePos) =>
        IsPointInPolygon(screenPoints, mousePos) ? 0 : Edges(screenPoints[..4]).Min(e => DistancePointToLineSegment(mousePos, e.From,
            e.To));

    public static float DistanceToRectangle(Vector3[] worldPoints, Vector2 mousePos, Camera cam) =>
        DistanceToRectangle([.. worldPoints.Take(4).Select(point => cam.WorldToScreen(point).XY())], mousePos);

    /// <summary>True if the segment crosses an edge of the rectangle; false if it lies wholly inside.</summary>
    public static bool CheckLineIntersect(Vector2 pLineStart, Vector2 pLineEnd, Area pRect) =>
        Edges(pRect).Any(e => LineLine(pLineStart.X, pLineStart.Y, pLineEnd.X, pLineEnd.Y, e.From.X, e.From.Y, e.To.X, e.To.Y));

    /// <summary>True if two segments cross or touch; false for parallel ones.</summary>
    public static bool LineLine(float x1, float y1, float x2, float y2, float x3, float y3, float x4, float y4)
    {
        var first = new Vector2(x2 - x1, y2 - y1);
        var second = new Vector2(x4 - x3, y4 - y3);
        var gap = new Vector2(x3 - x1, y3 - y1);
        var turn = Cross(first, second);
        return turn != 0 && Cross(gap, second) / turn is >= 0 and <= 1 && Cross(gap, first) / turn is >= 0 and <= 1;
    }

    /// <summary>The size holds the two semi-axes.</summary>
    public static bool IsPointInsideEllipse(Vector2 point, Vector2 ellipsePos, Vector2 ellipseSize) =>
        ellipseSize is { X: > 0, Y: > 0 } && ((point - ellipsePos) / ellipseSize).LengthSquared() < 1;

    public static bool IsPointInsideEllipse(Vector2 pointToCheck, Vector2 ellipsePos, float ellipseWidth, float ellipseHeight) =>
        IsPointInsideEllipse(pointToCheck, ellipsePos, new(ellipseWidth, ellipseHeight));

    /// <summary>Whether a segment lies outside an ellipse, inside it, or cuts it.</summary>
    public static int IntersectEllipseLine(Vector2 center, float rx, float ry, Vector2 p1, Vector2 p2)
    {
        var direction = (p2 - p1) / new Vector2(rx, ry);
        var start = (p1 - center) / new Vector2(rx, ry);
        var a = direction.LengthSquared();
        var b = 2 * Vector2.Dot(direction, start);
        var root = MathF.Sqrt(b * b - 4 * a * (start.LengthSquared() - 1)); // not a number if the line misses
        var enters = (-b - root) / (2 * a);
        var leaves = (-b + root) / (2 * a);
        if (enters is >= 0 and <= 1 || leaves is >= 0 and <= 1) return Intersection_CUT;
        return enters < 0 && leaves > 1 ? Intersection_IN_SIDE : Intersection_OUT_SIDE;
    }

    public static bool IntersectEllipseRectangle(Vector2 c, float rx, float ry, Area pRect) =>
        Edges(pRect).Any(e => IntersectEllipseLine(c, rx, ry, e.From, e.To) == Intersection_CUT);

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
    private static IEnumerable<(Vector2 From, Vector2 To)> Edges(Area r) => Edges([r.Min, new(r.X, r.Max.Y), r.Max, new(r.Max.X, r.Y)]);
    private static IEnumerable<(Vector2 From, Vector2 To)> Edges(Vector2[] corners) =>
        corners.Select((corner, i) => (corner, corners[(i + 1) % corners.Length]));
}

namespace Runtime.Utilities;

/// <summary>Weighted picks, Bézier points, evenly scattered points, and places for off-screen indicators.</summary>
public static class MathUtility
{
    private const int s_numberOfSamplingPoint = 10;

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

    /// <summary>The screen point of a position; mirrored through the screen's centre when it lies behind the camera.</summary>
    public static Vector3 CalculateScreenPosition(Vector3 position, Camera camera)
    {
        var point = camera.WorldToScreen(position);
        return point.Z < 0 ? new(Screen.Size - point.XY(), point.Z) : point;
    }

    /// <summary>True if a point, measured from the screen's centre, lies inside a border and before the camera.</summary>
    public static bool TargetInBoundCheck(Vector3 position, Vector3 screenBorderPosition) =>
        position.Z > 0 && MathF.Abs(position.X) < screenBorderPosition.X && MathF.Abs(position.Y) < screenBorderPosition.Y;

    /// <summary>The canvas point over a world position, with its depth as z. False, and zero, for a canvas without extent.</summary>
    public static bool CalculateLocalRectPoint(Vector3 worldPosition, Camera camera, Canvas canvas, out Vector3 screenPosition)
    {
        var point = CalculateScreenPosition(worldPosition, camera);
        var isValid = TransformUtility.TryScreenToLocal(canvas.Rect, point.XY(), out var local);
        screenPosition = isValid ? local.WithZ(point.Z) : Vector3.Zero;
        return isValid;
    }

    /// <summary>The canvas point on the screen's inner border that lies toward an object; zero without a camera or a canvas.</summary>
    /// <param name="screenOffset">The share of the screen inside the border: 0.9 keeps a tenth away from the edges.</param>
    public static void CalculateOutOfScreenPosition(SceneObject obj, Camera? camera, Canvas? canvas, out Vector3 targetLocation,
        float screenOffset)
    {
        targetLocation = Vector3.Zero;
        if (camera == null || canvas == null) return;
        var way = CalculateScreenPosition(obj.Transform.Position, camera).XY() - ScreenCenter;
        TryPlace(canvas, OnBorder(way, ScreenCenter * screenOffset), out targetLocation);
    }

    /// <summary>
    /// The canvas point over a position, or on the screen's inner border when the position lies outside it. False without a
    /// camera or a canvas.
    /// </summary>
    public static bool CalculateOutOfScreenPosition(Vector3 position, Camera? camera, Canvas? canvas, out Vector3 targetLocation,
        float screenOffset, out bool outOfScreen)
    {
        targetLocation = Vector3.Zero;
        outOfScreen = false;
        if (camera == null || canvas == null) return false;
        var way = CalculateScreenPosition(position, camera) - ScreenCenter.WithZ();
        var border = ScreenCenter * screenOffset;
        outOfScreen = !TargetInBoundCheck(way, border.WithZ());
        return TryPlace(canvas, outOfScreen ? OnBorder(way.XY(), border) : way.XY(), out targetLocation);
    }

    private static Vector2 ScreenCenter => new(Screen.Width / 2, Screen.Height / 2);

    /// <summary>Scales a direction until it touches a border. No direction counts as "to the right".</summary>
    private static Vector2 OnBorder(Vector2 way, Vector2 border)
    {
        if (way == Vector2.Zero) way = Vector2.UnitX;
        var reach = border / Vector2.Abs(way);
        return way * MathF.Min(reach.X, reach.Y);
    }

    private static bool TryPlace(Canvas canvas, Vector2 fromCenter, out Vector3 location)
    {
        var isValid = TransformUtility.TryScreenToLocal(canvas.Rect, ScreenCenter + fromCenter, out var local);
        location = local.WithZ();
        return isValid;
    }

    /// <summary>Scatters points in a circle whose centre is (radius, radius).</summary>
    public static List<Vector2> GetPointsInCirce(float circleRadius, float objectRadius) =>
        GetPointsInRegion(objectRadius, new(2 * circleRadius)).FindAll(point => Vector2.Distance(point, new(circleRadius)) < circleRadius);

    /// <summary>Scatters points over a region, no two closer than the radius (Poisson-disc sampling).</summary>
    public static List<Vector2> GetPointsInRegion(float objectRadius, Vector2 regionSize)
    {
        var cellSize = objectRadius / MathF.Sqrt(2);
        var grid = new int[(int)MathF.Ceiling(regionSize.X / cellSize), (int)MathF.Ceiling(regionSize.Y / cellSize)];
        List<Vector2> points = [];
        List<Vector2> active = [regionSize / 2];
        while (active.Count > 0)
        {
            var index = Dice.Range(0, active.Count);
            if (FindNeighbor(active[index]) is not { } point)
            {
                active.RemoveAt(index);
                continue;
            }
            points.Add(point);
            active.Add(point);
            grid[(int)(point.X / cellSize), (int)(point.Y / cellSize)] = points.Count;
        }
        return points;

        Vector2? FindNeighbor(Vector2 origin)
        {
            for (var i = 0; i < s_numberOfSamplingPoint; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * Dice.Value);
                var candidate = origin + new Vector2(sin, cos) * objectRadius;
                var isInside = candidate is { X: >= 0, Y: >= 0 } && candidate.X < regionSize.X && candidate.Y < regionSize.Y;
                if (isInside && IsValidPoint(candidate, cellSize, objectRadius, points, grid)) return candidate;
            }
            return null;
        }
    }

    /// <summary>True if no point lies closer than the radius. A cell of the grid holds 0, or the index of its point plus one.</summary>
    public static bool IsValidPoint(Vector2 checkedPoint, float cellSize, float objectRadius, List<Vector2> generatedPoints, int[,] grid)
    {
        var column = (int)(checkedPoint.X / cellSize);
        var row = (int)(checkedPoint.Y / cellSize);
        for (var x = Math.Max(0, column - 2); x <= Math.Min(column + 2, grid.GetLength(0) - 1); x++)
            for (var y = Math.Max(0, row - 2); y <= Math.Min(row + 2, grid.GetLength(1) - 1); y++)
                if (grid[x, y] > 0 && Vector2.DistanceSquared(checkedPoint, generatedPoints[grid[x, y] - 1]) < objectRadius * objectRadius)
                    return false;
        return true;
    }
}

/*
 * Scatters points at random with a minimum spacing, in a rectangle or in a circle cut out of a
 * square. GetPointsInRegion grows the set outward from active points, and IsValidPoint checks each
 * candidate inside the region against a grid instead of the whole list. The list and the grid must
 * stay in step, since the grid refers to points by their place in the list.
 */
namespace Runtime.Utilities;

public static partial class MathUtility
{
    private const int s_numberOfSamplingPoint = 10;

    /// <summary>Scatters points in a circle whose centre is (radius, radius).</summary>
    public static List<Vector2> GetPointsInCirce(float circleRadius, float objectRadius) =>
        GetPointsInRegion(objectRadius, new(2 * circleRadius)).FindAll(point => Vector2.Distance(point, new(circleRadius)) < circleRadius);

    /// <summary>Scatters points over a region, no two closer than the radius (Poisson-disc sampling).</summary>
    public static List<Vector2> GetPointsInRegion(float objectRadius, Vector2 regionSize)
    {
        // A cell's diagonal equals the radius, so a cell never needs room for two points.
        var cellSize = objectRadius / MathF.Sqrt(2);
        var grid = new int[(int)MathF.Ceiling(regionSize.X / cellSize), (int)MathF.Ceiling(regionSize.Y / cellSize)];
        List<Vector2> points = [];
        // The centre only seeds the search and isn't added to the result.
        List<Vector2> active = [regionSize / 2];
        while (active.Count > 0)
        {
            var index = Dice.Range(0, active.Count);
            if (FindNeighbor(active[index]) is not { } point)
            {
                // Dropped only after ten failed tries; an origin that succeeds stays active.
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
                // The upper edges are excluded, which keeps the cell index inside the grid.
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
        // Two cells each way suffice: anything farther is at least 1.41 radii away.
        for (var x = Math.Max(0, column - 2); x <= Math.Min(column + 2, grid.GetLength(0) - 1); x++)
            for (var y = Math.Max(0, row - 2); y <= Math.Min(row + 2, grid.GetLength(1) - 1); y++)
                if (grid[x, y] > 0 && Vector2.DistanceSquared(checkedPoint, generatedPoints[grid[x, y] - 1]) < objectRadius * objectRadius)
                    return false;
        return true;
    }
}

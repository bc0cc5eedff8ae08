namespace Engine;

/// <summary>A closed path, sampled by a share of its length: belts, round tracks.</summary>
public sealed class ClosedPath
{
    private readonly Vector2[] _points;
    /// <summary>The path's length up to each point; the last entry is the whole length.</summary>
    private readonly float[] _reached;

    /// <summary>Straight from point to point, and back to the first.</summary>
    public ClosedPath(params IReadOnlyList<Vector2> points)
    {
        _points = [.. points, points[0]];
        _reached = new float[_points.Length];
        for (var i = 1; i < _points.Length; i++) _reached[i] = _reached[i - 1] + Vector2.Distance(_points[i - 1], _points[i]);
    }

    /// <summary>Around a box with round corners, clockwise from the middle of its upper side.</summary>
    public static ClosedPath RoundedBox(Vector2 size, float radius)
    {
        const int Steps = 12;
        radius = MathF.Min(radius, MathF.Min(size.X, size.Y) / 2);
        var inner = size / 2 - new Vector2(radius);
        var line = new List<Vector2> { new(0, size.Y / 2) };
        for (var corner = 0; corner < 4; corner++)
        {
            var center = inner * new Vector2(corner < 2 ? 1 : -1, corner is 0 or 3 ? 1 : -1);
            for (var step = 0; step <= Steps; step++)
            {
                var angle = MathF.PI / 2 * (1 - corner - step / (float)Steps);
                line.Add(center + radius * new Vector2(MathF.Cos(angle), MathF.Sin(angle)));
            }
        }
        return new(line);
    }

    public float Length => _reached[^1];

    /// <summary>The point at this share of the length; 1.25 is the same as 0.25.</summary>
    public Vector2 PointAt(float share)
    {
        var (index, part) = Find(share);
        return Vector2.Lerp(_points[index], _points[index + 1], part);
    }

    /// <summary>The unit direction at this share of the length.</summary>
    public Vector2 DirectionAt(float share)
    {
        var (index, _) = Find(share);
        return Near.Unit(_points[index + 1] - _points[index]);
    }

    private (int Index, float Part) Find(float share)
    {
        var way = (share - MathF.Floor(share)) * Length;
        var found = Array.BinarySearch(_reached, way);
        var index = Math.Clamp(found >= 0 ? found : ~found - 1, 0, _points.Length - 2);
        var step = _reached[index + 1] - _reached[index];
        return (index, step > 0 ? (way - _reached[index]) / step : 0);
    }
}

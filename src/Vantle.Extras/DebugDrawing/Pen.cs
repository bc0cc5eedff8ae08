namespace Vantle;

/// <summary>Breaks figures into debug lines of one colour and duration.</summary>
internal readonly struct Pen(Color color, float duration = 0)
{
    public void Line(Vector3 from, Vector3 to) => DebugLines.Instance.Add(from, to, color, duration);
    public void Ray(Vector3 from, Vector3 along) => Line(from, from + along);
    public void Cube(Vector3 center, Vector3 size) => DebugLines.Instance.Add(center - size / 2, center + size / 2, color, duration, true);

    public void Path(IReadOnlyList<Vector3> points, bool close)
    {
        for (var i = 1; i < points.Count; i++) Line(points[i - 1], points[i]);
        if (close && points.Count > 1) Line(points[^1], points[0]);
    }

    public void Circle(Vector3 center, Vector3 normal, float radius, int segments = 90)
    {
        var sides = Sides(normal, radius);
        Arc(center, sides[0], sides[1], 360, segments);
    }

    /// <summary>Begins at one spoke and turns towards another that is square to it.</summary>
    public void Arc(Vector3 center, Vector3 from, Vector3 towards, float degrees, int segments) =>
        Path([.. Enumerable.Range(0, segments + 1).Select(i => degrees * i / segments)
            .Select(angle => center + from * MathHelper.CosDeg(angle) + towards * MathHelper.SinDeg(angle))], close: false);

    public void Box(Bounds box, Matrix4x4 space)
    {
        // Each bit of a corner's number stands for an axis; an edge joins corners that differ in one bit.
        for (var corner = 0; corner < 8; corner++)
            for (var bit = 1; bit < 8; bit <<= 1)
                if ((corner & bit) == 0) Line(At(corner), At(corner | bit));

        Vector3 At(int corner) => Vector3.Transform(box.Min + box.Size * new Vector3(corner & 1, corner >> 1 & 1, corner >> 2), space);
    }

    /// <summary>Four spokes around an axis, a quarter turn apart.</summary>
    public static Vector3[] Sides(Vector3 axis, float length)
    {
        var first = Near.Unit(Vector3.Cross(axis, axis is { X: 0, Y: 0 } ? Vector3.UnitY : Vector3.UnitZ)) * length;
        var second = Vector3.Cross(Near.Unit(axis), first);
        return [first, second, -first, -second];
    }
}

namespace Engine;

/// <summary>One point of a <see cref="Curve"/> with the slopes on its two sides.</summary>
public readonly record struct CurveKey(float Time, float Value, float InTangent = 0, float OutTangent = 0);

/// <summary>A keyframed curve. Outside the keys the end values hold; values may leave 0 to 1.</summary>
public sealed class Curve
{
    public static readonly Curve EaseInOut = new(new CurveKey(0, 0), new CurveKey(1, 1));
    private readonly CurveKey[] _keys;

    public Curve(params CurveKey[] keys) => _keys = [.. keys.OrderBy(k => k.Time)];

    /// <summary>Straight lines through points of (time, value).</summary>
    public static Curve Lines(params (float Time, float Value)[] points) => new([.. points.Select((p, i) =>
        new CurveKey(p.Time, p.Value, i > 0 ? Slope(points[i - 1], p) : 0, i + 1 < points.Length ? Slope(p, points[i + 1]) : 0))]);

    /// <summary>A soft line through points of (time, value) that never swings past them.</summary>
    public static Curve Smooth(params (float Time, float Value)[] points) => new([.. points.Select((p, i) =>
    {
        if (i == 0 || i + 1 == points.Length) return new CurveKey(p.Time, p.Value);
        var before = Slope(points[i - 1], p);
        var after = Slope(p, points[i + 1]);
        var slope = before * after <= 0
            ? 0
            : MathF.CopySign(MathF.Min(MathF.Abs(before + after) / 2, 3 * MathF.Min(MathF.Abs(before), MathF.Abs(after))), before);
        return new CurveKey(p.Time, p.Value, slope, slope);
    })]);

    /// <summary>Each value holds until the next point.</summary>
    public static Curve Steps(params (float Time, float Value)[] points) =>
        new([.. points.Select(static p => new CurveKey(p.Time, p.Value, 0, float.PositiveInfinity))]);

    private static float Slope((float T, float V) a, (float T, float V) b) => (b.V - a.V) / (b.T - a.T);

    public IReadOnlyList<CurveKey> Keys => _keys;
    public int Length => _keys.Length;

    public float Evaluate(float time)
    {
        if (_keys.Length == 0) return 0;
        if (time <= _keys[0].Time) return _keys[0].Value;
        if (time >= _keys[^1].Time) return _keys[^1].Value;
        var i = 1;
        while (_keys[i].Time < time) i++;
        var a = _keys[i - 1];
        var b = _keys[i];
        if (float.IsInfinity(a.OutTangent)) return time < b.Time ? a.Value : b.Value;
        var span = b.Time - a.Time;
        var t = (time - a.Time) / span;
        var t2 = t * t;
        var t3 = t * t * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.OutTangent
            + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.InTangent;
    }
}

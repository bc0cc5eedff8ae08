using Newtonsoft.Json;

namespace Runtime;

/// <summary>One stretch of a curve.</summary>
public class BaseDifficultConfig(int lppValue)
{
    /// <summary>Level progress in percent above which this stretch begins.</summary>
    public int lppValue = lppValue;

    public BaseDifficultConfig() : this(0) { }

    [JsonIgnore] public virtual string TrackingString => "";
    [JsonIgnore] public virtual string DebugString => "";

    /// <summary>The last stretch that begins before this progress, or the first; null of an empty curve.</summary>
    internal static T? Current<T>(IReadOnlyList<T>? curve, float progress, Func<T, int> beginning) where T : BaseDifficultConfig
    {
        if (curve is not { Count: > 0 }) return null;
        for (var i = 0; i < curve.Count; i++)
            if (beginning(curve[i]) >= progress) return curve[Math.Max(0, i - 1)];
        return curve[^1];
    }
}

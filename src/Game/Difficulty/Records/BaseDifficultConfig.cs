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

/// <summary>A stretch in which the points of a box are drawn between a least and a most.</summary>
public sealed class DifficultConfigV1(int lppValue, int mnbpValue, int mxbpValue) : BaseDifficultConfig(lppValue)
{
    /// <summary>What a curve without stretches answers.</summary>
    internal static readonly (int Min, int Max) Neutral = (0, 3);

    public int mnbpValue = mnbpValue, mxbpValue = mxbpValue;

    public DifficultConfigV1() : this(0, 0, 0) { }

    public override string TrackingString => $"{mnbpValue}_{mxbpValue}";
    public override string DebugString => $"\nConfig: {lppValue}\nMin Random Point: {mnbpValue}\nMax Random Point: {mxbpValue}\n";
}

/// <summary>Which of the two ways chooses box colours, and how far ahead layers get their colours.</summary>
public sealed class DifficultAlgorithmConfig
{
    public bool enableNewAlgorithm;
    /// <summary>Layers of each shelf that are coloured at the start; below 4 means 3.</summary>
    public int algorithmLayerDepth;
}

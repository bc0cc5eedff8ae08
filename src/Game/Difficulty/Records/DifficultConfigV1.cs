namespace Runtime;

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

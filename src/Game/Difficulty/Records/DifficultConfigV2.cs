namespace Runtime;

/// <summary>A stretch in which a box may cost so many points for each free hole of the tray.</summary>
public sealed class DifficultConfigV2(int lppValue, float point) : BaseDifficultConfig(lppValue)
{
    public float point = point;

    public DifficultConfigV2() : this(0, 0) { }

    public override string TrackingString => $"{point}";
    public override string DebugString => $"\nConfig: {lppValue}\nPoint: {point}\n";
}

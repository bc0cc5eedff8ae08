namespace Runtime;

/// <summary>A level's curve: how hard the next box should be at each moment of the level.</summary>
public interface ILevelDifficultConfigProvider
{
    /// <summary>Least and most points of the next box, for the older algorithm. Progress is in percent.</summary>
    (int Min, int Max) GetCurrentConfigV1(float levelProgress);
    /// <summary>Points of the next box for each free hole of the tray, for the newer algorithm.</summary>
    float GetCurrentConfigV2(float levelProgress);
    BaseDifficultConfig GetCurrentConfigBase(float levelProgress);
}

/// <summary>One stretch of a curve.</summary>
public class BaseDifficultConfig
{
    /// <summary>Level progress in percent above which this stretch begins.</summary>
    public int lppValue;

    [Newtonsoft.Json.JsonIgnore] public virtual string TrackingString => "";
    [Newtonsoft.Json.JsonIgnore] public virtual string DebugString => "";
}

public sealed class DifficultConfigV1 : BaseDifficultConfig
{
    public int mnbpValue, mxbpValue;

    public override string TrackingString => $"{mnbpValue}_{mxbpValue}";
    public override string DebugString => $"\nConfig: {lppValue}\nMin Random Point: {mnbpValue}\nMax Random Point: {mxbpValue}\n";
}

public sealed class DifficultConfigV2 : BaseDifficultConfig
{
    public float point;

    public override string TrackingString => $"{point}";
    public override string DebugString => $"\nConfig: {lppValue}\nPoint: {point}\n";
}

/// <summary>A curve as remote texts hold it.</summary>
public abstract class UnencryptedLevelDifficultConfig<T> : ILevelDifficultConfigProvider where T : BaseDifficultConfig, new()
{
    /// <summary>Ascending. Remote texts add to what a new record holds, so the first entry serves progress 0 only.</summary>
    public List<T> diffCurve = [];

    public abstract (int Min, int Max) GetCurrentConfigV1(float levelProgress);
    public abstract float GetCurrentConfigV2(float levelProgress);
    public BaseDifficultConfig GetCurrentConfigBase(float levelProgress) => Current(levelProgress) ?? new T();

    /// <summary>The last entry that begins before this progress, or the first.</summary>
    protected T? Current(float progress)
    {
        if (diffCurve.Count == 0) return null;
        var next = diffCurve.FindIndex(c => c.lppValue >= progress);
        return next < 0 ? diffCurve[^1] : diffCurve[Math.Max(0, next - 1)];
    }
}

public sealed class UnencryptedLevelDifficultConfigV1 : UnencryptedLevelDifficultConfig<DifficultConfigV1>
{
    public UnencryptedLevelDifficultConfigV1() => diffCurve.Add(new() { mxbpValue = 2 });

    public override (int Min, int Max) GetCurrentConfigV1(float levelProgress) =>
        Current(levelProgress) is { } entry ? (entry.mnbpValue, entry.mxbpValue) : (0, 3);
    public override float GetCurrentConfigV2(float levelProgress) => 0;
}

public sealed class UnencryptedLevelDifficultConfigV2 : UnencryptedLevelDifficultConfig<DifficultConfigV2>
{
    public UnencryptedLevelDifficultConfigV2() => diffCurve.Add(new() { point = .5f });

    public override (int Min, int Max) GetCurrentConfigV1(float levelProgress) => (0, 0);
    public override float GetCurrentConfigV2(float levelProgress) => Current(levelProgress)?.point ?? .5f;
}

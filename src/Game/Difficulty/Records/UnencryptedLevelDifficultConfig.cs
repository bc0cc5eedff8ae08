using Newtonsoft.Json;

namespace Runtime;

/// <summary>A curve as remote texts hold it.</summary>
public abstract class UnencryptedLevelDifficultConfig<T>(T first) : ILevelDifficultConfigProvider where T : BaseDifficultConfig, new()
{
    /// <summary>Ascending. Remote texts add to what a new record holds, so the first entry serves progress 0 only.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Reuse)]
    public List<T>? diffCurve = [first];

    public abstract (int Min, int Max) GetCurrentConfigV1(float levelProgress);
    public abstract float GetCurrentConfigV2(float levelProgress);
    public BaseDifficultConfig GetCurrentConfigBase(float levelProgress) => Current(levelProgress) ?? new T();

    protected T? Current(float progress) => BaseDifficultConfig.Current(diffCurve, progress, static entry => entry.lppValue);
}

/// <summary>A curve for the older algorithm.</summary>
public sealed class UnencryptedLevelDifficultConfigV1() : UnencryptedLevelDifficultConfig<DifficultConfigV1>(new(0, 0, 2))
{
    public override (int Min, int Max) GetCurrentConfigV1(float levelProgress) =>
        Current(levelProgress) is { } entry ? (entry.mnbpValue, entry.mxbpValue) : DifficultConfigV1.Neutral;
    public override float GetCurrentConfigV2(float levelProgress) => 0;
}

/// <summary>A curve for the newer algorithm.</summary>
public sealed class UnencryptedLevelDifficultConfigV2() : UnencryptedLevelDifficultConfig<DifficultConfigV2>(new(0, UsualPoint))
{
    private const float UsualPoint = .5f;

    public override (int Min, int Max) GetCurrentConfigV1(float levelProgress) => (0, 0);
    public override float GetCurrentConfigV2(float levelProgress) => Current(levelProgress)?.point ?? UsualPoint;
}

/// <summary>A stretch in which a box may cost so many points for each free hole of the tray.</summary>
public sealed class DifficultConfigV2(int lppValue, float point) : BaseDifficultConfig(lppValue)
{
    public float point = point;

    public DifficultConfigV2() : this(0, 0) { }

    public override string TrackingString => $"{point}";
    public override string DebugString => $"\nConfig: {lppValue}\nPoint: {point}\n";
}

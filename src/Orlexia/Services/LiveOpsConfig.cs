namespace Orlexia.Shared;

/// <summary>Base of a module's configuration, which designers edit in <c>assets/modules</c>.</summary>
public abstract class LiveOpsConfig
{
    public ECheckActiveTiming activationTiming = ECheckActiveTiming.OnLevelWin;

    /// <summary>Reads the configuration file of this name. Throws when it is missing or malformed.</summary>
    public static T Read<T>(string name) where T : LiveOpsConfig, new() =>
        FieldJson.Read<T>(Assets.LoadText("modules/" + name) ?? throw new FileNotFoundException($"There is no configuration {name}"));
}

namespace Pexa;

/// <summary>The settings of the SDK's core.</summary>
public sealed class PexaSetting : ScriptableSetting<PexaSetting>
{
    public ELogLevel logLevel = ELogLevel.Info;

    public ELogLevel LogLevel => logLevel;
}

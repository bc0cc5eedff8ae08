namespace Pexa.Advertisement.Max;

/// <summary>The ad units for a run in which remote values bring none.</summary>
public sealed class AdConfigMax : ScriptableSetting<AdConfigMax>
{
    public AdUnitData fallbackAndroid = new(), fallbackIos = new();

    public AdUnitData Fallback => OperatingSystem.IsIOS() ? fallbackIos : fallbackAndroid;
}

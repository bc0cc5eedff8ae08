namespace Pexa;

/// <summary>The devices of the team, to which the mediation sends test ads only.</summary>
public sealed class AdsTestDevicesProvider : ScriptableSetting<AdsTestDevicesProvider>
{
    public List<string> testDevices = [];

    public static IReadOnlyList<string> TestDevices => IsExist() ? Instance!.testDevices : [];
}

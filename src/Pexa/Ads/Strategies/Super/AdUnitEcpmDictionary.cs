namespace Pexa.Advertisement.Max;

/// <summary>The remote list of "ad unit id, eCPM", read once. Lines of another form are skipped.</summary>
public sealed class AdUnitEcpmDictionary : IAdEcpmProvider
{
    private readonly Dictionary<string, double> _adUnitFloorDictionary = [];

    public AdUnitEcpmDictionary()
    {
        foreach (var line in RemoteConfigUtility.GetRemoteConfigData(AdConst.AD_UNIT_BIDFLOOR_DICTIONARY_KEY, "").Split('\n'))
            if (line.Split(',', StringSplitOptions.TrimEntries) is [{ Length: > 0 } id, var number]
                && double.TryParse(number, NumberStyles.Any, CultureInfo.InvariantCulture, out var ecpm))
                _adUnitFloorDictionary[id] = ecpm;
    }

    public double GetEcpm(string adUnitId) => _adUnitFloorDictionary.GetValueOrDefault(adUnitId);
}

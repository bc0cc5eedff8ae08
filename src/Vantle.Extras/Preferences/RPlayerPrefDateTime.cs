namespace Vantle;

/// <summary>A stored date and time, without its zone. It is written at every save.</summary>
public sealed class RPlayerPrefDateTime(string pKey, DateTime pDefault)
    : RPlayerPrefValue<DateTime>(pKey, key => DateTime.TryParse(Preferences.GetText(key), out var stored) ? stored : pDefault)
{
    public override void SaveChange() => Write();
    protected override void Write() => Preferences.Set(key, ToString());
}

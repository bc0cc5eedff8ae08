namespace Vantle;

/// <summary>A stored switch. Only a stored 1 is true.</summary>
public sealed class RPlayerPrefBool(string pKey, bool pDefault = false)
    : RPlayerPrefValue<bool>(pKey, key => Engine.Preferences.GetInt(key, pDefault ? 1 : 0) == 1)
{
    protected override void Write() => Engine.Preferences.Set(key, Value);
}

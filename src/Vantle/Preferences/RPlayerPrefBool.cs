namespace Vantle;

/// <summary>A stored switch.</summary>
public sealed class RPlayerPrefBool(string pKey, bool pDefault = false)
    : RPlayerPrefValue<bool>(pKey, key => Engine.Preferences.GetBool(key, pDefault))
{
    protected override void Write() => Engine.Preferences.Set(key, Value);
}

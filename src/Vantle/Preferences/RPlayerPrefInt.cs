/*
 * Reads the number at construction, with pDefault as fallback; SaveChange writes it only after a
 * change.
 */
namespace Vantle;

/// <summary>A stored whole number.</summary>
public sealed class RPlayerPrefInt(string pKey, int pDefault = 0)
    : RPlayerPrefValue<int>(pKey, key => Engine.Preferences.GetInt(key, pDefault))
{
    protected override void Write() => Engine.Preferences.Set(key, Value);
}

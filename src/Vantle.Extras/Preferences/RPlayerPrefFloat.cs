/*
 * Reads through Preferences.GetFloat with pDefault as the fallback, and writes Value under the
 * same key.
 */
namespace Vantle;

/// <summary>A stored fractional number.</summary>
public sealed class RPlayerPrefFloat(string pKey, float pDefault = 0)
    : RPlayerPrefValue<float>(pKey, key => Preferences.GetFloat(key, pDefault))
{
    protected override void Write() => Preferences.Set(key, Value);
}

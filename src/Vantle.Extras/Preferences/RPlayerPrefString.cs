/*
 * Reads through Preferences.GetText with pDefault as the fallback, and writes Value under the same
 * key.
 */
namespace Vantle;

/// <summary>A stored text.</summary>
public sealed class RPlayerPrefString(string pKey, string pDefault = "")
    : RPlayerPrefValue<string>(pKey, key => Preferences.GetText(key, pDefault))
{
    protected override void Write() => Preferences.Set(key, Value);
}

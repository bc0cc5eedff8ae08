namespace Orlexia.Shared;

/// <summary>An asset reference that can be found in a list by a member of an enumeration.</summary>
public sealed class AssetBundleWithEnumKey<T, M>(T key, string reference) : AssetKeyReference<M>(reference) where T : Enum where M : class
{
    public readonly T key = key;
}

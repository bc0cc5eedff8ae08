namespace Orlexia.Shared;

/// <summary>An asset reference that can be found in a list by a number.</summary>
public sealed class AssetBundleWithIntKey<M>(int key, string reference) : AssetKeyReference<M>(reference) where M : class
{
    public readonly int key = key;
}

namespace Orlexia.Shared;

/// <summary>An asset reference that can be found in a list by members of two enumerations.</summary>
public sealed class AssetBundleWith2EnumKeys<T1, T2, M>(T1 key1, T2 key2, string reference) : AssetKeyReference<M>(reference)
    where T1 : Enum
    where T2 : Enum
    where M : class
{
    public readonly T1 key1 = key1;
    public readonly T2 key2 = key2;
}

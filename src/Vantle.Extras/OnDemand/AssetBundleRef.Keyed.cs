namespace Vantle;

/// <summary>An entry of a list of references that is looked up by a number.</summary>
public sealed class AssetBundleWithIntKey<M>(string reference) : AssetBundleRef<M>(reference) where M : class
{
    public int key { get; init; }
}

/// <summary>An entry of a list of references that is looked up by a member of an enumeration.</summary>
public sealed class AssetBundleWithEnumKey<T, M>(string reference) : AssetBundleRef<M>(reference) where T : struct, Enum where M : class
{
    public T key { get; init; }
}

/// <summary>An entry of a list of references that is looked up by members of two enumerations.</summary>
public sealed class AssetBundleWith2EnumKeys<T1, T2, M>(string reference) : AssetBundleRef<M>(reference)
    where T1 : struct, Enum where T2 : struct, Enum where M : class
{
    public T1 key1 { get; init; }
    public T2 key2 { get; init; }
}

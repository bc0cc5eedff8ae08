namespace Vantle;

/// <summary>Holds an asset reference of any kind and gives it back typed.</summary>
public sealed class AssetReferenceWrapper<T>(object? value) where T : class
{
    /// <summary>Null when the reference is of another kind.</summary>
    public T? Value => value as T;
}

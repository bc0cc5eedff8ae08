namespace Vantle;

/// <summary>Holds a scene object, component or asset and gives it back typed.</summary>
public sealed class EngineObjectWrapper<T>(object? value) where T : class
{
    /// <summary>Null when the object is of another type.</summary>
    public T? Value => value as T;
}

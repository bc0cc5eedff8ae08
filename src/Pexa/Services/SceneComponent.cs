namespace Pexa;

/// <summary>A component that is handed what it depends on, in place of looking it up.</summary>
public abstract class SceneComponent<T> : Component
{
    public abstract void Init(T value);
}

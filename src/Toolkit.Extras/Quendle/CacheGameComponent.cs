namespace Quendle;

/// <summary>A component that keeps its transform and one sibling component at hand.</summary>
/// <typeparam name="T">The sibling's class, or an interface of it.</typeparam>
public abstract class CacheGameComponent<T> : Component where T : class
{
    /// <summary>The sibling that was there at creation, or null.</summary>
    public T? component;

    public Transform CachedTransform { get; private set; } = null!;

    protected override void OnCreated()
    {
        CachedTransform = Transform;
        component ??= Get<T>();
    }
}

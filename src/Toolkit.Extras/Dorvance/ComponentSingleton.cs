namespace Dorvance.Common;

/// <summary>A component of which one exists at a time, and which ends with its scene.</summary>
public abstract class ComponentSingleton<T> : OnlyOne<T>, IDisposable where T : ComponentSingleton<T>
{
    /// <summary>The living one, also before its created hook has run; null when there is none.</summary>
    public static T? Instance => Current ?? Scenes.FindFirst<T>();

    public virtual void Dispose() { }
}

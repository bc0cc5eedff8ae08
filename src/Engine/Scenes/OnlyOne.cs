namespace Engine;

/// <summary>A component of which one exists at a time. While it lives, a second one destroys its own object.</summary>
/// <typeparam name="T">The derived class.</typeparam>
public abstract class OnlyOne<T> : Component where T : OnlyOne<T>
{
    private static readonly PerRun<T?> s_latest = new();

    /// <summary>The living one; null when there is none.</summary>
    public static T? Current => s_latest.Value.IsAlive() ? s_latest.Value : null;

    /// <summary>The one that was accepted last in this run, also after it was destroyed.</summary>
    protected static T? Latest => s_latest.Value;

    /// <summary>False for a second one, whose <see cref="Component.OnDestroyed"/> still runs.</summary>
    protected bool IsAccepted => s_latest.Value == this;

    protected internal sealed override void OnCreated()
    {
        if (Current != null)
        {
            Owner.Destroy();
            return;
        }
        s_latest.Value = (T)this;
        OnAccepted();
    }

    /// <summary>Takes the place of <see cref="OnCreated"/>. It is not called for a second one.</summary>
    protected virtual void OnAccepted() { }
}

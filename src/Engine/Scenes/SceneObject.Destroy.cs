namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>Destroys the object at the frame's end. <c>IsAlive</c> is false at once.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        Transform.LayoutChanged();
        MarkDestroyed();
        Graveyard.Bury(this);
    }

    public void Destroy(float afterSeconds) => DelayedCalls.Add(this, afterSeconds, Destroy);

    /// <summary>Destroys the object inside this call.</summary>
    public void DestroyNow()
    {
        if (!IsDestroyed) MarkDestroyed();
        Graveyard.End(this);
    }

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var child in ChildList) child.MarkDestroyed();
    }

    internal bool Ended { get; set; }

    internal void Detach()
    {
        Siblings?.Remove(this);
        Transform.LayoutChanged();
        Parent = null;
        Scene = null;
    }
}

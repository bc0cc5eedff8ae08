namespace Engine;

/// <summary>The nine places of a smaller thing in a larger one.</summary>
public enum Alignment { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }

/// <summary>Sizes that an element asks of the groups above it; −1 means not given.</summary>
public sealed class LayoutSize : Component, INeedsRect
{
    public Vector2 Minimum { get; set; } = new(-1);
    public Vector2 Preferred { get; set; } = new(-1);
    public Vector2 Flexible { get; set; } = new(-1);
    public bool Ignore { get; set; }
}

/// <summary>
/// Places its children each time something changes, once a frame after the late hooks, or at once by
/// <see cref="Rebuild"/>. Children whose own switch is off are skipped.
/// </summary>
public abstract class LayoutGroup : Component, INeedsRect
{
    public Insets Padding { get; set; }
    public Alignment Alignment { get; set; } = Alignment.MiddleCenter;

    /// <summary>What the group needs around its children.</summary>
    public abstract Vector2 PreferredSize { get; }
    protected internal abstract void Place();
    public void Rebuild() => LayoutQueue.RebuildNow(Rect);

    protected internal override void OnEnabled() => LayoutQueue.Add(Rect);

    protected IEnumerable<UiRect> Placed => Owner.Children
        .Where(static c => c is { ActiveSelf: true, IsDestroyed: false, HasRect: true } && c.Get<LayoutSize>() is not { Ignore: true })
        .Select(static c => c.Rect);
}

/// <summary>Makes its rectangle as large as its layout group or label prefers.</summary>
public sealed class FitContent : Component, INeedsRect
{
    public bool Width { get; set; } = true;
    public bool Height { get; set; } = true;
    protected internal override void OnEnabled() => LayoutQueue.Add(Rect);
}

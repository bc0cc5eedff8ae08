namespace Engine;

/// <summary>Makes its rectangle as large as its layout group, label or picture prefers.</summary>
public sealed class FitContent : Component, INeedsRect
{
    public bool Width { get; set; } = true;
    public bool Height { get; set; } = true;

    internal bool Fits(Axis axis) => Enabled && (axis == Axis.Horizontal ? Width : Height);
    protected internal override void OnEnabled() => LayoutQueue.Add(Rect);
}

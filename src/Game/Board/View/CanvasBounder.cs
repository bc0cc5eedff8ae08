namespace Runtime.Gameplay;

/// <summary>Measures a rectangle of the interface in the world behind it. Without a canvas or a camera it has no size.</summary>
public sealed class CanvasBounder : Component, INeedsRect
{
    [NotCopied] private Canvas? _canvas;

    public Canvas? Canvas => _canvas ??= Owner.GetInParents<Canvas>();

    public Vector3 GetPosition() => GetBounds().Center.WithZ();
    public Vector2 GetSize() => GetBounds().Size;

    public Area GetBounds()
    {
        if (Canvas == null || Camera.Main is not { } camera) return default;
        var pixels = WorldPoint.ScreenArea(Rect);
        return Area.FromCorners(camera.ScreenToWorld(pixels.Min), camera.ScreenToWorld(pixels.Max));
    }
}

namespace Engine;

/// <summary>The sorting layers in draw order.</summary>
public static class SortingLayers
{
    private static readonly List<string> s_names = ["Default", "Shelves", "UI", "Tutorial"];
    public static int IndexOf(string name) => Math.Max(0, s_names.IndexOf(name));
    public static IReadOnlyList<string> Names => s_names;
}

/// <summary>Something that the camera sees, sorted by layer, then order, then age.</summary>
public abstract class Visual : Component, ITinted
{
    private string _layer = "Default";

    public string SortingLayer { get => _layer; set => (_layer, LayerIndex) = (value, SortingLayers.IndexOf(value)); }
    internal int LayerIndex { get; private set; }
    public int SortingOrder { get; set; }
    public Color Color { get; set; } = Color.White;
    /// <summary>Hidden without being switched off.</summary>
    public bool Visible { get; set; } = true;
    [field: NotCopied] internal bool IsInDrawOrder { get; set; }
    /// <summary>The box around it in world units.</summary>
    public abstract Area Bounds { get; }
    protected internal abstract void Draw(DrawContext context);
}

public static class BoundsExtensions
{
    /// <summary>The upright box around a local rectangle, in world units.</summary>
    public static Area WorldBounds(this Transform transform, Area local)
    {
        var world = transform.World;
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        for (var i = 0; i < 4; i++)
        {
            var corner = Vector3.Transform(new Vector3(i % 2 == 0 ? local.X : local.X + local.Width, i < 2 ? local.Y : local.Y + local.Height, 0), world).XY();
            (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        }
        return Area.FromCorners(min, max);
    }
}

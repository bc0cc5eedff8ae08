namespace Engine;

/// <summary>Something that the camera sees, sorted by layer, then order, then age.</summary>
public abstract class Visual : Component, ITinted
{
    private string _layer = "Default";

    public string SortingLayer
    {
        get => _layer;
        set
        {
            _layer = value;
            LayerIndex = SortingLayers.IndexOf(value);
        }
    }

    internal int LayerIndex { get; private set; }
    public int SortingOrder { get; set; }
    public Color Color { get; set; } = Color.White;
    /// <summary>False hides the visual without disabling it.</summary>
    public bool Visible { get; set; } = true;
    [field: NotCopied] internal bool IsInDrawOrder { get; set; }
    /// <summary>The box around it in world units.</summary>
    public abstract Area Bounds { get; }
    protected internal abstract void Draw(DrawContext context);
}

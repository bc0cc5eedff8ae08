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
    /// <summary>
    /// Lies behind all that does not, whatever its layer and order. What rests there costs next to nothing, so this is for walls and
    /// furniture. Only a sprite's picture, size, colour and place may change. Inside a <see cref="SortingGroup"/> it has no effect.
    /// </summary>
    public bool OnGround { get; set; }
    [field: NotCopied] internal bool IsInDrawOrder { get; set; }
    /// <summary>The box around it in world units.</summary>
    public abstract Area Bounds { get; }
    protected internal abstract void Draw(DrawContext context);
}

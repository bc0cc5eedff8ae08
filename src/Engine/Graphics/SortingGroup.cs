namespace Engine;

/// <summary>Draws all sprites below it as one unit, sorted by this layer and order.</summary>
public sealed class SortingGroup : Component
{
    private static int s_active;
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

    protected internal override void OnEnabled() => s_active++;
    protected internal override void OnDisabled() => s_active--;

    /// <summary>The outermost group around a component, or null.</summary>
    internal static SortingGroup? Around(Component thing)
    {
        if (s_active == 0) return null;
        SortingGroup? outermost = null;
        for (var o = thing.Owner; o != null; o = o.Parent)
            if (o.Get<SortingGroup>() is { Enabled: true } group) outermost = group;
        return outermost;
    }
}

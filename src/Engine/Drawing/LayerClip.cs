namespace Engine;

/// <summary>
/// Confines one sorting layer of the world to a rectangle: outside it, things of that layer are neither drawn nor tapped.
/// Unlike a <see cref="SpriteMask"/> it costs next to nothing, however many things there are.
/// </summary>
public sealed class LayerClip : Component
{
    private static readonly List<LayerClip> s_active = [];

    public required string SortingLayer { get; init; }
    /// <summary>In world units, wherever the clip's own object stands.</summary>
    public Area Area { get; set; }

    protected internal override void OnEnabled() => s_active.Add(this);
    protected internal override void OnDisabled() => s_active.Remove(this);

    /// <summary>The clip of a layer, or null.</summary>
    internal static LayerClip? Of(int layerIndex)
    {
        foreach (var clip in s_active)
            if (SortingLayers.IndexOf(clip.SortingLayer) == layerIndex) return clip;
        return null;
    }
}

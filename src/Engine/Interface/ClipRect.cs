namespace Engine;

/// <summary>Lets nothing below it be seen or tapped outside its rectangle.</summary>
public sealed class ClipRect : Component, INeedsRect
{
    /// <summary>Radius of the clip's corners.</summary>
    public float Radius { get; set; }
}

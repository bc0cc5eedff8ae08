namespace Engine;

/// <summary>A shape that lets masked sprites through whose order lies between its back and front order.</summary>
public sealed class SpriteMask : Component
{
    public Sprite? Sprite { get; set; }
    public Vector2? Size { get; set; }
    public string SortingLayer { get; set; } = "Default";
    public int BackOrder { get; set; }
    public int FrontOrder { get; set; }
}

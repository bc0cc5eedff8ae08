namespace Engine;

/// <summary>Something drawn inside a rectangle of a canvas, in the order of the tree.</summary>
public abstract partial class Graphic : Component, INeedsRect, ITinted
{
    public Color Color { get; set; } = Color.White;
    /// <summary>True if the graphic catches pointers, also while its alpha is 0.</summary>
    public virtual bool CatchesPointer { get; set; }
    /// <summary>Draws the graphic grey or shiny.</summary>
    public Look Look { get; set; }
    /// <summary>Draws inside <see cref="UiRect.LocalArea"/>, with y pointing down.</summary>
    protected internal virtual void Draw(DrawContext context) { }
}

public enum Look
{
    Default,
    Grayscale,
    /// <summary>A band of light runs over an image every few seconds.</summary>
    Shiny,
}

public enum ImageKind { Simple, Sliced, Tiled, Filled }
public enum FillOrigin { Left, Right, Down, Up, Radial }

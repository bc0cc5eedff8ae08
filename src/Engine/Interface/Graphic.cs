namespace Engine;

/// <summary>Something drawn inside a rectangle of a canvas, in the order of the tree.</summary>
public abstract partial class Graphic : Component, INeedsRect, ITinted
{
    public Color Color { get; set; } = Color.White;
    /// <summary>Whether it stops pointers; also while its alpha is 0.</summary>
    public virtual bool CatchesPointer { get; set; }
    /// <summary>Greyed, as for things that are locked.</summary>
    public Look Look { get; set; }
    /// <summary>Draws inside <see cref="UiRect.LocalArea"/>, turned upside down as the context says.</summary>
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

/// <summary>A picture in a rectangle. A sprite with borders is sliced unless told otherwise.</summary>
public partial class Image : Graphic
{
    public Image() => CatchesPointer = true;
    public Image(string art) : this() => Sprite = Art.Get(art);

    public Sprite? Sprite { get; set; }
    public ImageKind Kind { get; set; }
    /// <summary>The visible share of a filled image, 0 to 1.</summary>
    public float FillAmount { get; set; } = 1;
    public FillOrigin FillOrigin { get; set; }
    /// <summary>Size of a sliced image's corners: 2 makes them half as large.</summary>
    public float PixelsPerUnitMultiplier { get; set; } = 1;
    /// <summary>Keeps the picture's proportions inside the rectangle.</summary>
    public bool KeepAspect { get; set; }
    /// <summary>Keeps the proportions and fills the whole rectangle, running over two of its sides: grounds of screens.</summary>
    public bool Covers { get; set; }
    /// <summary>Where a band of light lies on its way across the picture, 0 to 1; <see cref="Shine"/> moves it.</summary>
    public float? ShineAt { get; set; }
    /// <summary>Off: children are drawn, the picture is not.</summary>
    public bool Visible { get; set; } = true;

    /// <summary>Takes the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (Sprite != null) Rect.Size = Sprite.Size;
    }
}

namespace Engine;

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
    /// <summary>True keeps the proportions and covers the whole rectangle, overflowing two of its sides: backgrounds.</summary>
    public bool Covers { get; set; }
    /// <summary>Where a band of light lies on its way across the picture, 0 to 1; <see cref="Shine"/> moves it.</summary>
    public float? ShineAt { get; set; }
    /// <summary>False hides the picture, but not its children.</summary>
    public bool Visible { get; set; } = true;

    /// <summary>Takes the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (Sprite != null) Rect.Size = Sprite.Size;
    }
}

namespace Vantle.UI;

/// <summary>An icon with a caption, such as a reward or a line of a toast. It finds both among its children unless they are set.</summary>
public class ImageWithTextLabel : Component, INeedsRect
{
    private Image? m_Img;
    private Label? m_Txt;

    public Image image { get => m_Img ??= Owner.GetInChildren<Image>(includeInactive: true)!; set => m_Img = value; }
    public Label label { get => m_Txt ??= Owner.GetInChildren<Label>(includeInactive: true)!; set => m_Txt = value; }
    public UiRect rectTransform => Rect;

    /// <summary>Sizes the image for each new sprite, by <see cref="fixedSize"/>.</summary>
    public bool autoResize { get; set; }
    /// <summary>With one side given, the icon takes that side and keeps its proportions. With both it is its own size at most.</summary>
    public Vector2 fixedSize { get; set; }

    /// <summary>Setting the sprite that is shown does nothing.</summary>
    public Sprite? sprite
    {
        get => image.Sprite;
        set
        {
            if (image.Sprite != value) SetSprite(value);
        }
    }

    public void SetSprite(Sprite? pSprite)
    {
        image.Sprite = pSprite;
        if (autoResize && pSprite != null) ResizeImage();
    }

    protected virtual void ResizeImage()
    {
        if (fixedSize is { X: > 0, Y: > 0 }) image.SetNativeSize(fixedSize);
        else if (fixedSize.X > 0) image.SketchByWidth(fixedSize.X);
        else if (fixedSize.Y > 0) image.SketchByHeight(fixedSize.Y);
    }
}

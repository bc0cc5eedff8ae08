namespace Vantle.UI;

/// <summary>An icon with a caption, such as a reward or a line of a toast. It finds both among its children unless they are set.</summary>
public class ImageWithTextLabel : Component, INeedsRect
{
    private Image? m_Img;
    private Label? m_Txt;

    public Image image { get => m_Img ??= Owner.GetInChildren<Image>(includeInactive: true)!; set => m_Img = value; }
    public Label label { get => m_Txt ??= Owner.GetInChildren<Label>(includeInactive: true)!; set => m_Txt = value; }

    /// <summary>The box that icons of all proportions are fitted into; 0 leaves a side free, and both leave the image as it is.</summary>
    public Vector2 fixedSize { get; set; }

    public Sprite? sprite
    {
        get => image.Sprite;
        set
        {
            if (image.Sprite == value) return;
            image.Sprite = value;
            if (value == null || fixedSize == Vector2.Zero) return;
            var scale = MathF.Min(Share(fixedSize.X, value.Size.X), Share(fixedSize.Y, value.Size.Y));
            image.Rect.SizeDelta = value.Size * scale;

            static float Share(float room, float size) => room > 0 ? room / size : float.MaxValue;
        }
    }
}

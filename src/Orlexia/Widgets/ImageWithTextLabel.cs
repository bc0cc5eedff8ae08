namespace Orlexia.Shared;

/// <summary>A picture with a text. What it is not given, it finds among its children.</summary>
public sealed class ImageWithTextLabel : Component, INeedsRect
{
    private Image? m_Image;
    private Label? m_Text;

    public Image Image { get => m_Image ??= Owner.GetInChildren<Image>(includeInactive: true)!; set => m_Image = value; }
    public Label Label { get => m_Text ??= Owner.GetInChildren<Label>(includeInactive: true)!; set => m_Text = value; }
    public string Text { get => Label.Text; set => Label.Text = value; }
}

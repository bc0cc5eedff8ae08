namespace Vantle.UI;

/// <summary>The older icon with a caption. After resizing, its image also takes the proportions of its picture.</summary>
public class ImageWithText : ImageWithTextLabel
{
    public string text { get => label.Text; set => label.Text = value; }

    protected override void ResizeImage()
    {
        base.ResizeImage();
        image.PerfectRatio();
    }
}

namespace Toolkit;

/// <summary>
/// Gives what lies below it the units that pictures are drawn in: 1080 × 1920 of them always fit the window. (Plain canvas
/// units are smaller in most windows, because 1080 × 2340 of them fit.) So it has the size of the pictures on the board.
/// </summary>
public sealed class PictureUnits : Component, INeedsRect
{
    private static readonly Vector2 s_picture = new(1080, 1920);

    protected override void OnEnabled()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Screen.Resized -= Fit;

    private void Fit()
    {
        var scale = MathF.Min(Screen.Width / s_picture.X, Screen.Height / s_picture.Y) / Canvas.ScaleFactor;
        Rect.Fill();
        (Rect.AnchorMin, Rect.AnchorMax) = (new(.5f - .5f / scale), new(.5f + .5f / scale));
        Rect.LocalScale = new(scale);
    }
}

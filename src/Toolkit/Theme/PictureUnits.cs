namespace Toolkit;

/// <summary>
/// Gives what lies below it the units that pictures are drawn in: 1080 × 1920 of them always fit the window, above a banner.
/// (Plain canvas units are smaller in most windows, because 1080 × 2340 of them fit.) So it has the size of the pictures on
/// the board.
/// </summary>
public sealed class PictureUnits : Component, INeedsRect
{
    private static readonly Vector2 s_picture = new(1080, 1920);

    protected override void OnEnabled()
    {
        ScreenSafeArea.Changed += Fit;
        Fit();
    }

    protected override void OnDisabled() => ScreenSafeArea.Changed -= Fit;

    private void Fit()
    {
        var free = ScreenSafeArea.Free;
        var scale = MathF.Min(free.Width / s_picture.X, free.Height / s_picture.Y) / Canvas.ScaleFactor;
        Rect.Fill();
        Rect.AnchorMin = (free.Center - free.Size / 2 / scale) / Screen.Size;
        Rect.AnchorMax = (free.Center + free.Size / 2 / scale) / Screen.Size;
        Rect.LocalScale = new(scale);
    }
}

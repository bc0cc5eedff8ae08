namespace Toolkit;

/// <summary>
/// Scales its subtree so that 1080 × 1920 units fit the window above the banner, which is the scale of the board's pictures. Plain
/// canvas units are smaller in most windows, because 1080 × 2340 of them fit.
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

namespace Runtime.Gameplay;

/// <summary>
/// Gives its subtree the scale of the stall's picture, which in wide windows is larger than that of popups. Its parent has
/// <see cref="PictureUnits"/>.
/// </summary>
public sealed class StallUnits : Component, INeedsRect
{
    protected override void OnEnabled()
    {
        ScreenSafeArea.Changed += Fit;
        Fit();
    }

    protected override void OnDisabled() => ScreenSafeArea.Changed -= Fit;

    private void Fit()
    {
        var free = ScreenSafeArea.Free.Size;
        var scale = StallView.Scale / MathF.Min(free.X / StallView.Picture.X, free.Y / StallView.Picture.Y);
        Rect.Fill();
        Rect.AnchorMin = new(.5f - .5f / scale);
        Rect.AnchorMax = new(.5f + .5f / scale);
        Rect.LocalScale = new(scale);
    }
}

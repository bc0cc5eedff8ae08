namespace Runtime.UI;

/// <summary>Sizes a background picture so that it covers the screen, and lowers it on wide screens.</summary>
public sealed class BackgroundScaleByScreen : ScreenCover
{
    private Vector2? _builtPosition;

    protected override void Fit(float scale)
    {
        _builtPosition ??= Rect.AnchoredPosition;
        Rect.SizeDelta = ImageSize * scale;
        Rect.AnchoredPosition = (Screen.Size.Y / Screen.Size.X) switch
        {
            <= 1.3f => new(0, -400),
            <= 1.6f => new(0, -150),
            _ => _builtPosition.Value,
        };
    }
}

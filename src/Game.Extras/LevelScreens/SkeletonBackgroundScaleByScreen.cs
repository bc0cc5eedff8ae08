namespace Runtime.UI;

/// <summary>Scales an animated background that stands on its lower edge so that it covers the screen, and keeps it centred.</summary>
public sealed class SkeletonBackgroundScaleByScreen : ScreenCover
{
    private Vector3? _builtScale;

    protected override void Fit(float scale)
    {
        _builtScale ??= Rect.LocalScale;
        Rect.LocalScale = _builtScale.Value * new Vector3(scale, scale, 1);
        Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = -ReferencedResolution.Y * Rect.LocalScale.Y / 2 };
    }
}

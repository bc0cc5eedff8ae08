namespace Runtime.UI;

/// <summary>Base of the backgrounds that cover the canvas in any window. They fit when they wake and after every resize.</summary>
public abstract class ScreenCover : Component, INeedsRect
{
    private Vector2 _fittedScreen;

    /// <summary>The art's size in pixels.</summary>
    public required Vector2 ImageSize { get; init; }
    public Vector2 ReferencedResolution { get; init; } = new(1080, 1920);

    protected override void OnCreated() => Refit();

    protected override void OnFrame()
    {
        if (Screen.Size != _fittedScreen) Refit();
    }

    private void Refit()
    {
        var screen = _fittedScreen = Screen.Size;
        var canvas = screen.X / screen.Y > ReferencedResolution.X / ReferencedResolution.Y
            ? ReferencedResolution with { X = MathF.Floor(screen.X * ReferencedResolution.Y / screen.Y) }
            : ReferencedResolution with { Y = MathF.Floor(screen.Y * ReferencedResolution.X / screen.X) };
        Fit(MathF.Max(canvas.X / ImageSize.X, canvas.Y / ImageSize.Y));
    }

    /// <param name="scale">At this scale the art covers the canvas.</param>
    protected abstract void Fit(float scale);
}

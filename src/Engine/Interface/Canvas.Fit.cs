/*
 * Sizes and places root canvases that are not of the World kind, on enabling and whenever FitAll
 * runs.
 */
namespace Engine;

public sealed partial class Canvas
{
    private static readonly List<Canvas> s_active = [];
    /// <summary>
    /// Whether the last Fit drove the rectangle, so that Drive(null) runs once when fitting ends.
    /// </summary>
    private bool _fitted;

    protected internal override void OnEnabled()
    {
        s_active.Add(this);
        Fit();
    }

    protected internal override void OnDisabled() => s_active.Remove(this);

    /// <summary>Fits every root canvas to the window, or to its camera.</summary>
    internal static void FitAll()
    {
        foreach (var canvas in s_active) canvas.Fit();
    }

    private void Fit()
    {
        var fits = Kind != CanvasKind.World && IsRoot;
        if (fits) FitWindow();
        else if (_fitted) Rect.Drive(null);
        _fitted = fits;
    }

    private void FitWindow()
    {
        var size = Screen.Size / ScaleFactor;
        Rect.Drive(size);
        // Zero for a centred pivot; a pivot of (0, 0) with a size of 800 by 600 gives (-400,
        // -300), which keeps the rectangle centred.
        var fromMiddle = (Rect.Pivot - new Vector2(.5f)) * size;
        if (Kind == CanvasKind.Overlay)
        {
            Place(Screen.Size / 2 + fromMiddle * ScaleFactor, ScaleFactor);
        }
        else if ((Camera ?? Camera.Main) is { } camera)
        {
            // World units per canvas unit: an orthographic size of 5 over a height of 1000 gives
            // 0.01.
            var scale = camera.OrthographicSize * 2 / size.Y;
            Place(camera.Transform.Position.XY() + fromMiddle * scale, scale);
        }
    }

    private void Place(Vector2 position, float scale)
    {
        // Unchanged values must not make the whole tree below compute its places anew.
        if (Rect.Position.XY() != position) Rect.Position = position.WithZ();
        Rect.LocalScale = new(scale, scale, scale);
    }
}

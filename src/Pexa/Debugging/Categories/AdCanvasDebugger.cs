namespace Pexa.Advertisement.Max;

/// <summary>The page that opens the live overlay of the ads.</summary>
public sealed class AdCanvasDebugger : DebuggerCategoryT<AdCanvasDebugger>
{
    public override DebuggerButton[] Buttons => [new("Show Canvas Debugger", ShowCanvas)];

    /// <summary>The debug canvas makes way, because the overlay is for watching the ads while the game is played.</summary>
    public static void ShowCanvas()
    {
        UnifiedAdCanvasDebugger.Open();
        CanvasSdkDebugger.Hide();
    }
}

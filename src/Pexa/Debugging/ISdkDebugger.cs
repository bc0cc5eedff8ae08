namespace Pexa;

/// <summary>The service that opens the SDK's debug canvas.</summary>
public interface ISdkDebugger
{
    void ShowVisualizer();
    /// <summary>Shows a text in the canvas's dialog.</summary>
    void ShowStringInfo(string? title, string? content);
}

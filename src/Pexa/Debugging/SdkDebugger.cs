namespace Pexa;

/// <summary>The game's way to the debug canvas. Without a registered <see cref="ISdkDebugger"/> it logs an error.</summary>
public static class SdkDebugger
{
    public static void Show() => IGlobalService<ISdkDebugger>.Global?.ShowVisualizer();
    public static void ShowStringInfo(string? title, string? content) =>
        IGlobalService<ISdkDebugger>.Global?.ShowStringInfo(title, content);
}

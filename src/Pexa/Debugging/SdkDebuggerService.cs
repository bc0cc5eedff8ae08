using Pexa.Advertisement.Max;

namespace Pexa;

/// <summary>Serves <see cref="SdkDebugger"/> with <see cref="CanvasSdkDebugger"/>.</summary>
public sealed class SdkDebuggerService : ISdkDebugger
{
    /// <summary>Registers the service and the templates of its screens. Nothing is built before it is shown.</summary>
    public static void Init()
    {
        if (IGlobalService<ISdkDebugger>.Exist) return;
        IGlobalService<ISdkDebugger>.Register(new SdkDebuggerService());
        Assets.Register(nameof(CanvasSdkDebugger), CanvasSdkDebugger.Build);
        Assets.Register(nameof(PanelAdMaxDebugger), PanelAdMaxDebugger.Build);
    }

    public void ShowVisualizer() => CanvasSdkDebugger.ShowVisualizer();
    public void ShowStringInfo(string? title, string? content) => CanvasSdkDebugger.ShowStringInfo(title, content);
}

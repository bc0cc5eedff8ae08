namespace Pexa;

// The one canvas of the running scene, created from its template when it is first shown.
public sealed partial class CanvasSdkDebugger
{
    private static readonly PerRun<CanvasSdkDebugger?> _instance = new();

    private static CanvasSdkDebugger? Live => _instance.Value.OrNull();

    public static void ShowVisualizer() => (Live ?? CreateInstance())?.Owner.SetActive(true);

    public static void Hide() => Live?.Owner.SetActive(false);

    public static void ShowStringInfo(string? title, string? content)
    {
        ShowVisualizer();
        Live?.dialogStringInfo.Show(string.IsNullOrEmpty(title) ? "Info" : title, content ?? "");
    }

    public static void RefreshAllStatic() => Live?.RefreshAll();

    public static void SetAutoRefreshStatic(bool enabled, float interval)
    {
        if (Live is not { } canvas) return;
        canvas.autoRefresh = enabled;
        canvas.refreshInterval = Math.Max(interval, ShortestRefreshInterval);
        canvas._lastRefreshTime = Time.Now;
    }

    public static void RegisterCategoryStatic(IDebuggerCategory? category)
    {
        if (Live is { } canvas) canvas.RegisterCategory(category);
        else Warn("Cannot register category - debugger not initialized. Call SdkDebugger.Show() first.");
    }

    public static void UnregisterCategoryStatic(string? categoryName) => Live?.UnregisterCategory(categoryName);

    /// <summary>Null, with an error in the log, when the template is missing or holds no canvas.</summary>
    private static CanvasSdkDebugger? CreateInstance()
    {
        try
        {
            if (Assets.Load<SceneObject>(nameof(CanvasSdkDebugger))?.Get<CanvasSdkDebugger>() is { } template)
                return _instance.Value = template.Copy();
            Log.Error("SdkDebugger: The canvas template was not found among the assets");
        }
        catch (Exception error) { Log.Error("SdkDebugger: Failed to create instance: " + error.Message); }
        return null;
    }
}

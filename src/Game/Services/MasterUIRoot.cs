namespace LiveOps.UI;

/// <summary>The layer above all scenes: it covers the screen while a level or a scene is changed.</summary>
public sealed class MasterUIRoot
{
    public static MasterUIRoot Instance { get; } = new();

    public void StartLoadingScreenForNewLevel(Action? onMiddleLoading, string placement, int pBackgroundLevel) => onMiddleLoading?.Invoke();

    public void StartLoadingScreenForNewScene(string sceneName, Action? onMiddleLoading, string placement, int pBackgroundLevel)
    {
        onMiddleLoading?.Invoke();
        if (Scenes.IsDefined(sceneName)) Scenes.LoadAsync(sceneName).Forget();
    }
}

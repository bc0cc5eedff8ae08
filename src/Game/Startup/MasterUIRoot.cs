using Runtime.UI;

namespace LiveOps.UI;

/// <summary>The layer above all scenes: the cover that closes while a scene or level changes, and what shields ads and purchases.</summary>
public sealed class MasterUIRoot : PanelRoot
{
    private const int Order = 1000;
    private static readonly PerRun<MasterUIRoot?> s_instance = new();
    private readonly InitializerLoadingPanel m_sceneTransitionScreen = InitializerLoadingPanel.Build();
    private readonly DebugEntry m_debugEntry = DebugEntry.Build();

    private SceneObject? breakAdLayer;
    private LoadingIapLayer? loadingIapLayer;

    /// <summary>Created at first use. It outlives all scenes.</summary>
    public static MasterUIRoot Instance => s_instance.Value ??= Create();

    /// <summary>The scene or the level changes just now.</summary>
    public bool IsLoading => m_sceneTransitionScreen.IsRunning;

    /// <summary>Covers the screen, changes the scene, and opens when the new one says that it is ready.</summary>
    /// <param name="sceneName">Where to.</param>
    /// <param name="onMiddleLoading">Called when nothing of the old scene is seen any more.</param>
    /// <param name="placement">The cover's name in reports.</param>
    /// <param name="pBackgroundLevel">The cover shows how hard this level is; below 1 the player's own.</param>
    public void StartLoadingScreenForNewScene(string sceneName, Action? onMiddleLoading, string placement, int pBackgroundLevel) =>
        m_sceneTransitionScreen.LoadIntoNewScene(sceneName, onMiddleLoading, placement, pBackgroundLevel);

    /// <summary>The same around a change inside the present scene, which <paramref name="onMiddleLoading"/> begins.</summary>
    public void StartLoadingScreenForNewLevel(Action? onMiddleLoading, string placement, int pBackgroundLevel) =>
        m_sceneTransitionScreen.MiddleLoading(onMiddleLoading, placement, pBackgroundLevel);

    /// <summary>Throws: this root has no panels to choose from.</summary>
    protected override PanelController? OnReceivedPanelRequest(string panelTypeFullName, object? value) =>
        throw new NotImplementedException($"{nameof(MasterUIRoot)} serves no request for {panelTypeFullName}");

    private static MasterUIRoot Create()
    {
        var root = new MasterUIRoot();
        Scenes.Kept.Add(Ui.Screen("Master", Order).With(root, root.m_sceneTransitionScreen, root.m_debugEntry));
        return root;
    }

    /// <summary>Says that an advertisement comes, so that nobody taps into it by mistake.</summary>
    public void ShowBreakAd()
    {
        breakAdLayer ??= Owner.Add(Ui.Box("AdBreak").With([
            Theme.Shade(),
            Theme.Rays(1100),
            Ui.Box("Sign", 300, 300).With([new PopIn(), Ui.Picture("icon-video", 300)]),
        ]).Off());
        breakAdLayer.SetActive(true);
    }

    public void HideBreakAd() => breakAdLayer?.SetActive(false);

    public bool IsLoadingIAPShowing => loadingIapLayer is { Owner.ActiveSelf: true };

    /// <summary>Keeps taps away while the store answers. Ads use it as well, until one is seen.</summary>
    /// <param name="stopsTime">The game stands still below it.</param>
    public void ShowLoadingIAP(bool stopsTime = false) => (loadingIapLayer ??= Owner.Add(LoadingIapLayer.Build())).Show(stopsTime);
    public void HideLoadingIAP() => loadingIapLayer?.Hide();
}

namespace LiveOps.UI;

/// <summary>
/// Creates the buttons of the features that are open or teased, and orders them by unlock level. Each button keeps itself up to
/// date afterwards.
/// </summary>
public sealed class PageMainSideMenu : Component, INeedsRect
{
    private List<FeatureButton> featureButtons = [];

    public static PageMainSideMenu Build(string name, List<FeatureButton> entries)
    {
        var menu = new PageMainSideMenu { featureButtons = entries };
        Ui.Box(name).With([menu]);
        return menu;
    }

    /// <summary>The menu of the features whose buttons belong there.</summary>
    public static PageMainSideMenu Build(string name, ButtonPlace place) => Build(name, [.. HomeFeatures.All
        .Where(feature => feature.Button != null && feature.ButtonPlace == place)
        .Select(static feature => new FeatureButton(feature.Id, feature.Button)
        {
            siblingIndex = feature.ButtonIndex,
        })]);

    public async Task CheckButtons()
    {
        foreach (var entry in featureButtons)
        {
            if (entry.IsActivated() || entry.IsTeased() || entry.feature == LiveOpsFeature.None) await entry.CreateButton(Owner);
            else entry.SetActive(false);
        }

        var created = featureButtons.FindAll(static entry => entry.instance.IsAlive());
        var place = 0;
        foreach (var entry in created.OrderBy(static entry => entry.GetUnlockLevel()))
            if (entry.instance!.Get<UnlockableFeatureButton>() != null) entry.instance.SiblingIndex = place++;

        await Frames.Next(Owner.DestroyToken);
        foreach (var entry in created)
            if (entry.siblingIndex != FeatureButton.ByUnlockLevel) entry.instance!.SiblingIndex = entry.siblingIndex;
        foreach (var entry in created)
            if (entry.feature == LiveOpsFeature.None) entry.instance!.SetAsLastSibling();
    }

    /// <summary>Null when the feature has no entry here, or its button was not created.</summary>
    public SceneObject? GetButton(LiveOpsFeature feature) => GetFeatureButton(feature)?.instance;

    public FeatureButton? GetFeatureButton(LiveOpsFeature feature) => featureButtons.Find(entry => entry.feature == feature);
    public void SetFeatureActive(LiveOpsFeature feature, bool active) => GetFeatureButton(feature)?.SetActive(active);

    protected override void OnDestroyed()
    {
        foreach (var entry in featureButtons) entry.templateRef?.Unload();
    }

    /// <summary>One entry of a side menu: a feature, and the template of its button or the key under which that is registered.</summary>
    public sealed class FeatureButton(LiveOpsFeature feature, string? key = null)
    {
        public const int ByUnlockLevel = -1, Last = int.MaxValue;

        /// <summary>A button of <see cref="LiveOpsFeature.None"/> is always created and stands last.</summary>
        public LiveOpsFeature feature { get; } = feature;
        public SceneObject? template { get; init; }
        /// <summary>Used when there is no <see cref="template"/>.</summary>
        public AssetBundleRef<SceneObject>? templateRef { get; } = key == null ? null : new(key);
        /// <summary>A fixed position in the menu.</summary>
        public int siblingIndex { get; init; } = ByUnlockLevel;
        public SceneObject? instance { get; private set; }

        public bool IsActivated() => SaveDataCollection.Instance.IsFeatureActivated(feature);
        public bool IsTeased() => SaveDataCollection.Instance.IsFeatureTeased(feature);
        public int GetUnlockLevel() => SaveDataCollection.Instance.GetUnlockLevel(feature);

        public void SetActive(bool active) => instance?.SetActive(active);

        /// <summary>A template that fails to load is logged as a warning and leaves the entry without a button.</summary>
        public async Task CreateButton(SceneObject parent)
        {
            if (instance != null) return;
            if (template == null) await LoadTemplate(parent.DestroyToken);
            instance ??= (template ?? templateRef?.asset)?.Copy(parent);
        }

        private async Task LoadTemplate(CancellationToken token)
        {
            if (templateRef == null) return;
            try { await templateRef.LoadAsync(null, token); }
            catch (Exception error) when (error is not OperationCanceledException)
            {
                Log.Warning($"[FeatureButton] Failed to load prefab for feature {feature}: {error.Message}");
            }
        }
    }
}

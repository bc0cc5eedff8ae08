namespace LiveOps.UI;

public sealed partial class PageMainSideMenu
{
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

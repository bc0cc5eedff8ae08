namespace LiveOps.UI;

/// <summary>
/// Creates the buttons of the features that are open or teased, and orders them by unlock level. Each button keeps itself up to
/// date afterwards.
/// </summary>
public sealed partial class PageMainSideMenu : Component, INeedsRect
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
}

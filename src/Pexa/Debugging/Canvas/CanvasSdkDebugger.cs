namespace Pexa;

/// <summary>The SDK's screen for developers: one line for each check of the set-up, and one folding group for each page.</summary>
public sealed partial class CanvasSdkDebugger : Component
{
    private const float ShortestRefreshInterval = .1f;

    public bool autoRefresh;
    /// <summary>Seconds of game time.</summary>
    public float refreshInterval = 1;

    [NotCopied] private readonly List<DebuggerCategoryGroup> _categoryGroups = [];
    [NotCopied] private readonly OrderedDictionary<string, IDebuggerCategory> _registeredCategories = [];
    private double _lastRefreshTime;

    /// <summary>Adds a page that cannot be found by its class. Of two with one name the later stays.</summary>
    public void RegisterCategory(IDebuggerCategory? category)
    {
        if (category == null) Warn("Cannot register null category");
        else if (string.IsNullOrEmpty(category.Name)) Warn("Cannot register category with empty name");
        else
        {
            _registeredCategories[category.Name] = category;
            CreateGroup(category);
        }
    }

    public void UnregisterCategory(string? categoryName)
    {
        if (categoryName != null && _registeredCategories.Remove(categoryName) && _categoryGroups.Count > 0) BuildCategories();
    }

    /// <summary>Reads the getters and dumps the objects again.</summary>
    public void RefreshAll()
    {
        _categoryGroups.RemoveAll(static group => !group.IsAlive());
        foreach (var group in _categoryGroups) group.Refresh();
    }

    protected override void OnCreated() => btnClose.Clicked += Hide;

    protected override void OnEnabled()
    {
        dialogStringInfo.Owner.SetActive(false);
        _lastRefreshTime = Time.Now;
        BuildValidators();
        BuildCategories();
    }

    protected override void OnDisabled() => _categoryGroups.Clear();

    protected override void OnFrame()
    {
        if (!autoRefresh || Time.Now - _lastRefreshTime < refreshInterval) return;
        RefreshAll();
        _lastRefreshTime = Time.Now;
    }

    private void BuildValidators()
    {
        Empty(validationGrid);
        foreach (var validator in InterfaceInheritorFinder.CreateInstancesOfAllInheritors<IValidator>())
        {
            try { elementTemplate.Copy(validationGrid).Set(validator); }
            catch (Exception error) { Warn($"Failed to create validator element for {validator.Name}: {error.Message}"); }
        }
    }

    private void BuildCategories()
    {
        Empty(categoryGrid);
        _categoryGroups.Clear();
        var found = InterfaceInheritorFinder.CreateInstancesOfAllInheritors<IDebuggerCategory>();
        foreach (var category in found.Concat(_registeredCategories.Values)) CreateGroup(category);
    }

    private void CreateGroup(IDebuggerCategory category)
    {
        try
        {
            var group = debuggerElementTemplate.Copy(categoryGrid);
            group.Set(category);
            _categoryGroups.Add(group);
        }
        catch (Exception error) { Warn($"Failed to create category element for {category.Name}: {error.Message}"); }
    }

    private static void Empty(SceneObject grid)
    {
        while (grid.Children.Count > 0) grid.Children[^1].DestroyNow();
    }

    private static void Warn(string message) => Log.Warning("SdkDebugger: " + message);
}

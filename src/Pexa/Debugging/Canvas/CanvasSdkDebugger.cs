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

    private static readonly PerRun<CanvasSdkDebugger?> _instance = new();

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
            var name = validator.GetType().Name;
            try
            {
                name = validator.Name;
                elementTemplate.Copy(validationGrid).Set(validator);
            }
            catch (Exception error) { Warn($"Failed to create validator element for {name}: {error.Message}"); }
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
        var name = category.GetType().Name;
        try
        {
            name = category.Name;
            var group = debuggerElementTemplate.Copy(categoryGrid);
            group.Set(category);
            _categoryGroups.Add(group);
        }
        catch (Exception error) { Warn($"Failed to create category element for {name}: {error.Message}"); }
    }

    private static void Empty(SceneObject grid)
    {
        while (grid.Children.Count > 0) grid.Children[^1].DestroyNow();
    }

    private static void Warn(string message) => Log.Warning("SdkDebugger: " + message);

    // The one canvas of the running scene, created from its template when it is first shown.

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

/// <summary>One check on the debug canvas: its name, and its result in the colour of its gravity.</summary>
public sealed class ValidatorElement : Component
{
    public static readonly Color ValidColor = new(0, 1, 0), InvalidColor = new(1, 0, 0);
    public static readonly Color WarningColor = DebugUi.Yellow, NoneColor = Color.White;

    private Label txtName = null!, txtStatus = null!;

    public void Set(IValidator? validator)
    {
        if (validator == null) return;
        Name = txtName.Text = validator.Name;
        var isValid = validator.IsValid;
        txtStatus.Text = isValid ? "Valid" : "Invalid";
        txtStatus.Color = isValid ? ValidColor : validator.Level switch
        {
            EValidatorLevel.None => NoneColor,
            EValidatorLevel.Warning => WarningColor,
            _ => InvalidColor,
        };
    }

    internal static ValidatorElement Build()
    {
        var line = new ValidatorElement
        {
            txtName = DebugUi.Text("Name", "", 34).FillWidth(24, 220),
            txtStatus = DebugUi.Text("Status", "", 34, bold: true, TextAlign.Right).Width(180).Right(24),
        };
        Ui.Box("Validator", 1, 62).With(line, new Image { Color = DebugUi.Card }, line.txtName, line.txtStatus);
        return line;
    }
}

namespace Pexa;

/// <summary>One page on the debug canvas: its title, and below that its rows and buttons, which start folded away.</summary>
public sealed class DebuggerCategoryGroup : Component
{
    private CategoryGroupTitle title = null!;
    private Button btnTemplate = null!;
    private DebuggerElementField debuggerElementField = null!;
    private SceneObject grid = null!;
    [NotCopied] private readonly List<(DebuggerElementField Row, string? Name, Func<string> Read)> _fieldElements = [];

    /// <summary>Draws the page. When the page throws, the group keeps its title.</summary>
    public void Set(IDebuggerCategory category)
    {
        Name = category.Name;
        title.Set(category.Name);
        foreach (var element in grid.Children.ToArray()) element.DestroyNow();
        _fieldElements.Clear();
        foreach (var field in (category.Fields ?? []).OfType<DebuggerField>()) AddRow(field.Name, field.GetValue);
        foreach (var field in (category.ObjectFields ?? []).OfType<DebuggerObjectField>())
            AddRow(field.Name, () => ClassUtility.GetStringDebugData(field.Value));
        foreach (var action in (category.Buttons ?? []).OfType<DebuggerButton>()) AddButton(action);
        RefreshFields();
    }

    /// <summary>Reads the values of all rows again. Before <see cref="Set"/> there are none.</summary>
    public void Refresh() => RefreshFields();

    private void RefreshFields()
    {
        foreach (var (row, name, read) in _fieldElements) row.Set(name, read());
    }

    protected override void OnCreated() => title.OnClick += () => grid.SetActive(!grid.ActiveSelf);
    protected override void OnEnabled() => grid.SetActive(false);

    private void AddRow(string? name, Func<string> read) => _fieldElements.Add((debuggerElementField.Copy(grid), name, read));

    private void AddButton(DebuggerButton action)
    {
        var button = btnTemplate.Copy(grid);
        button.Name = button.Owner.GetInChildren<Label>(includeInactive: true)!.Text = action.Name ?? "";
        button.Clicked += action.Action;
    }

    internal static DebuggerCategoryGroup Build()
    {
        var flow = new FlowLayoutGroup { Spacing = 6, ChildForceExpandWidth = true, Alignment = Alignment.UpperLeft };
        var group = new DebuggerCategoryGroup
        {
            title = CategoryGroupTitle.Build(),
            btnTemplate = DebugUi.Button("Button", "", "#35506E", 1, 1, 32),
            debuggerElementField = DebuggerElementField.Build(),
            grid = Ui.Box("Grid", 1, 1).With(flow, new FitContent { Width = false }),
        };
        group.btnTemplate.Owner.Add(new LayoutSize { Preferred = new(480, 88), Flexible = new(1, -1) });
        DebugUi.List("Group", 6).With(group, group.title, group.grid);
        return group;
    }
}

/// <summary>One row of a page. A tap shows its whole text in the dialog.</summary>
public sealed class DebuggerElementField : Component, IPointerClick
{
    private const int LongestValue = 20;

    private Label title = null!, value = null!;
    private string? _title, _value;

    public void Set(string? title, string? value)
    {
        _title = title;
        _value = value;
        Name = this.title.Text = title ?? "";
        var isLong = value?.Length > LongestValue;
        this.value.Text = isLong ? "Click to show!" : value ?? "NULL";
        this.value.Color = isLong ? DebugUi.Cyan : Color.White;
    }

    public void OnPointerClick(PointerEvent e) => CanvasSdkDebugger.ShowStringInfo(_title, _value);

    internal static DebuggerElementField Build()
    {
        var row = new DebuggerElementField
        {
            title = DebugUi.Text("Title", "", 34).FillWidth(24, 460),
            value = DebugUi.Text("Value", "", 34, bold: true, TextAlign.Right).Width(420).Right(24),
        };
        var wholeRow = new LayoutSize { Preferred = new(float.MaxValue, 64) };
        Ui.Box("Field", 1, 1).With(row, wholeRow, new Image { Color = DebugUi.Card }, row.title, row.value);
        return row;
    }
}

namespace Pexa.Advertisement.Max;

/// <summary>The column of one format in the overlay: its header, and the rows of its ad units.</summary>
internal sealed class OverlayColumn(string title, string prefix, SceneObject content)
{
    public const string InterstitialTitle = "INTERSTITIAL", RewardedTitle = "REWARDED";
    public static readonly Color DetailColor = new(.85f, .75f, .55f);

    private readonly List<AdUnitVisualizerBase> _floorRows = [];
    private AdUnitVisualizer? _defaultRow;
    private SceneObject? _floorList;
    private string _floors = "";

    public SceneObject Content => content;

    public static OverlayColumn Interstitial(SceneObject content) => new(InterstitialTitle, "Inter", content);
    public static OverlayColumn Rewarded(SceneObject content) => new(RewardedTitle, "Rew", content);

    public static Button Button(string name, string label, Action action, Color color, float width)
    {
        var button = DebugUi.Button(name, label, color, width, 40, 20);
        button.Clicked += action;
        return button;
    }

    public Label AddText(string name, string text, float size, Color color)
    {
        var label = DebugUi.Text(name, text, size).Tinted(color);
        content.With(label);
        return label;
    }

    /// <summary>The row of a strategy that has one unit for each format.</summary>
    public void AddOnlyUnitRow() => _defaultRow = AddRow<AdUnitVisualizer>(content, $"Default{prefix}Vis", 60);

    /// <summary>Adds the row of the default unit, and below it the list for the priced ones.</summary>
    /// <param name="floors">The strategy's short name for its floors, which its objects bear.</param>
    public void AddUnitRows(string floors)
    {
        _floors = floors;
        _defaultRow = AddRow<AdUnitVisualizer>(content, prefix + "DefaultVis", 60);
        _floorList = content.Add(DebugUi.List($"{prefix}{floors}Container", 4));
    }

    public void ShowHeader(Label header, bool isReady, int retries) => header.Text = $"> {title}   Ready={isReady}   Retry={retries}";

    public void ShowDefaultUnit(AdUnit? unit)
    {
        if (unit != null) _defaultRow!.SetAdUnit(unit);
    }

    /// <summary>Rows are added as needed, and never removed.</summary>
    public void ShowFloorUnits<TRow>(AdUnit[] units) where TRow : AdUnitVisualizerBase, new()
    {
        for (var i = 0; i < units.Length; i++)
        {
            if (i == _floorRows.Count) _floorRows.Add(AddRow<TRow>(_floorList!, $"{_floors}Vis_{i}", 80));
            _floorRows[i].SetAdUnit(units[i]);
        }
    }

    private static TRow AddRow<TRow>(SceneObject parent, string name, float minimumHeight) where TRow : Component, new() =>
        parent.Add(Ui.Box(name, 1, 1).With(new LayoutSize { Minimum = new(-1, minimumHeight) })).Add<TRow>();
}

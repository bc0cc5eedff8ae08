/*
 * Puts one stage at a time into a running window app and lays a navigation bar and a hidden list
 * of stages over it. A browser serves a single stage: its index is fixed when it is built, and
 * going on restarts the app with a new stage and a new browser. Keys, bar and list entries all end
 * in the same method, which wraps the index around. The list only changes between shown and
 * hidden, so toggling it leaves the stage running.
 */
using System.Numerics;
using Engine;
using Toolkit;

namespace Workbench;

/// <summary>
/// Shows one stage after the other in the window. Its bar names the stage; the arrow keys or a click on the bar's ends
/// go on, Tab or a click on the name lists them all.
/// </summary>
internal sealed class Browser : Component
{
    private const float BarHeight = 84;
    private readonly IReadOnlyList<Stage> _stages;
    private readonly int _shown;
    private readonly SceneObject _list;

    public static void Open(IReadOnlyList<Stage> stages, string name)
    {
        Files.DataFolder = Path.Combine(Path.GetTempPath(), "workbench"); // stages must not touch the player's own game
        // FindIndex gives -1 when no name contains the text; the Max below turns that into the
        // first stage.
        var first = stages.ToList().FindIndex(s => s.Name.Contains(name, StringComparison.OrdinalIgnoreCase));
        WindowApp.Run(() => Show(stages, Math.Max(0, first)));
    }

    private static void Show(IReadOnlyList<Stage> stages, int index)
    {
        stages[index].Show();
        var browser = new Browser(stages, index);
        // A stage may load scenes of its own, so the browser is kept across them; otherwise the
        // bar would go with the scene it was made in.
        new SceneObject("Browser") { new Canvas { SortingOrder = 30000 }, browser, browser.Bar(), browser._list }.KeepAcrossScenes();
    }

    private Browser(IReadOnlyList<Stage> stages, int shown)
    {
        _stages = stages;
        _shown = shown;
        // Built after the fields above are set, because it reads the stages.
        _list = List();
        _list.SetActive(false);
    }

    protected internal override void OnFrame()
    {
        if (Input.WentDown(Key.Right)) Go(_shown + 1);
        if (Input.WentDown(Key.Left)) Go(_shown - 1);
        if (Input.WentDown(Key.Tab)) _list.SetActive(!_list.ActiveSelf);
    }

    private void Go(int index)
    {
        // Adding the count first keeps -1 from staying negative: with 5 stages, -1 becomes 4 and 5
        // becomes 0.
        index = (index + _stages.Count) % _stages.Count;
        WindowApp.Restart(() => Show(_stages, index));
    }

    private SceneObject Bar()
    {
        var bar = new SceneObject("Bar")
        {
            Theme.Shade(),
            Tappable("<", 44, () => Go(_shown - 1), 0, .12f),
            Tappable($"{_stages[_shown].Name}   {_shown + 1}/{_stages.Count}", 34, () => _list.SetActive(!_list.ActiveSelf), .12f, .88f),
            Tappable(">", 44, () => Go(_shown + 1), .88f, 1),
        };
        bar.Rect.AnchorMin = Vector2.Zero;
        bar.Rect.AnchorMax = Vector2.UnitX;
        bar.Rect.Pivot = Vector2.Zero;
        bar.Rect.SizeDelta = new(0, BarHeight);
        return bar;
    }

    private SceneObject List()
    {
        var columns = _stages.Count > 40 ? 3 : 2;
        // Rounds up, so that a part-filled last row counts. 90 stages make 3 columns and 30 rows,
        // whose cells shrink from 64 to 58 high to fit.
        var rows = (_stages.Count + columns - 1) / columns;
        var cell = new Vector2(1040f / columns, MathF.Min(64, 1740f / rows));
        var grid = new GridLayout { Columns = columns, CellSize = cell, Alignment = Alignment.UpperCenter, Padding = new(20) };
        var list = new SceneObject("List") { Theme.Shade(.93f), grid };
        for (var i = 0; i < _stages.Count; i++)
        {
            // Each button needs its own copy: the lambdas would otherwise share i, which equals
            // the count once the loop ends, and all would lead to the first stage.
            var index = i;
            list.Add(Tappable(_stages[i].Name, cell.Y * .5f, () => Go(index), 0, 1));
        }
        list.Rect.Fill(new(0, BarHeight, 0, 0));
        return list;
    }

    /// <summary>
    /// The button spans its parent's full height and, in width, the share between from and to, both
    /// from 0 to 1.
    /// </summary>
    private static SceneObject Tappable(string text, float size, Action clicked, float from, float to)
    {
        var o = new SceneObject(text)
        {
            new Label { Text = text, FontSize = size, Style = TextStyle.Label, RichText = false, CatchesPointer = true },
            new Button { Clicked = clicked },
        };
        o.Rect.AnchorMin = new(from, 0);
        o.Rect.AnchorMax = new(to, 1);
        o.Rect.SizeDelta = Vector2.Zero;
        return o;
    }
}

/*
 * Click toggles a list that Open builds anew from the current options and Close destroys. Picking
 * a line sets Index, then closes the list. Changes of options or index all end in the private Set,
 * which clamps the index, writes the caption and, if asked, calls Changed.
 */
namespace Engine;

/// <summary>Shows one of several texts; a click opens the list of them.</summary>
public class Dropdown : Button
{
    private const int AboveAll = 30000;
    private const float Margin = 16;
    /// <summary>Longer lists scroll.</summary>
    private const float MaxHeight = 600;
    [NotCopied] private SceneObject? _list;
    private IReadOnlyList<string> _options = [];
    private int _index;

    /// <summary>Shows the chosen text.</summary>
    public Label? Caption { get; set; }
    /// <summary>The picture behind the list.</summary>
    public Sprite? Ground { get; set; }
    public Action<int>? Changed { get; set; }

    /// <summary>
    /// Clamps the old index to the new list without calling Changed: index 4 with three options
    /// becomes 2.
    /// </summary>
    public IReadOnlyList<string> Options { get => _options; set { _options = value; SetSilently(_index); } }
    public int Index { get => _index; set => Set(value, notify: true); }
    public void SetSilently(int index) => Set(index, notify: false);
    public bool IsOpen => _list.IsAlive();

    public override void Click()
    {
        if (!IsInteractable) return;
        // Clicked handlers run before the list is built, so options they set already show in it.
        base.Click();
        if (IsOpen) Close();
        else Open();
    }

    protected internal override void OnDisabled() => Close();

    public void Close()
    {
        _list?.Destroy();
        _list = null;
    }

    private void Open()
    {
        var width = Rect.Width;
        var lines = Ui.Column("Lines");
        for (var i = 0; i < _options.Count; i++) lines.Add(MakeLine(i, width - 2 * Margin));
        // The height is read on the next line, so the lines must be laid out now.
        LayoutQueue.Rebuild(lines.Rect);
        var height = MathF.Min(MaxHeight, lines.Rect.Height);
        _list = Ui.Box("List").With([
            new Canvas { OverrideSorting = true, SortingLayer = "Tutorial", SortingOrder = AboveAll },
            Ui.Box("Outside", 10000, 10000).With([new Image { Color = Color.Clear }, new Button { Clicked = Close }]),
            Ui.Box("Ground", width, height + 2 * Margin).Bottom(-height - 2 * Margin).With([
                new Image { Sprite = Ground, Color = Ground == null ? "#FFF3D6" : Color.White },
                Ui.Scroll(lines, width - 2 * Margin, height),
            ]),
        ]);
        Owner.Add(_list);
    }

    private SceneObject MakeLine(int index, float width)
    {
        var line = Ui.Box("Line", width, 76).With([
            new Image { Color = index == _index ? "#FFC04A66" : Color.Clear }, Ui.Text(_options[index], 40, TextStyle.Body)]);
        line.Add<Button>().Clicked = () =>
        {
            Index = index;
            Close();
        };
        return line;
    }

    private void Set(int index, bool notify)
    {
        // With no options the index becomes 0, and the caption is emptied below.
        index = Math.Clamp(index, 0, Math.Max(0, _options.Count - 1));
        // Compared after clamping: asking for 9 when the last index, 2, is already chosen counts
        // as no change.
        var changed = index != _index;
        // Stored before Changed is called, so handlers read the new Index.
        _index = index;
        if (Caption != null) Caption.Text = index < _options.Count ? _options[index] : "";
        if (changed && notify) Changed?.Invoke(index);
    }
}

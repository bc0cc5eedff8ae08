using System.Globalization;

namespace Engine;

/// <summary>
/// An input field. A tap or <see cref="TakeFocus"/> gives it the focus; Enter, Escape or a tap elsewhere takes that away.
/// </summary>
public class TextField : Control, IPointerDown
{
    private string _text = "";
    private int _caret;
    /// <summary>After Ctrl+A: the next edit replaces the whole text.</summary>
    private bool _allSelected;
    /// <summary>How much of the text, up to the caret, an input method still composes.</summary>
    private int _composing;
    private Composition _composed = Composition.None;
    private double _shownSince;
    [NotCopied] private Image? _mark;

    /// <summary>The field that has the keyboard focus, or null. Shortcuts should be ignored meanwhile.</summary>
    public static TextField? Focused { get; private set; }

    /// <summary>Shows the text, as it stands: tags have no effect.</summary>
    public Label? Label { get; set; }
    /// <summary>Seen while there is no text.</summary>
    public Label? Hint { get; set; }
    public int MaxLength { get; set; } = 100;
    /// <summary>Long texts wrap, and Enter starts a line.</summary>
    public bool MultiLine { get; set; }
    /// <summary>Called with the whole text after each change by the player, also while an input method composes.</summary>
    public Action<string>? Edited { get; set; }
    /// <summary>Called with the text when the player confirms it with Enter.</summary>
    public Action<string>? Submitted { get; set; }

    /// <summary>Whether the player still chooses letters, such as the Chinese ones for a name spelled in Latin letters.</summary>
    public bool IsComposing => _composing > 0;

    /// <summary>How far right in the window the next letter, or what is being converted, begins, in pixels.</summary>
    internal float CaretPixel => Label == null ? 0 : WorldPoint.ToScreen(Label.Rect, Label.GapBefore(Converted.Start)).X;

    /// <summary>The part of a composition that is being converted. Else it is empty, and lies where the composition begins.</summary>
    private (int Start, int End) Converted
    {
        get
        {
            var start = _caret - _composing;
            return (start + Math.Min(_composed.From, _composing), start + Math.Min(_composed.To, _composing));
        }
    }

    /// <summary>What is still composed belongs to the text, and stays when the focus goes elsewhere.</summary>
    public string Text
    {
        get => _text;
        set
        {
            _text = Cut(value, MaxLength);
            MoveTo(_text.Length);
        }
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (!IsInteractable) return;
        TakeFocus();
        MoveTo(Label != null && WorldPoint.Contains(Rect, e.Position)
            ? Label.IndexAt(WorldPoint.ToLocal(Label.Rect, e.Position))
            : _text.Length);
    }

    /// <summary>Makes it ready for typing, behind what is there.</summary>
    public void TakeFocus()
    {
        if (Focused != this) Focused?.LetGo();
        Focused = this;
        MoveTo(_text.Length);
    }

    public void LetGo()
    {
        if (Focused == this)
        {
            EndComposing();
            Focused = null;
        }
        MoveTo(_caret);
    }

    protected internal override void OnEnabled() => Show();
    protected internal override void OnDisabled() => LetGo();

    protected internal override void OnFrame()
    {
        if (Focused != this) return;
        if (Input.PointerWentDown && !WorldPoint.Contains(Rect, Input.PointerPosition)) LetGo();
        else ReadKeys();
        _mark?.Visible = _mark.Color.A < 1 || (Time.UnscaledNow - _shownSince) % 1 < .6f;
    }

    private void ReadKeys()
    {
        // Ctrl may just have ended a composition, whose letters must not replace the whole text.
        if (Input.WentDownWithControl(Key.A) && _composing == 0) SelectAll();
        ReadText();
        if (Input.WasTyped(Key.Backspace)) Replace(Before(_caret), _caret, "");
        if (Input.WasTyped(Key.Delete)) Replace(_caret, After(_caret), "");
        if (Input.WasTyped(Key.Left)) MoveTo(RunsBackward ? After(_caret) : Before(_caret));
        if (Input.WasTyped(Key.Right)) MoveTo(RunsBackward ? Before(_caret) : After(_caret));
        if (Input.WentDown(Key.Home)) MoveTo(0);
        if (Input.WentDown(Key.End)) MoveTo(_text.Length);
        if (MultiLine && Input.WasTyped(Key.Enter)) Replace(_caret, _caret, "\n");
        else if (Input.WentDown(Key.Enter))
        {
            LetGo(); // first, for the listener may give the focus back
            Submitted?.Invoke(_text);
        }
        if (Input.WentDown(Key.Escape)) LetGo();
    }

    /// <summary>True in Arabic and Hebrew, where the next letter stands on the left.</summary>
    private bool RunsBackward => Label?.RunsBackwardAt(_caret) == true;

    /// <summary>What an input method still composes counts as typed.</summary>
    internal void EndComposing()
    {
        var composed = Input.Composed.Text;
        Input.KeepComposed();
        ReadText(composed);
    }

    /// <summary>Takes what was typed, and in place of what was composed the present composition.</summary>
    private void ReadText(string kept = "")
    {
        var typed = Input.TakeTyped() + kept;
        if (typed.Length == 0 && Input.Composed == _composed) return;
        _composed = Input.Composed;
        Replace(_caret - _composing, _caret, typed, _composed.Text);
    }

    public void SelectAll()
    {
        MoveTo(_text.Length);
        _allSelected = _text.Length > 0;
        Show();
    }

    private void Replace(int from, int to, string with, string composed = "")
    {
        if (_allSelected)
        {
            from = 0;
            to = _text.Length;
        }
        var typed = with.Length;
        with = Cut(with + composed, MaxLength - _text.Length + to - from);
        if (with.Length == 0 && from == to) return;
        _text = _text[..from] + with + _text[to..];
        _caret = from + with.Length;
        _composing = Math.Max(0, with.Length - typed);
        _allSelected = false;
        Show();
        Edited?.Invoke(_text);
    }

    private void MoveTo(int caret)
    {
        if (Focused == this) Input.KeepComposed();
        _composed = Composition.None;
        _composing = 0;
        _caret = caret;
        _allSelected = false;
        Show();
    }

    // The index after the text element at this one. Emoji and some accents take several chars and must not be split.
    private int After(int i) => i < _text.Length ? i + StringInfo.GetNextTextElementLength(_text, i) : i;

    private int Before(int i)
    {
        var before = 0;
        for (var at = 0; at < i; at = After(at)) before = at;
        return before;
    }

    private static string Cut(string text, int length)
    {
        if (text.Length <= length) return text;
        var end = 0;
        while (end + StringInfo.GetNextTextElementLength(text, end) is var next && next <= length) end = next;
        return text[..end];
    }

    private void Show()
    {
        _shownSince = Time.UnscaledNow;
        if (Hint != null) Hint.Enabled = _text.Length == 0 && Focused != this;
        if (Label == null) return;
        Label.RichText = false;
        Label.Wrap = MultiLine;
        Label.Text = _text;
        Label.Underlined = _composing > 0 ? (_caret - _composing, _caret) : default;
        if (Focused != this)
        {
            _mark?.Owner.SetActive(false);
            return;
        }
        if (!_mark.IsAlive())
        {
            _mark = Ui.Block(Label.Style.Fill, 5, Label.FontSize * 1.1f).Named("Caret");
            Label.Owner.Add(_mark);
        }
        _mark.Owner.SetActive(true);
        PlaceMark(_mark, Label);
    }

    /// <summary>The mark is the caret, or a veil over the selected text or the converted part of a composition.</summary>
    private void PlaceMark(Image mark, Label label)
    {
        var veiled = _allSelected ? label.BlockPlace : PlaceOfConverted(label);
        mark.Color = mark.Color.WithAlpha(veiled == null ? 1 : .35f);
        mark.Rect.SizeDelta = veiled?.Size ?? new(5, label.FontSize * 1.1f);
        mark.Rect.AnchoredPosition = veiled?.Center ?? label.GapBefore(_caret) + new Vector2(3, 0);
    }

    /// <summary>Null unless the input method converts one of several words, and this one lies on one line.</summary>
    private Area? PlaceOfConverted(Label label)
    {
        var (start, end) = Converted;
        if (start == end || end - start == _composing) return null;
        var left = label.GapBefore(start);
        var right = label.GapBefore(end);
        var height = label.FontSize * 1.1f;
        return left.Y == right.Y ? new(left.X, left.Y - height / 2, right.X - left.X, height) : null;
    }
}

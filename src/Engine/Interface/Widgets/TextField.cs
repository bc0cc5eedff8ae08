using System.Globalization;
using System.Text;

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
    private bool _isEdited;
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
    /// <summary>Called with the whole text when the player has changed it, also while an input method composes.</summary>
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
            TakeComposed();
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
        EndComposing();
        TellEdited();
        if (Focused == this) Focused = null;
        MoveTo(_caret);
    }

    protected internal override void OnEnabled() => Show();
    protected internal override void OnDisabled() => LetGo();

    protected internal override void OnFrame()
    {
        if (Focused != this) return;
        if (Input.PointerWentDown && !WorldPoint.Contains(Rect, Input.PointerPosition)) LetGo();
        else ReadStrokes();
        _mark?.Visible = _mark.Color.A < 1 || (Time.UnscaledNow - _shownSince) % 1 < .6f;
    }

    /// <summary>Hands what was typed to the field with the focus, which may change on the way.</summary>
    private static void ReadStrokes()
    {
        while (Input.ReadStroke(out var stroke)) Focused?.Take(stroke);
        Focused?.TellEdited();
    }

    /// <summary>Takes all that was typed up to now. What an input method still composes counts as typed.</summary>
    internal static void FinishTyping()
    {
        ReadStrokes();
        Focused?.EndComposing();
        Focused?.TellEdited();
    }

    private void Take(Stroke stroke)
    {
        if (stroke.Composed is { } composed) Write("", composed);
        else if (stroke.Text.Length > 0) Write(stroke.Text, _composed);
        else Press(stroke);
    }

    private void Press(Stroke stroke)
    {
        switch (stroke.Key)
        {
            case Key.A when stroke.WithControl:
                SelectAll();
                break;
            case Key.Backspace:
                EndComposing();
                Replace(Before(_caret), _caret, "");
                break;
            case Key.Delete:
                EndComposing();
                Replace(_caret, After(_caret), "");
                break;
            case Key.Left:
                MoveTo(RunsBackward ? After(_caret) : Before(_caret));
                break;
            case Key.Right:
                MoveTo(RunsBackward ? Before(_caret) : After(_caret));
                break;
            case Key.Home:
                MoveTo(0);
                break;
            case Key.End:
                MoveTo(_text.Length);
                break;
            case Key.Enter when MultiLine:
                EndComposing();
                Replace(_caret, _caret, "\n");
                break;
            case Key.Enter when !stroke.IsRepeat:
                LetGo(); // first, for the listener may give the focus back
                Submitted?.Invoke(_text);
                break;
            case Key.Escape when !stroke.IsRepeat:
                LetGo();
                break;
        }
    }

    /// <summary>True in Arabic and Hebrew, where the next letter stands on the left.</summary>
    private bool RunsBackward => Label?.RunsBackwardAt(_caret) == true;

    /// <summary>Puts what was typed, and then the present composition, in the place of the last one.</summary>
    private void Write(string typed, Composition composed)
    {
        if (typed.Length == 0 && composed == _composed) return;
        _composed = composed;
        Replace(_caret - _composing, _caret, typed, composed.Text);
    }

    /// <summary>What an input method still composes counts as typed.</summary>
    private void EndComposing()
    {
        var composed = TakeComposed();
        if (composed.Length > 0) Write(composed, Composition.None);
    }

    /// <summary>Makes the input method forget what it composes.</summary>
    private string TakeComposed()
    {
        var composed = _composed.Text;
        _composed = Composition.None;
        if (composed.Length > 0) Input.KeepComposed(composed);
        return composed;
    }

    private void TellEdited()
    {
        if (!_isEdited) return;
        _isEdited = false;
        Edited?.Invoke(_text);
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
        // An accent may come after the letter that it belongs to.
        var letter = _text[Before(from)..from];
        var typed = JoinAccents(letter + with);
        var isJoined = !typed.StartsWith(letter, StringComparison.Ordinal);
        if (isJoined) from -= letter.Length;
        else typed = typed[letter.Length..];
        var inserted = Cut(typed + composed, MaxLength - _text.Length + to - from);
        if (inserted.Length == 0 && (from == to || isJoined)) return;
        _text = _text[..from] + inserted + _text[to..];
        _caret = from + inserted.Length;
        _composing = Math.Max(0, inserted.Length - typed.Length);
        _allSelected = false;
        _isEdited = true;
        Show();
    }

    private void MoveTo(int caret)
    {
        EndComposing();
        _composing = 0;
        _caret = Math.Min(caret, _text.Length);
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

    /// <summary>Makes one letter of a letter and its accents, where there is such a one. Some keyboards type them apart.</summary>
    private static string JoinAccents(string text)
    {
        var joined = new StringBuilder();
        for (int at = 0, next; at < text.Length; at = next)
        {
            next = at + StringInfo.GetNextTextElementLength(text, at);
            var apart = text[at..next];
            var whole = apart.Normalize();
            joined.Append(whole.Length < apart.Length ? whole : apart);
        }
        return joined.ToString();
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

namespace Engine;

/// <summary>A line of text that the player writes. A tap takes it in hand; Enter, Escape or a tap elsewhere lets it go.</summary>
public class TextField : Control, IPointerDown
{
    private string _text = "";
    private int _caret;
    private float _shownSince;
    [NotCopied] private Image? _mark;

    /// <summary>The field that gets the keys now: shortcuts should rest meanwhile.</summary>
    public static TextField? Focused { get; private set; }

    /// <summary>Shows the text, as it stands: tags have no effect.</summary>
    public Label? Label { get; set; }
    /// <summary>Seen while there is no text.</summary>
    public Label? Hint { get; set; }
    public int MaxLength { get; set; } = 100;
    /// <summary>Told the whole text after each change by the player.</summary>
    public Action<string>? Edited { get; set; }
    /// <summary>Told the text when the player confirms it with Enter.</summary>
    public Action<string>? Submitted { get; set; }

    public string Text
    {
        get => _text;
        set
        {
            _text = Cut(value, MaxLength);
            _caret = _text.Length;
            Show();
        }
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (!IsInteractable) return;
        Focused = this;
        _caret = _text.Length;
        Show();
    }

    public void LetGo()
    {
        if (Focused == this) Focused = null;
        Show();
    }

    protected internal override void OnEnabled() => Show();
    protected internal override void OnDisabled() => LetGo();

    protected internal override void OnFrame()
    {
        if (Focused != this) return;
        if (Input.PointerWentDown && !WorldPoint.Contains(Rect, Input.PointerPosition)) LetGo();
        else ReadKeys();
        _mark?.Visible = (Time.UnscaledNow - _shownSince) % 1 < .6f;
    }

    private void ReadKeys()
    {
        if (Input.Typed.Length > 0) Replace(_caret, _caret, Input.Typed);
        if (Input.WasTyped(Key.Backspace)) Replace(Before(_caret), _caret, "");
        if (Input.WasTyped(Key.Delete)) Replace(_caret, After(_caret), "");
        if (Input.WasTyped(Key.Left)) MoveTo(Before(_caret));
        if (Input.WasTyped(Key.Right)) MoveTo(After(_caret));
        if (Input.WentDown(Key.Home)) MoveTo(0);
        if (Input.WentDown(Key.End)) MoveTo(_text.Length);
        if (Input.WentDown(Key.Enter)) Submitted?.Invoke(_text);
        if (Input.WentDown(Key.Enter) || Input.WentDown(Key.Escape)) LetGo();
    }

    private void Replace(int from, int to, string with)
    {
        with = Cut(with, MaxLength - _text.Length + to - from);
        if (with.Length == 0 && from == to) return;
        _text = _text[..from] + with + _text[to..];
        MoveTo(from + with.Length);
        Edited?.Invoke(_text);
    }

    private void MoveTo(int caret)
    {
        _caret = caret;
        Show();
    }

    // Rare letters take two places in a text and must not be cut apart.
    private int Before(int i) => i > 1 && char.IsLowSurrogate(_text[i - 1]) ? i - 2 : Math.Max(0, i - 1);
    private int After(int i) => i < _text.Length - 1 && char.IsHighSurrogate(_text[i]) ? i + 2 : Math.Min(_text.Length, i + 1);

    private static string Cut(string text, int length)
    {
        if (text.Length <= length) return text;
        return text[..(length > 0 && char.IsHighSurrogate(text[length - 1]) ? length - 1 : length)];
    }

    private void Show()
    {
        _shownSince = Time.UnscaledNow;
        if (Hint != null) Hint.Enabled = _text.Length == 0 && Focused != this;
        if (Label == null) return;
        (Label.RichText, Label.Wrap, Label.Text) = (false, false, _text);
        if (Focused != this)
        {
            _mark?.Owner.SetActive(false);
            return;
        }
        if (!_mark.IsAlive())
        {
            _mark = Ui.Box(new Image { Color = Label.Style.Fill, CatchesPointer = false }, 5, Label.FontSize * 1.1f).Named("Caret");
            Label.Owner.Add(_mark);
        }
        _mark.Owner.SetActive(true);
        _mark.Rect.AnchoredPosition = new(Label.PlaceOf(_caret) + 3, 0);
    }
}

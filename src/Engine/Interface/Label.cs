namespace Engine;

/// <summary>
/// Text in a rectangle, with the tags b, i, u, s, color, size, br, font, align and gradient. Long headings shrink to
/// <see cref="MinSize"/>, then wrap; running text wraps at once.
/// </summary>
public partial class Label : Graphic
{
    [NotCopied] private readonly TextBlock _block = new();
    private string _text = "";

    public string Text
    {
        get => _text;
        set
        {
            if (_text == value) return;
            _text = value ?? "";
            if (Owner is { HasRect: true }) Rect.LayoutChanged();
        }
    }

    public TextStyle Style { get; set; } = TextStyle.Label;
    public float FontSize { get; set; } = 40;
    /// <summary>The smallest share of <see cref="FontSize"/> that a text may shrink to so that it fits.</summary>
    public float MinSize { get; set; } = .7f;
    public TextAlign Align { get; set; } = TextAlign.Center;
    public VerticalAlign VerticalAlign { get; set; } = VerticalAlign.Middle;
    /// <summary>Off draws tags as they stand: names of other players.</summary>
    public bool RichText { get; set; } = true;
    public bool Wrap { get; set; } = true;
    /// <summary>Keeps size and lines, and runs over its rectangle.</summary>
    public bool Overflow { get; set; }
    /// <summary>Room between lines, as a share of the letter size.</summary>
    public float LineSpacing { get; set; } = 1.15f;
    /// <summary>The shown number of letters, for typewriters; negative shows all.</summary>
    public int VisibleLetters { get; set; } = -1;

    /// <summary>Whether the whole text is seen inside the rectangle, no smaller than allowed.</summary>
    public bool Fits => Text.Length == 0 || _block.Lay(Request).Fits;
    /// <summary>The letter size that was found to fit.</summary>
    public float ShownSize => FontSize * _block.Lay(Request).Scale;
    /// <summary>The lines as they are shown, without tags.</summary>
    public IEnumerable<string> Lines => _block.Lay(Request).ReadLines();

    /// <summary>The room that the text needs at full size, wrapped to this width; 0 for one as wide as it likes.</summary>
    public Vector2 PreferredSize(float maxWidth = 0) =>
        Text.Length == 0 || FontSize <= 0 ? Vector2.Zero : _block.Measure(Request with { Box = default, Visible = -1 }, Wrap ? maxWidth : 0);

    /// <summary>Where a letter of a single line begins, or the line ends, from the rectangle's pivot.</summary>
    internal float PlaceOf(int index)
    {
        var (request, layout) = (Request, _block.Lay(Request));
        var block = _block.Place(request, Rect.LocalArea, VerticalAlign);
        var letterSize = FontSize * layout.Scale;
        var place = layout.Lines.Count > 0 ? layout.StartOf(layout.Lines[0], layout.Size.X) : 0;
        foreach (var letter in layout.Letters)
            if (letter.Index < index) place += letter.Advance;
        return block.X + place * letterSize;
    }

    private TextRequest Request => new(Text, Style, FontSize)
    {
        Rich = RichText, Align = Align, LineSpacing = LineSpacing, Wrap = Wrap, MinSize = MinSize, Visible = VisibleLetters,
        Box = Overflow ? default : Rect.Size,
        Fill = TextRequest.FillOf(Color),
    };

    protected internal override void Draw(DrawContext context)
    {
        if (Text.Length == 0 || FontSize <= 0) return;
        var request = Request;
        _block.Draw(context, request, _block.Place(request, Rect.LocalArea, VerticalAlign), Color.A, Look);
    }
}

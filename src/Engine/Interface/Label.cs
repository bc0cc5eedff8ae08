namespace Engine;

/// <summary>
/// Text in a rectangle, with the tags b, i, u, s, color, size, br, font, align and gradient. Long headings shrink to
/// <see cref="MinSize"/>, then wrap; running text wraps at once.
/// </summary>
public partial class Label : Graphic
{
    [NotCopied] private readonly TextBlock _block = new();
    private string _text = "";
    private TextStyle _style = TextStyle.Label;
    private float _fontSize = 40;

    public string Text { get => _text; set => Set(ref _text, value ?? ""); }
    public TextStyle Style { get => _style; set => Set(ref _style, value); }
    public float FontSize { get => _fontSize; set => Set(ref _fontSize, value); }
    /// <summary>
    /// The smallest share of <see cref="FontSize"/> at which a text counts as fitting. Where nothing else helps, it shrinks further, to .3.
    /// </summary>
    public float MinSize { get; set; } = .7f;
    public TextAlign Align { get; set; } = TextAlign.Center;
    public VerticalAlign VerticalAlign { get; set; } = VerticalAlign.Middle;
    /// <summary>False draws tags as plain text. Use it for names that players chose.</summary>
    public bool RichText { get; set; } = true;
    public bool Wrap { get; set; } = true;
    /// <summary>True keeps size and lines even where the text overflows its rectangle.</summary>
    public bool Overflow { get; set; }
    /// <summary>The spacing between lines, as a share of the font size.</summary>
    public float LineSpacing { get; set; } = 1.15f;
    /// <summary>The shown number of letters, for typewriters; negative shows all.</summary>
    public int VisibleLetters { get; set; } = -1;
    /// <summary>Bends the letters along a curve; null leaves them on their lines.</summary>
    public TextBend? Bend { get; set; }

    /// <summary>A part that has a line under it, where <see cref="RichText"/> is off.</summary>
    internal (int Start, int End) Underlined { get; set; }

    /// <summary>Whether the whole text is seen inside the rectangle, no smaller than allowed.</summary>
    public bool Fits => Text.Length == 0 || Layout.Fits;
    /// <summary>The letter size that was found to fit.</summary>
    public float ShownSize => FontSize * Layout.Scale;
    /// <summary>The number of characters without tags, of which <see cref="VisibleLetters"/> are shown.</summary>
    public int LetterCount => Layout.Text.Length;
    /// <summary>The lines as they are shown, without tags.</summary>
    public IEnumerable<string> Lines => Layout.ReadLines();

    /// <summary>The size that the text needs, no wider than this unless one word is; 0 means no limit.</summary>
    public Vector2 PreferredSize(float maxWidth = 0) =>
        Text.Length == 0 || FontSize <= 0 ? Vector2.Zero : _block.Measure(Request with { Box = default, Visible = -1 }, maxWidth);

    /// <summary>The middle of the gap before a character, from the rectangle's pivot.</summary>
    internal Vector2 GapBefore(int index)
    {
        var block = BlockPlace;
        var gap = Layout.GapBefore(index) * ShownSize;
        return new(block.X + gap.X, block.Y + block.Height - gap.Y);
    }

    internal bool RunsBackwardAt(int index) => Layout.RunsBackwardAt(index);

    /// <summary>The character before which a point of the rectangle lies.</summary>
    internal int IndexAt(Vector2 point)
    {
        var block = BlockPlace;
        return Layout.IndexAt(new Vector2(point.X - block.X, block.Y + block.Height - point.Y) / ShownSize);
    }

    private TextRequest Request => new(Text, Style, FontSize)
    {
        Rich = RichText,
        Align = Align,
        LineSpacing = LineSpacing,
        Wrap = Wrap,
        MinSize = MinSize,
        Visible = VisibleLetters,
        Bend = Bend,
        Underlined = Underlined,
        Box = Overflow ? default : Rect.Size,
        Fill = TextRequest.FillOf(Color),
    };

    protected internal override void Draw(DrawContext context)
    {
        if (Text.Length == 0 || FontSize <= 0) return;
        _block.Draw(context, Request, BlockPlace, Color.A, Look);
    }

    private TextLayout Layout => _block.Lay(Request);
    /// <summary>Where the lines lie, in the rectangle's own space.</summary>
    internal Area BlockPlace => _block.Place(Request, Rect.LocalArea, VerticalAlign);

    /// <summary>Sets a field and tells the parent layout groups that the label may need another size.</summary>
    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Owner is { HasRect: true }) Rect.LayoutChanged();
    }
}

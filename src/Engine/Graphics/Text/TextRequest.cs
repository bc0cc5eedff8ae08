namespace Engine;

public enum VerticalAlign { Top, Middle, Bottom }

/// <summary>All that decides how a text looks, so that nothing is shaped or drawn again while it stays the same.</summary>
internal readonly record struct TextRequest(string Text, TextStyle Style, float FontSize)
{
    public bool Rich { get; init; }
    public TextAlign Align { get; init; }
    public float LineSpacing { get; init; } = 1.15f;
    /// <summary>The size that the text must fit into; 0 means no limit on that axis.</summary>
    public Vector2 Box { get; init; }
    public bool Wrap { get; init; }
    public float MinSize { get; init; } = 1;
    /// <summary>A colour in place of the style's own.</summary>
    public Color? Fill { get; init; }
    /// <summary>Letters shown; negative shows all.</summary>
    public int Visible { get; init; } = -1;
    public TextBend? Bend { get; init; }
    /// <summary>A part of a text without tags that has a line under it.</summary>
    public (int Start, int End) Underlined { get; init; }

    /// <summary>White leaves a style its colours; any other tint takes the place of its fill.</summary>
    public static Color? FillOf(Color tint) => tint.WithAlpha(1) is var fill && fill == Color.White ? (Color?)null : fill;

    public bool SameLetters(in TextRequest other) =>
        Text == other.Text && Style == other.Style && Rich == other.Rich && FontSize == other.FontSize
        && Underlined == other.Underlined;
}

namespace Engine;

public enum TextAlign { Left, Center, Right }
public enum FontWeight { Regular, Bold, Black }

/// <summary>
/// How letters are drawn, back to front: outline shifted down by <see cref="Drop"/>, outline, fill with a stroke of its
/// own (<see cref="Fat"/>) that makes the letters soft. Widths are shares of the letter size.
/// </summary>
public sealed record TextStyle
{
    public Color Fill { get; init; } = Color.White;
    /// <summary>The lower end of a gradient from <see cref="Fill"/>.</summary>
    public Color? FillBottom { get; init; }
    public Color? Outline { get; init; } = "#3B1430";
    public float OutlineWidth { get; init; } = .185f;
    public float Fat { get; init; } = .035f;
    public float Drop { get; init; } = .07f;
    public FontWeight Weight { get; init; } = FontWeight.Black;
    /// <summary>Running text: it wraps at full size before it shrinks, where headings shrink before they wrap.</summary>
    public bool WrapsFirst { get; init; }
    /// <summary>Draws every letter as a capital, however the text is written.</summary>
    public bool Capitals { get; init; }

    public static readonly TextStyle Title = new() { FillBottom = "#FFE9A8", Outline = "#74143A", Capitals = true };
    public static readonly TextStyle Play = new() { FillBottom = "#FFF3B0", Outline = "#14562F" };
    public static readonly TextStyle Button = new();
    public static readonly TextStyle Reward = new() { Fill = "#FFF6B0", FillBottom = "#FFB01E" };
    public static readonly TextStyle Counter = new();
    public static readonly TextStyle Gold = new() { Fill = "#FFF6D8", FillBottom = "#FFD25A" };
    public static readonly TextStyle Label = new() { OutlineWidth = .155f };
    public static readonly TextStyle Badge = new() { Outline = null, Drop = 0 };
    public static readonly TextStyle Body = new()
    {
        Fill = "#6A3048",
        Outline = null,
        Drop = 0,
        Fat = 0,
        Weight = FontWeight.Bold,
        WrapsFirst = true,
    };
}

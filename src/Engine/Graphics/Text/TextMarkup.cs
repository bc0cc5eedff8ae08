using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>What tags change about letters. Size is a share of the text's own.</summary>
internal readonly record struct TextFormat(float Size)
{
    public static readonly TextFormat Plain = new(1);

    public bool Bold { get; init; }
    public bool Italic { get; init; }
    public bool Underlined { get; init; }
    public bool Struck { get; init; }
    public Color? Fill { get; init; }
    public Color? FillBottom { get; init; }
    public FontWeight? Weight { get; init; }
    public TextAlign? Align { get; init; }

    public FontWeight WeightIn(TextStyle style)
    {
        var weight = Weight ?? style.Weight;
        return Bold && weight < FontWeight.Black ? weight + 1 : weight;
    }
}

/// <summary>
/// Takes the tags out of a text: b, i, u, s, br, color, size, font, align and gradient. Whatever else stands between
/// angle brackets is text.
/// </summary>
internal sealed class TextMarkup
{
    private readonly StringBuilder _letters = new();
    private readonly List<(string Name, string Value)> _open = [];

    /// <summary>The formats, each with the character at which it starts.</summary>
    public List<(int Start, TextFormat Format)> Runs { get; } = [];

    /// <summary>Gives the text without its tags.</summary>
    public string Read(string text, bool rich, float fontSize)
    {
        Runs.Clear();
        Runs.Add((0, TextFormat.Plain));
        if (text.Contains('\r')) text = text.Replace("\r\n", "\n").Replace('\r', '\n');
        if (!rich || !text.Contains('<')) return text;

        _letters.Clear();
        _open.Clear();
        for (var i = 0; i < text.Length;)
        {
            var end = text[i] == '<' ? text.IndexOf('>', i) : -1;
            if (end > 0 && TakeTag(text[(i + 1)..end], fontSize)) i = end + 1;
            else _letters.Append(text[i++]);
        }
        return _letters.ToString();
    }

    /// <summary>Draws a line under a part of a text that has no tags.</summary>
    public void Underline((int Start, int End) part)
    {
        if (part.End <= part.Start) return;
        Runs.Add((part.Start, TextFormat.Plain with { Underlined = true }));
        Runs.Add((part.End, TextFormat.Plain));
    }

    private bool TakeTag(string tag, float fontSize)
    {
        if (tag is "br" or "br/" or "br /")
        {
            _letters.Append('\n');
            return true;
        }
        var closes = tag.StartsWith('/');
        var sign = tag.IndexOf('=');
        var name = (closes ? tag[1..] : sign > 0 ? tag[..sign] : tag).Trim().ToLowerInvariant();
        var value = sign > 0 ? tag[(sign + 1)..].Trim().Trim('"', '\'') : "";
        if (closes)
        {
            if (name is not ("b" or "i" or "u" or "s" or "color" or "size" or "font" or "align" or "gradient")) return false;
            var at = _open.FindLastIndex(t => t.Name == name);
            if (at >= 0) _open.RemoveAt(at);
        }
        else
        {
            if (Change(TextFormat.Plain, name, value, fontSize) == null) return false;
            _open.Add((name, value));
        }
        // Tags may close in any order, so the format is built anew from those that are open.
        var format = TextFormat.Plain;
        foreach (var open in _open) format = Change(format, open.Name, open.Value, fontSize) ?? format;
        if (Runs[^1].Start == _letters.Length) Runs.RemoveAt(Runs.Count - 1);
        Runs.Add((_letters.Length, format));
        return true;
    }

    /// <summary>The format inside a tag; null for an unknown tag.</summary>
    private static TextFormat? Change(TextFormat format, string name, string value, float fontSize) => (name, value) switch
    {
        ("b", "") => format with { Bold = true },
        ("i", "") => format with { Italic = true },
        ("u", "") => format with { Underlined = true },
        ("s", "") => format with { Struck = true },
        ("color", _) when ColorOf(value) is { } color => format with { Fill = color, FillBottom = null },
        ("gradient", _) when value.Split(',') is [var top, var bottom] && ColorOf(top) is { } a && ColorOf(bottom) is { } b =>
            format with { Fill = a, FillBottom = b },
        ("size", _) when SizeOf(value, format.Size, fontSize) is { } size => format with { Size = size },
        ("align", _) when Enum.TryParse<TextAlign>(value, true, out var align) && Enum.IsDefined(align) => format with { Align = align },
        ("font", not "") => Enum.TryParse<FontWeight>(value.Split('-')[^1], true, out var weight) && Enum.IsDefined(weight)
            ? format with { Weight = weight }
            : format,
        _ => null,
    };

    /// <summary>"50" is a letter size, "+5" and "-5" change it, "120%" is a share of the text's own.</summary>
    private static float? SizeOf(string value, float now, float fontSize)
    {
        var share = value.EndsWith('%');
        if (!float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return null;
        var size = share ? number / 100 : number / fontSize;
        if (value[0] is '+' or '-') size += now;
        return float.IsFinite(size) && size is > 0 and < 20 ? size : null;
    }

    private static Color? ColorOf(string value) => value.Trim().ToLowerInvariant() switch
    {
        "white" => Color.White,
        "black" => Color.Black,
        "red" => "#FF0000",
        "green" => "#00FF00",
        "blue" => "#0000FF",
        "yellow" => "#FFFF00",
        "orange" => "#FF8000",
        "purple" => "#A020F0",
        "pink" => "#FF80C0",
        "cyan" => "#00FFFF",
        "grey" or "gray" => "#808080",
        var hex => hex.StartsWith('#') && Color.TryParse(hex, out var color) ? color : (Color?)null,
    };
}

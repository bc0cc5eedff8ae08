using SkiaSharp;

namespace Engine;

/// <summary>The font faces: the shipped ones for Latin, Cyrillic and Vietnamese, and the system's heaviest for other scripts.</summary>
public static class Fonts
{
    private static readonly Lazy<FontFace>[] s_own =
        [.. Enum.GetValues<FontWeight>().Select(static weight => new Lazy<FontFace>(() => Open(weight)))];
    private static readonly Dictionary<(int Letter, FontWeight Weight), FontFace> s_found = [];
    private static readonly Dictionary<string, FontFace> s_system = [];
    private static readonly HashSet<string> s_reported = [];
    private static string s_language = "en";

    /// <summary>The game's language, as "ja": Chinese and Japanese share letters but shape them differently.</summary>
    public static string Language
    {
        get => s_language;
        set
        {
            if (s_language == value) return;
            s_language = value;
            s_found.Clear();
            s_reported.Clear();
            TextPictures.Clear();
        }
    }

    /// <summary>Lets a test behave like a computer without system fonts when <see cref="CanDraw"/> is asked.</summary>
    internal static PerRun<bool> IgnoresSystemFonts { get; } = new();

    /// <summary>True if every character of the text is in a shipped font, or in one of this computer.</summary>
    public static bool CanDraw(string text) => text.EnumerateRunes().All(static letter =>
        Own(FontWeight.Black).Has(letter.Value) || (!IgnoresSystemFonts.Value && For(letter.Value, FontWeight.Black).Has(letter.Value)));

    internal static FontFace Own(FontWeight weight) => s_own[(int)weight].Value;

    /// <summary>The face that has this character. When no font has it, the shipped face, which draws an empty box.</summary>
    internal static FontFace For(int letter, FontWeight weight)
    {
        var own = Own(weight);
        if (letter < 0x250 || own.Has(letter)) return own;
        if (!s_found.TryGetValue((letter, weight), out var face)) s_found[(letter, weight)] = face = Search(letter, weight) ?? own;
        return face;
    }

    /// <summary>The face of a sign that is part of an emoji: the one that has the skin tones, if it has this sign too.</summary>
    internal static FontFace ForEmoji(int sign, FontWeight weight) =>
        For(0x1F3FB, weight) is var emoji && emoji.Has(sign) ? emoji : For(sign, weight);

    private static FontFace Open(FontWeight weight)
    {
        using var file = typeof(Fonts).Assembly.GetManifestResourceStream($"Roboto-{weight}.ttf")!;
        return new(SKTypeface.FromStream(file), isShipped: true);
    }

    /// <summary>Makes the letters of buttons and labels on other threads.</summary>
    internal static void PrepareCommonLetters()
    {
        Own(FontWeight.Black).Prepare(TextStyle.Button);
        Own(FontWeight.Black).Prepare(TextStyle.Label);
    }

    private static FontFace? Search(int letter, FontWeight weight)
    {
        var wanted = new SKFontStyle(weight switch
        {
            FontWeight.Regular => SKFontStyleWeight.Normal,
            FontWeight.Bold => SKFontStyleWeight.Bold,
            FontWeight.Black => SKFontStyleWeight.Black,
        }, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        if (SKFontManager.Default.MatchCharacter(null, wanted, [s_language == "zh" ? "zh-CN" : s_language], letter) is { } typeface)
        {
            var name = $"{typeface.FamilyName} {typeface.FontWeight}";
            if (!s_system.TryGetValue(name, out var face)) s_system[name] = face = new FontFace(typeface, isShipped: false);
            if (face.Has(letter)) return face;
        }
        if (s_reported.Add(ScriptOf(letter)))
            Log.Warning(
                $"No font on this computer has {ScriptOf(letter)}, as {char.ConvertFromUtf32(letter)}: texts show boxes in their place");
        return null;
    }

    private static string ScriptOf(int letter) => letter switch
    {
        >= 0x590 and < 0x600 or >= 0xFB1D and < 0xFB50 => "Hebrew letters",
        >= 0x600 and < 0x780 or >= 0xFB50 and < 0xFE00 => "Arabic letters",
        >= 0x3040 and < 0x3100 => "Japanese letters",
        >= 0xAC00 and < 0xD7B0 or >= 0x1100 and < 0x1200 => "Korean letters",
        >= 0x2E80 and < 0xA000 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFF0 or >= 0x20000 and < 0x32000 => "Chinese letters",
        >= 0x2000 and < 0x2E80 or >= 0x1F000 and < 0x20000 => "these signs",
        _ => "the letters of this script",
    };
}

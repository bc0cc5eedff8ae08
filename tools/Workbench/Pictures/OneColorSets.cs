using System.Text.RegularExpressions;

namespace Workbench;

/// <summary>Paints sixteen foods in eight one-colour sets, for levels where only the shape tells them apart.</summary>
internal static class OneColorSets
{
    private const string Ink = "#3B1430";

    /// <summary>The foods whose outlines differ most.</summary>
    private static readonly string[] s_foods =
    [
        "01-prawn", "02-corn", "03-octopus", "05-mushroom", "06-bacon", "07-fish", "08-dango", "09-drumstick",
        "11-cheese", "12-riceball", "13-crab", "14-roll", "15-kebab", "18-melon", "20-sausages", "24-pretzel",
    ];

    private static readonly Ramp[] s_ramps =
    [
        new("brown", "#FFD898", "#DC8A44", "#8E3F22"),
        new("green", "#B8F26A", "#4CC23A", "#1C7F3A"),
        new("orange", "#FFB27A", "#FF7A3C", "#D9421F"),
        new("pink", "#FF9AD8", "#F0479F", "#B01F7C"),
        new("purple-blue", "#E2DCFF", "#A89CFF", "#7464E8"), // pale, for the wall of a grill is dark blue too
        new("red", "#FF8FA0", "#F0284E", "#A80F46"),
        new("white", "#FFFFFF", "#FFF3DC", "#CFA088"),
        new("yellow", "#FFF29A", "#FFD028", "#E88A0A"),
    ];

    /// <summary>Outline, stick, gloss and the light of the coals look the same on every food.</summary>
    private static readonly string[] s_unchanged = [Ink, "#F4C78C", "#FFF", "#FFFFFF", "#FFB067"];

    /// <summary>Writes all sets to <c>assets/art</c>.</summary>
    public static int Save()
    {
        foreach (var (name, svg) in Paint()) File.WriteAllText(Path.Combine(ArtCheck.Folder, name + ".svg"), svg);
        return 0;
    }

    /// <summary>The content of every picture of the sets, by its name.</summary>
    public static Dictionary<string, string> Paint() =>
        (from food in s_foods
         let svg = File.ReadAllText(Path.Combine(ArtCheck.Folder, $"food-{food}.svg"))
         from ramp in s_ramps
         select ($"set-{ramp.Name}-{food[3..]}", Repaint(svg, ramp))).ToDictionary();

    private static string Repaint(string svg, Ramp ramp) =>
        Regex.Replace(svg, @"#([0-9A-Fa-f]{6}|[0-9A-Fa-f]{3})\b", match => Tone(match.Value.ToUpperInvariant(), ramp));

    /// <summary>The tone of the ramp that is as bright as the colour.</summary>
    private static string Tone(string color, Ramp ramp)
    {
        if (s_unchanged.Contains(color)) return color;
        (double At, string Color)[] tones =
            [(0, Mix(ramp.Deep, Ink, .6)), (.25, ramp.Deep), (.5, ramp.Base), (.8, ramp.Light), (1, Mix(ramp.Light, "#FFFFFF", .7))];
        var rgb = Channels(color);
        var brightness = (.3 * rgb[0] + .59 * rgb[1] + .11 * rgb[2]) / 255;
        foreach (var (dark, bright) in tones.Zip(tones.Skip(1)))
            if (brightness <= bright.At) return Mix(dark.Color, bright.Color, (brightness - dark.At) / (bright.At - dark.At));
        return tones[^1].Color;
    }

    private static string Mix(string from, string to, double share) =>
        "#" + Convert.ToHexString([.. Channels(from).Zip(Channels(to), (a, b) => (byte)Math.Round(a + (b - a) * share))]);

    private static byte[] Channels(string color) =>
        Convert.FromHexString(color.Length == 4 ? string.Concat(color[1..].Select(static c => $"{c}{c}")) : color[1..]);

    private sealed record Ramp(string Name, string Light, string Base, string Deep);
}

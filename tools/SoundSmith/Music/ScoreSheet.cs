/*
 * Prints the score as plain text in which notes that sound together stand in the same column.
 * `Write` sets the heading and walks through `NightMarket.Order`; `WriteSection` first measures
 * all bars of a section to find one grid for it, then writes line after line of bars. `Words`
 * turns the score's words into printed ones, and both `Narrowest` and `WriteBar` work on its
 * result, so what is measured is what is written.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace SoundSmith;

/// <summary>Writes the whole piece down as text, for people who read music.</summary>
public static class ScoreSheet
{
    private const int PageWidth = 130, NameWidth = 14;
    private const int Eighths = 8, Sixteenths = 16;

    public static string Write()
    {
        var bars = NightMarket.Order.Sum(static place => place.Section.Bars);
        var sheet = new StringBuilder($"""
            # One evening on the night market

            The whole background music, written down by `make`: {bars} bars of four beats, {NightMarket.BeatsPerMinute} beats a minute,
            {NightMarket.Seconds:f0} seconds, in C; the woks and cooks play in F.

            - A note stands where it begins and sounds until the next one of its line. `+` joins notes that begin together.
            - Small letters are soft notes, `X` and `x` are strokes without a pitch.
            - A column is an eighth, or a sixteenth where somebody plays them. Sixteenths swing a little.
            - *simile*: as in the last line of the same player. Who is silent has no line.

            """.ReplaceLineEndings("\n"));
        foreach (var (name, section) in NightMarket.Order)
        {
            // Puts a space before each capital but the first and makes it small: `StrollWithLute`
            // becomes "Stroll with lute".
            sheet.Append($"\n## {Regex.Replace(name, "(?<=.)[A-Z]", static capital => " " + capital.Value.ToLowerInvariant())}\n```\n");
            WriteSection(sheet, section);
            sheet.Append("```\n");
        }
        return sheet.ToString();
    }

    private static void WriteSection(StringBuilder sheet, Section section)
    {
        var columns = section.Parts.Any(part => Bars(section).Any(bar => part.Words(bar).Length > Eighths)) ? Sixteenths : Eighths;
        var column = section.Parts.Max(part => Bars(section).Max(bar => Narrowest(Words(section, part, bar), columns)));
        var barWidth = columns * column + 2;
        // 130 - 14 leaves 116 characters: a bar of 8 * 3 + 2 = 26 fits four times, one of 34 only
        // three times, so it gets two.
        var barsInLine = (PageWidth - NameWidth) / barWidth >= 4 ? 4 : 2;
        var above = new Dictionary<Part, string>();
        for (var first = 0; first < section.Bars; first += barsInLine)
        {
            var bars = Enumerable.Range(first, Math.Min(barsInLine, section.Bars - first)).ToList();
            if (first > 0) sheet.Append('\n');
            WriteLine(sheet, "", string.Concat(bars.Select(bar => "| " + section.ChordNames[bar].PadRight(barWidth - 2))));
            foreach (var part in section.Parts)
            {
                if (bars.TrueForAll(bar => part.Words(bar).All(static word => word == "."))) continue;
                var line = string.Concat(bars.Select(bar => "| " + WriteBar(Words(section, part, bar), columns, column)));
                // The printed text is compared, not the pattern, so equal digits over other chords
                // are written out. On first sight there is no earlier line, and null equals none.
                WriteLine(sheet, part.Player.Name, above.GetValueOrDefault(part) == line ? "| simile" : line);
                // Keeps the full line even when "simile" was printed, so a third equal line still
                // matches. Silent lines skip this and leave the last one standing.
                above[part] = line;
            }
        }
    }

    private static IEnumerable<int> Bars(Section section) => Enumerable.Range(0, section.Bars);

    private static void WriteLine(StringBuilder sheet, string name, string bars) =>
        sheet.Append((name.PadRight(NameWidth) + bars).TrimEnd()).Append('\n');

    private static string WriteBar(string[] words, int columns, int width)
    {
        var bar = new StringBuilder();
        for (var i = 0; i < columns; i++)
        {
            // A bar's word count must divide the columns: 8 words on 16 columns land on each
            // second one.
            var isBeat = i * words.Length % columns == 0;
            var word = isBeat ? words[i * words.Length / columns] : ".";
            // A long word covers the dots after it. With width 3, `C5+E5` and its space reach 6,
            // so the dot at 3 is dropped and column 2 starts at 6.
            if (word != "." || bar.Length <= i * width) bar.Append(' ', i * width - bar.Length).Append(word).Append(' ');
        }
        return bar.ToString().PadRight(columns * width);
    }

    /// <summary>How wide a column must be for each word to end before the next one.</summary>
    private static int Narrowest(string[] words, int columns)
    {
        var width = 2;
        for (int at = 0, next; at < words.Length; at = next)
        {
            for (next = at + 1; next < words.Length && words[next] == ".";) next++;
            var room = (next - at) * columns / words.Length;
            // Rounds up so that a word and one space fit its room: 5 letters over 2 columns give
            // (5 + 2) / 2 = 3.
            width = Math.Max(width, (words[at].Length + room) / room);
        }
        return width;
    }

    /// <summary>The words of a bar with the chord's tones by name.</summary>
    private static string[] Words(Section section, Part part, int bar) => Array.ConvertAll(part.Words(bar), word =>
    {
        if (word == ".") return word;
        var names = word.Trim('(', ')').Split('+').Select(name => char.IsDigit(name[0]) ? section.Tones(bar)[name[0] - '1'] : name);
        var text = word.Contains('x') ? "X" : string.Join('+', names);
        return word[0] == '(' ? text.ToLowerInvariant() : text;
    });
}

/*
 * Renders the parsed floor table as rich text, one section for each of the two full-screen
 * formats: the identifier unit, the units under each column, then the identifier's own floors. It
 * only reads the dictionaries that Parse and BuildWfDictFromTable fill, so it shows the table as
 * last built.
 */
using System.Text;

namespace Pexa.Advertisement.Max;

public static partial class WaterfallManager
{
    /// <summary>The whole table as rich text, for the debug canvas.</summary>
    public static string GetDebugInfo()
    {
        var report = new StringBuilder();
        AppendFormat(report, EAdFormat.Interstitial, "<size=30><b><color=#32CD32>[Interstitial]</color></b></size>");
        AppendFormat(report, EAdFormat.RewardedVideo, "<size=30><b><color=#FF69B4>[Rewarded]</color></b></size>");
        return report.ToString().TrimEnd();
    }

    private static void AppendFormat(StringBuilder report, EAdFormat format, string heading)
    {
        var identifier = _identifierRows.Value.GetValueOrDefault(format);
        report.Append($"\n{heading}\n");
        report.Append($"<color=#FFD700>Identifier:</color> {identifier?.AdUnitId ?? "<color=#FF6B6B>(none)</color>"}\n");
        AppendWaterfalls(report, format);
        report.Append("\n<b><color=#DDA0DD>Identifier Floors:</color></b>\n");
        if (identifier == null)
        {
            report.Append("<color=#FF6B6B><i>(none)</i></color>\n");
            return;
        }
        report.Append("<b><color=#87CEEB>WaterfallType        Floor</color></b>\n");
        report.Append("<color=#808080>-------------------- -----</color>\n");
        foreach (var (type, floor) in identifier.Floors) report.Append(FloorLine(type.ToString().PadRight(20), floor));
    }

    private static void AppendWaterfalls(StringBuilder report, EAdFormat format)
    {
        // Empty only before a table is built; a table without usable rows still has its empty
        // lists and prints just the heading.
        if (_waterfalls.Value.Count == 0)
        {
            report.Append("<color=#FF6B6B><i>(empty)</i></color>\n");
            return;
        }
        report.Append("<b><color=#87CEEB>WaterfallType        Floor (by AdUnitId)</color></b>\n");
        foreach (var type in FloorRow.Columns)
        {
            // The indexer finds its key because BuildWfDictFromTable adds a list for both formats
            // under every column, even when no unit has a floor there.
            var waterfall = _waterfalls.Value[(format, type)];
            if (waterfall.Count > 0) report.Append($"<color=#FFA500>- {type}</color>\n");
            foreach (var (id, floor) in waterfall) report.Append("  ").Append(FloorLine(id.PadRight(28), floor));
        }
    }

    /// <summary>
    /// Keeps at most three decimals: 12.5 stays 12.5, and 0.1234 becomes 0.123.
    /// </summary>
    private static string FloorLine(string name, float floor) => $"<color=#E6E6FA>{name}</color> <color=#98FB98>{floor:0.###}</color>\n";
}

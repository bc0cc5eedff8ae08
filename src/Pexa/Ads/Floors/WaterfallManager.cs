using System.Text;
using Waterfall = System.Collections.Generic.List<(string AdUnitId, float Floor)>;

namespace Pexa.Advertisement.Max;

/// <summary>The floor table: the least that each priced ad unit takes for a thousand impressions, for each waterfall type.</summary>
public static class WaterfallManager
{
    /// <summary>Null until a table has been read.</summary>
    private static readonly PerRun<OrderedDictionary<string, FloorRow>?> _adUnitFloorTable = new();
    private static readonly PerRun<Dictionary<EAdFormat, FloorRow>> _identifierRows = new(() => []);
    private static readonly PerRun<Dictionary<(EAdFormat Format, EWaterfallType Type), Waterfall>> _waterfalls = new(() => []);

    /// <summary>Reads the remote table, once in a run.</summary>
    public static void InitFloor()
    {
        if (_adUnitFloorTable.Value != null) return;
        var csvData = RemoteConfigUtility.GetRemoteConfigData(RemoteConfigHelper.AD_UNIT_FLOOR_TABLE_KEY, "");
        if (csvData.Length == 0) return;
        Parse(csvData);
        if (_adUnitFloorTable.Value is { Count: 0 }) AdDebugger.LogWarning("The floor table has no usable row: every floor is 0");
    }

    /// <summary>Replaces the table. Lines that are no rows are skipped; of two rows for one unit the later holds.</summary>
    public static void Parse(string csvData)
    {
        var table = _adUnitFloorTable.Value = [];
        _identifierRows.Value.Clear();
        foreach (var row in csvData.Split('\n').Select(FloorRow.Parse).OfType<FloorRow>())
        {
            table[row.AdUnitId] = row;
            if (row.IsIdentifier) _identifierRows.Value[row.Format] = row;
        }
        BuildWfDictFromTable();
    }

    /// <summary>Lists the units of each format and type, the highest floor first.</summary>
    public static void BuildWfDictFromTable()
    {
        _waterfalls.Value.Clear();
        foreach (var type in FloorRow.Columns)
        {
            _waterfalls.Value[(EAdFormat.Interstitial, type)] = [];
            _waterfalls.Value[(EAdFormat.RewardedVideo, type)] = [];
        }
        foreach (var (id, row) in _adUnitFloorTable.Value ?? [])
            foreach (var (type, floor) in row.Floors)
                _waterfalls.Value[(row.Format, type)].Add((id, floor));
        SortWaterfallDictionaries();
    }

    public static void SortWaterfallDictionaries() =>
        _waterfalls.Value = _waterfalls.Value.ToDictionary(static entry => entry.Key, static entry => Sorted(entry.Value));

    public static void ForceRefreshSorting()
    {
        if (_adUnitFloorTable.Value is { Count: > 0 }) BuildWfDictFromTable();
    }

    public static bool IsSortingWorking() => _waterfalls.Value.Values.All(static waterfall => waterfall.SequenceEqual(Sorted(waterfall)));

    /// <summary>0 when the table has no floor for this unit and type.</summary>
    public static double GetFloor(string adUnitId, EWaterfallType waterfallType)
    {
        var column = waterfallType == EWaterfallType.None ? EWaterfallType.Default : waterfallType;
        return _adUnitFloorTable.Value?.GetValueOrDefault(adUnitId)?.Floors.GetValueOrDefault(column) ?? 0;
    }

    /// <summary>The column for a player whose ads earn so much for a thousand impressions.</summary>
    /// <exception cref="ArgumentOutOfRangeException">The format is neither interstitial nor rewarded video.</exception>
    public static EWaterfallType GetWaterFall(EAdFormat format, float rev) => format.IsFullscreen()
        ? GetNearestWf(_identifierRows.Value.GetValueOrDefault(format)?.Floors, rev)
        : throw new ArgumentOutOfRangeException(nameof(format));

    /// <summary>The type whose floor is nearest; the later one in a tie. The two default columns count only when they are alone.</summary>
    public static EWaterfallType GetNearestWf(IReadOnlyDictionary<EWaterfallType, float>? wfDict, float rev)
    {
        if (wfDict is not { Count: > 0 }) return EWaterfallType.Default;
        var hasRanked = wfDict.Keys.Any(static type => type >= EWaterfallType.Wf1);
        return wfDict.Keys
            .Where(type => !hasRanked || type >= EWaterfallType.Wf1)
            .OrderDescending()
            .MinBy(type => Math.Abs(wfDict[type] - rev));
    }

    private static Waterfall Sorted(Waterfall waterfall) => [.. waterfall.OrderByDescending(static unit => unit.Floor)];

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
        if (_waterfalls.Value.Count == 0)
        {
            report.Append("<color=#FF6B6B><i>(empty)</i></color>\n");
            return;
        }
        report.Append("<b><color=#87CEEB>WaterfallType        Floor (by AdUnitId)</color></b>\n");
        foreach (var type in FloorRow.Columns)
        {
            var waterfall = _waterfalls.Value[(format, type)];
            if (waterfall.Count > 0) report.Append($"<color=#FFA500>- {type}</color>\n");
            foreach (var (id, floor) in waterfall) report.Append("  ").Append(FloorLine(id.PadRight(28), floor));
        }
    }

    private static string FloorLine(string name, float floor) => $"<color=#E6E6FA>{name}</color> <color=#98FB98>{floor:0.###}</color>\n";
}

/// <summary>One line of the floor table: "name, ad unit id, one floor for each waterfall type".</summary>
/// <param name="AdUnitId">The unit that the floors belong to.</param>
/// <param name="Format">Told by the start of the name: INTER or REWARD.</param>
/// <param name="IsIdentifier">The name ends in _M: a player's column is chosen by the floors of this row.</param>
/// <param name="Floors">Without the cells that hold no number.</param>
internal sealed record FloorRow(string AdUnitId, EAdFormat Format, bool IsIdentifier, Dictionary<EWaterfallType, float> Floors)
{
    public static readonly EWaterfallType[] Columns = Enum.GetValues<EWaterfallType>()[1..];

    /// <summary>Null for a line that is no such row.</summary>
    public static FloorRow? Parse(string line)
    {
        if (line.Split(',', StringSplitOptions.TrimEntries) is not [var name, { Length: > 0 } id, .. { Length: > 0 } cells]) return null;
        var format = name.StartsWith("INTER", StringComparison.OrdinalIgnoreCase) ? EAdFormat.Interstitial
            : name.StartsWith("REWARD", StringComparison.OrdinalIgnoreCase) ? EAdFormat.RewardedVideo
            : EAdFormat.None;
        if (format == EAdFormat.None) return null;

        Dictionary<EWaterfallType, float> floors = [];
        foreach (var (type, cell) in Columns.Zip(cells))
            if (float.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out var floor) && float.IsFinite(floor))
                floors[type] = floor;
        return new(id, format, name.EndsWith("_M", StringComparison.OrdinalIgnoreCase), floors);
    }
}

namespace Pexa.Advertisement.Max;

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

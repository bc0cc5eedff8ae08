namespace LiveOps.Data;

// Which bots a player meets, and how they score over the window.
public sealed partial class DeliveryChampModel
{
    public const float LATE_START_FRACTION = .2f;
    public const float TENSION_FRACTION = .125f;
    public const float TOP_CURVE_EXPONENT = .7f;
    public const float MID_CURVE_EXPONENT = .85f;
    public const float TAIL_CURVE_EXPONENT = 1;
    public const float MAX_POINT_VARIATION = .15f;
    public const int CONFIGS_PER_GROUP = 3;
    public const int TOTAL_GROUPS = 4;
    public const int TOTAL_CONFIGS = CONFIGS_PER_GROUP * TOTAL_GROUPS;
    public const int DEFAULT_GROUP = 3;

    protected override int[]? BotScores => GetBotConfigScores(data.configId);
    protected override float LateStartSeconds => LATE_START_FRACTION * Length;
    protected override float FinalPhaseSeconds => TENSION_FRACTION * Length;

    /// <summary>The class of the next round's bots, from 1 (hardest) to 4.</summary>
    public int DetermineBotGroup() => m_sessionModel.Days < 1 ? DEFAULT_GROUP : ClassByLevelsPerDay(week: (m_sessionModel.Days - 1) / 7);

    /// <summary>The sheet's rows by their keys; null when it is empty.</summary>
    public static DeliveryChampBotConfig[]? GetSortedBotConfigs() =>
        Sheets.GetDeliveryChampBotConfigs() is { Count: > 0 } rows ? [.. rows.OrderBy(static row => row.config)] : null;

    /// <summary>A key from the group's quarter of the sheet; another than the excluded one if the quarter has several.</summary>
    public static int PickConfigInGroup(int group, int pExcludeConfigId)
    {
        if (GetSortedBotConfigs() is not { } sorted)
        {
            Log.Warning("[DeliveryChamp] DeliveryChampBotConfigs is empty; keeping the previous config.");
            return pExcludeConfigId;
        }
        var perGroup = Math.Max(sorted.Length / TOTAL_GROUPS, 1);
        var offset = perGroup * (Math.Clamp(group, 1, TOTAL_GROUPS) - 1);
        var slice = offset < sorted.Length ? sorted[offset..(offset + perGroup)] : sorted;
        var choices = Array.FindAll(slice, row => row.config != pExcludeConfigId);
        return choices.Length > 0 ? choices[Dice.Range(0, choices.Length)].config : pExcludeConfigId;
    }

    /// <summary>A missing key takes the nearest row, with a warning. Null when the sheet is empty.</summary>
    public static int[]? GetBotConfigScores(int configId)
    {
        var nearest = Sheets.GetDeliveryChampBotConfigs().MinBy(row => Math.Abs((long)row.config - configId));
        if (nearest != null && nearest.config != configId)
        {
            Log.Warning($"[DeliveryChamp] Bot config {configId} missing from DeliveryChampBotConfigs "
                + $"(sheet needs {TOTAL_CONFIGS} rows); using config {nearest.config}.");
        }
        return nearest?.scores;
    }

    /// <summary>The strongest bots rise fastest at first. Luck fades as the window passes, so that every bot ends on its target.</summary>
    protected override int ScoreOf(LeagueBot bot, int secondsPassed)
    {
        var totalTicks = Math.Max(Length / TICK_INTERVAL, 1);
        var passed = Math.Min(secondsPassed / TICK_INTERVAL, totalTicks) / (float)totalTicks;
        var exponent = bot.Index switch
        {
            <= 2 => TOP_CURVE_EXPONENT,
            <= 9 => MID_CURVE_EXPONENT,
            _ => TAIL_CURVE_EXPONENT,
        };
        var noise = 1 + (1 - passed) * MAX_POINT_VARIATION * (2 * bot.Luck - 1);
        var share = Math.Clamp(MathF.Pow(passed, exponent) * noise, 0, 1);
        return bot.HeadStart + RoundToInt(share * Math.Max(bot.Target - bot.HeadStart, 0));
    }
}

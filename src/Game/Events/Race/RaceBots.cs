namespace LiveOps.Data;

/// <summary>The four rivals of a race round, as a function of the round's seed and of the time that has passed.</summary>
public static class RaceBots
{
    public const int Count = CompetitionModel.RACE_TOTAL_PLAYERS - 1;

    /// <summary>The more the player has raced, the less the bots hold back.</summary>
    public enum Experience
    {
        FirstRace = 0,
        BelowLevel100 = 1,
        Veteran = 2,
    }

    /// <summary>One of them, the lead bot, can reach the goal; the others stop between half of it and one step before it.</summary>
    /// <param name="round">The round that they drive in.</param>
    /// <param name="seconds">How long they have driven.</param>
    /// <param name="country">The country whose names they have.</param>
    /// <param name="byFactor">The lead's pace is a multiple of the player's, instead of the player's plus some seconds.</param>
    /// <param name="allMayFinish">For testers: nobody stops before the goal.</param>
    public static List<LeaderboardRecordData> Create(RaceRoundData round, int seconds, string country, bool byFactor, bool allMayFinish)
    {
        using var seeded = Dice.Seeded(round.randomSeed);
        var leadPace = Math.Max(1, byFactor ? DrawPaceByFactor(round) : DrawPaceByOffset(round));
        var lead = Dice.Range(0, Count);
        var bots = new List<LeaderboardRecordData>();
        var names = new HashSet<string>();
        for (var i = 0; i < Count; i++)
        {
            var bot = BotRecords.Create(i + 1, country, names);
            bot.Country = country;
            bot.BotSpeed = i == lead ? leadPace : leadPace + (int)MathF.Round(Dice.Range(0, .5f) * leadPace);
            var cap = i == lead || allMayFinish ? round.goal : Dice.Range(round.goal / 2, round.goal);
            var score = seconds / bot.BotSpeed;
            bot.Score = cap >= 1 ? Math.Min(score, cap) : score;
            bots.Add(bot);
        }
        return bots;
    }

    private static int DrawPaceByOffset(RaceRoundData round)
    {
        var least = round.id switch { 3 => 20, 2 => 30, _ => 40 };
        return round.avrTimePerLvl + Dice.Range(least, least + 40);
    }

    private static int DrawPaceByFactor(RaceRoundData round)
    {
        var factor = (round.experience, round.id) switch
        {
            (Experience.FirstRace, 3) => 1,
            (Experience.FirstRace, 2) => Dice.Range(1.1f, 1.25f),
            (Experience.FirstRace, _) => Dice.Range(1.5f, 2),
            (Experience.BelowLevel100, 3) => Dice.Range(.95f, 1),
            (Experience.BelowLevel100, 2) => Dice.Range(1.05f, 1.15f),
            (Experience.BelowLevel100, _) => Dice.Range(1.15f, 1.3f),
            (_, 3) => Dice.Range(.9f, .95f),
            (_, 2) => Dice.Range(1, 1.05f),
            _ => Dice.Range(1.05f, 1.2f),
        };
        var pace = (int)(factor * round.avrTimePerLvl);
        return round.id switch
        {
            3 => Math.Clamp(pace, 45, 480),
            2 => Math.Clamp(pace, 90, 720),
            _ => Math.Clamp(pace, 120, 900),
        };
    }
}

/*
 * Lets testers tie the race's bots to the player's wins, override the average level time, and log
 * the resulting bots. The average goes straight into the current round, so StartNewRound replaces
 * it.
 */
using System.ComponentModel;

namespace LiveOps;

public sealed partial class DebugOptions
{
    private const string RaceBotCategory = "Cheat Race Bot";

    /// <summary>The bots advance with the player's wins instead of the clock.</summary>
    [Category(RaceBotCategory)]
    public bool CheatRaceBotSpeed { get => CompetitionModel.CheatRaceBotEnabled; set => CompetitionModel.CheatRaceBotEnabled = value; }

    [Category(RaceBotCategory), DisplayName("Avr Time Per Lvl")]
    public int CheatAvrTimePerLvl { get; set; }

    [Category(RaceBotCategory), DisplayName("Apply Avr Time Per Lvl")]
    public void ApplyAvrTimePerLvl()
    {
        // Only with the cheat on are the bots' seconds the player's score times this average: 2
        // wins at 60 give 120.
        if (!CheatRaceBotSpeed)
        {
            Toast("Bật CheatRaceBotSpeed trước khi Apply");
            return;
        }
        Data.CompetitionData.race.round.avrTimePerLvl = CheatAvrTimePerLvl;
        Toast($"avrTimePerLvl = {CheatAvrTimePerLvl}");
    }

    [Category(RaceBotCategory), DisplayName("Debug Bot Speed")]
    public void DebugBotSpeed()
    {
        var round = Data.CompetitionData.race.round;
        var average = round.avrTimePerLvl;
        // Builds the bots without ranking them, so logging does not finish the round.
        var bots = Data.CompetitionModel.CreateRaceBotRecords();
        var head = $"[Race Bot] round={round.id} goal={round.goal} avrTimePerLvl={average} playerScore={round.score}"
            + $" cheat={CheatRaceBotSpeed} seed={round.randomSeed}";
        var lines = bots.Select(bot => $"  {bot.Id} {bot.Name} score={bot.Score} speed={bot.BotSpeed} (~{WinsPerPoint(bot)} win/point)");
        Log.Info(string.Join('\n', lines.Prepend(head)));
        Toast($"Logged {bots.Count} bots (avrTimePerLvl={average})");

        // Rounds up: speed 250 at average 100 gives 3 wins. An average below 1 gives 0 and avoids
        // dividing by zero.
        int WinsPerPoint(LeaderboardRecordData bot) => average < 1 ? 0 : (bot.BotSpeed + average - 1) / average;
    }
}

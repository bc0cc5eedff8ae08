/*
 * Adds event and offer options to the developer console, which finds them by their category
 * attributes. The toggles hand a field to ShowContainer, which creates or drops that feature's own
 * container; the console notices the changed list and rebuilds its rows. The remaining members act
 * directly on competition and store data. For the race bots the order matters: switch the cheat
 * on, enter an average, then apply it.
 */
using System.ComponentModel;

namespace LiveOps;

// Options for events and offers at home.
public sealed partial class DebugOptions
{
    private const string RaceBotCategory = "Cheat Race Bot";

    /// <summary>
    /// Null means switched off; these fields are the only state behind the toggles, which read them
    /// to show whether they are on.
    /// </summary>
    private BattlePassOptions? m_battlePassOptions;
    private BlitzOptions? m_blitzOptions;
    private DeliveryChampOptions? m_deliveryChampOptions;
    private EndlessSaleOptions? m_endlessSaleOptions;
    private MagicCauldronOptions? m_magicCauldronOptions;

    /// <summary>
    /// Shares the container's own category, so the options it brings appear under the same heading
    /// as this switch.
    /// </summary>
    [Category(BattlePassOptions.Category), DisplayName("Toggle Battle Pass")]
    public bool ToggleBattlePass
    {
        get => m_battlePassOptions != null;
        set => ShowContainer(ref m_battlePassOptions, value);
    }

    [Category(BlitzOptions.Category), DisplayName("Toggle Blitz")]
    public bool ToggleBlitz
    {
        get => m_blitzOptions != null;
        set => ShowContainer(ref m_blitzOptions, value);
    }

    [Category(DeliveryChampOptions.Category), DisplayName("Toggle DeliveryChamp")]
    public bool ToggleDeliveryChamp
    {
        get => m_deliveryChampOptions != null;
        set => ShowContainer(ref m_deliveryChampOptions, value);
    }

    [Category(EndlessSaleOptions.Category), DisplayName("Toggle Endless Sale")]
    public bool ToggleEndlessSale
    {
        get => m_endlessSaleOptions != null;
        set => ShowContainer(ref m_endlessSaleOptions, value);
    }

    [Category("Live Ops Module"), DisplayName("Toggle Magic Cauldron")]
    public bool ToggleMagicCauldron { get => m_magicCauldronOptions != null; set => ShowContainer(ref m_magicCauldronOptions, value); }

    /// <summary>The bots advance with the player's wins instead of the clock.</summary>
    [Category(RaceBotCategory)]
    public bool CheatRaceBotSpeed { get => CompetitionModel.CheatRaceBotEnabled; set => CompetitionModel.CheatRaceBotEnabled = value; }

    /// <summary>
    /// Only holds the number typed in the console; the race sees it once ApplyAvrTimePerLvl copies
    /// it.
    /// </summary>
    [Category(RaceBotCategory), DisplayName("Avr Time Per Lvl")]
    public int CheatAvrTimePerLvl { get; set; }

    [Category(RaceBotCategory), DisplayName("Apply Avr Time Per Lvl")]
    public void ApplyAvrTimePerLvl()
    {
        // Without the cheat nothing is written, and the toast asks to turn on CheatRaceBotSpeed
        // before applying.
        if (!CheatRaceBotSpeed)
        {
            Toast("Bật CheatRaceBotSpeed trước khi Apply");
            return;
        }
        // Goes into the current round unchecked, so zero and negative numbers are accepted too;
        // WinsPerPoint allows for them.
        Data.CompetitionData.race.round.avrTimePerLvl = CheatAvrTimePerLvl;
        Toast($"avrTimePerLvl = {CheatAvrTimePerLvl}");
    }

    /// <summary>
    /// Writes one log entry, with the round's figures in the first line and a line for each bot
    /// below; the toast gives only the count and the average.
    /// </summary>
    [Category(RaceBotCategory), DisplayName("Debug Bot Speed")]
    public void DebugBotSpeed()
    {
        var round = Data.CompetitionData.race.round;
        var average = round.avrTimePerLvl;
        var bots = Data.CompetitionModel.CreateRaceBotRecords();
        var head = $"[Race Bot] round={round.id} goal={round.goal} avrTimePerLvl={average} playerScore={round.score}"
            + $" cheat={CheatRaceBotSpeed} seed={round.randomSeed}";
        var lines = bots.Select(bot => $"  {bot.Id} {bot.Name} score={bot.Score} speed={bot.BotSpeed} (~{WinsPerPoint(bot)} win/point)");
        Log.Info(string.Join('\n', lines.Prepend(head)));
        Toast($"Logged {bots.Count} bots (avrTimePerLvl={average})");

        // Divides rounding up: a speed of 7 at an average of 3 gives (7 + 3 − 1) / 3 = 3. An
        // average below 1 yields 0, which avoids dividing by zero.
        int WinsPerPoint(LeaderboardRecordData bot) => average < 1 ? 0 : (bot.BotSpeed + average - 1) / average;
    }

    /// <summary>The next win-streak race may start in five seconds.</summary>
    [Category("LiveOps")]
    public void EndWaitTimeShoppingQuest() => Data.CompetitionData.winStreakRace.newRoundCountdown = 5;

    /// <summary>
    /// Acts as soon as the button is pressed, without a question or a toast.
    /// </summary>
    [Category("LiveOps")]
    public void ClearOffers() => Data.Store.ClearOffers();
}

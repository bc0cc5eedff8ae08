/*
 * Warns a player about to lose event progress, with one item per event and a sentence below them.
 * Build creates the items once; Refresh then fills in the scores, hides the items of events not at
 * stake and picks the sentence. CanShow is true as soon as one of the three events has something
 * to lose. The race states are read from the shared competition data at each access, so nothing
 * here goes stale.
 */
namespace Runtime.UI;

/// <summary>What the running events take from a player who gives up: the two races, and the elixir of the Magic Cauldron.</summary>
public sealed class LiveOpsLoseWarning : LoseWarning
{
    /// <summary>
    /// Null until Build assigns it, as are the other race item and the message; create instances
    /// through Build only.
    /// </summary>
    private ImageWithTextLabel m_raceWarning = null!;
    private ImageWithTextLabel m_winStreakRaceWarning = null!;
    /// <summary>Refreshes itself whenever it is enabled.</summary>
    private readonly LoseWarningMagicCauldron m_magicCauldronWarning = LoseWarningMagicCauldron.Build();
    private Label m_txtMessage = null!;

    public bool JoinedMagicCauldron => m_magicCauldronWarning.CanShow;
    public override bool CanShow => IsCompeting || IsRacing || JoinedMagicCauldron;

    private static RaceRoundData Round => Data.CompetitionData.race.round;
    private static WinStreakRaceData Streak => Data.CompetitionData.winStreakRace;
    private static bool IsRacing => Data.CompetitionModel.IsRaceOpen;
    private static bool IsCompeting => Data.CompetitionModel.IsWinStreakRaceAtStake;

    public static LiveOpsLoseWarning Build()
    {
        var warning = new LiveOpsLoseWarning();
        warning.Lay("Events", [
            Ui.Row("Items", 24).Top(20).With([
                warning.m_winStreakRaceWarning = Race("feature-streak"),
                warning.m_raceWarning = Race("feature-race"),
                warning.m_magicCauldronWarning,
            ]),
            warning.m_txtMessage = Sentence(),
        ]);
        return warning;
    }

    /// <summary>The race's own screen counts levels, so this one says that it counts wins.</summary>
    private static ImageWithTextLabel Race(string art)
    {
        // The label starts empty because Refresh writes the count, such as 3/5 for a score of 3
        // and a goal of 5.
        var race = Item(art, "", 70);
        race.label.Shift(0, 12);
        race.Owner.With([Ui.Text("", 36, TextStyle.Body).Height(44).Bottom(-30).Localize(CompetitionTexts.Wins)]);
        return race;
    }

    protected override void Refresh()
    {
        m_winStreakRaceWarning.label.Text = $"{Streak.score}/{Streak.goal}";
        m_raceWarning.label.Text = $"{Round.score}/{Round.goal}";
        m_winStreakRaceWarning.SetActive(IsCompeting);
        m_raceWarning.SetActive(IsRacing);
        // Only visibility is set here; the item updates its own contents when enabled.
        m_magicCauldronWarning.SetActive(JoinedMagicCauldron);
        // The races decide the sentence: with one race and the cauldron at stake, the text names
        // the race while both items show. The last case serves the cauldron alone.
        m_txtMessage.Text = LocalizationCommon.Get((IsCompeting, IsRacing) switch
        {
            (true, true) => LocalizationCommon.Lose_Warning_WSR_R,
            (true, false) => LocalizationCommon.Lose_Warning_WSR,
            (false, true) => LocalizationCommon.Lose_Warning_R,
            _ => LocalizationCommon.Lose_Warning_Currency_1,
        });
    }
}

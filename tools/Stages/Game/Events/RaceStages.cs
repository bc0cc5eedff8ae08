/*
 * Stages the race by playing rounds on the shared competition model while the clock is shifted.
 * Race runs in the arranging callback, before home is built, and the second callback then opens a
 * panel, a popup or nothing. Warning is set on the level screen instead and calls Contests.Prepare
 * itself.
 */
using LiveOps;
using LiveOps.Data;
using Runtime;
using static Stages.Contests;

namespace Stages;

/// <summary>The race, from the invitation to the claim.</summary>
[Stages]
public static class RaceStages
{
    /// <summary>The second round, which is won with five levels.</summary>
    internal static void Race(int minutes, int wins)
    {
        // The first round is started, given 3 points and ended only to make the next one the
        // second.
        Model.StartNewRound();
        Model.AddRaceScore(3);
        Model.EndRound();
        Model.StartNewRound();
        // Time passes between the start and the scoring: Race(7, 3) adds three wins seven minutes
        // into the round.
        PassMinutes(minutes);
        Model.AddRaceScore(wins);
    }

    private static void OpenPanel() => Panels.ShowPanelRace(queue: false);

    public static Stage Teased => Contests.Stage(static () => { }, static () => { }, level: 21);
    public static Stage Button => Contests.Stage(static () => Race(5, 3), static () => { });
    public static Stage Invitation => Contests.Stage(static () => { }, static () => Panels.ShowPopupRaceStart(queue: false));
    public static Stage Search => Contests.Stage(static () => { }, static () => Panels.ShowRaceSearchComponent(queue: false));
    public static Stage Rules =>
        Contests.Stage(static () => Race(0, 0), static () => Panels.PushPanelToTop(RaceStageIntro.BuildPopup()), 2.6f);
    public static Stage Driving => Contests.Stage(static () => Race(7, 3), OpenPanel, 1.1f);

    /// <summary>The third round's, which holds the most.</summary>
    public static Stage Prize => Contests.Stage(static () =>
    {
        Race(7, 5);
        // Ending the second round after its five wins and starting again leads to the third.
        Model.EndRound();
        Model.StartNewRound();
    }, static () =>
    {
        OpenPanel();
        // The delay lets the panel build its prizes first, as the search finds only those already
        // in the scene.
        DataManager.Instance.After(1, static () => Scenes.FindAll<RaceStageReward>().ToList().ForEach(static prize => prize.ToggleReward()));
    });

    public static Stage Won => Contests.Stage(static () => Race(7, 5), OpenPanel, 2.6f);
    public static Stage Lost => Contests.Stage(static () => Race(60, 2), OpenPanel, 2.6f);
    public static Stage MiniView => Contests.Stage(static () => Race(7, 3), static () => Panels.ShowPanelStartGame());
    public static Stage MiniInvitation => Contests.Stage(static () => { }, static () => Panels.ShowPanelStartGame());

    /// <summary>What giving up costs in both races.</summary>
    public static Stage Warning => LevelScreenStages.At(Level, static _ =>
    {
        Prepare(static () => Race(1, 3));
        // The win-streak race is started beside the ordinary one and given a win, so both are
        // under way when giving up is asked.
        Model.StartNewWinStreakRace();
        Model.AddWinStreakRaceScore(win: true);
        LevelScreenStages.AskToGiveUpTwice();
    }, lookAfter: 2);
}

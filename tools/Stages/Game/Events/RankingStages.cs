using LiveOps.Data;
using LiveOps.UI;
using static Stages.Contests;

namespace Stages;

/// <summary>The ranking page, and the weekly contest after a win.</summary>
[Stages]
public static class RankingStages
{
    private static void OpenPage() => HomeUIRoot.Instance!.SetPage(SnapScrollPage.Tab.Leaderboard);

    private static void EndWeek()
    {
        Model.AddWeeklyContestScore(70);
        PassMinutes(4 * 24 * 60);
    }

    public static Stage Locked => Contests.Stage(static () => { }, OpenPage, level: 12);

    /// <summary>The own row climbs from the last place.</summary>
    public static Stage Weekly => Contests.Stage(static () =>
    {
        Model.GetWeeklyContestRecords();
        Model.AddWeeklyContestScore(22);
    }, OpenPage, 3);

    private static void OpenRules()
    {
        OpenPage();
        HomeUIRoot.Instance!.After(.6f, static () =>
            Scenes.FindFirst<PageLeaderboard>()!.Owner.GetAllInChildren<Button>().Single(static b => b.Name == "Info").Click());
    }

    public static Stage Rules => Contests.Stage(static () => { }, OpenRules, 3.2f);
    public static Stage RulesWhileAPrizeWaits => Contests.Stage(EndWeek, OpenRules, 3.2f);

    public static Stage WeekIsOver => Contests.Stage(EndWeek, OpenPage, 3);
    public static Stage PrizeWaits => Contests.Stage(EndWeek, static () => { });

    /// <summary>The own row flies up the world's list.</summary>
    public static Stage WorldClimb => Contests.Stage(static () =>
    {
        DataManager.Instance.PlayerData.level = 498;
        Model.data.prevWorldRank = 16;
    }, OpenPage, 1.9f);

    /// <summary>The world's list has opened because the rank has moved, and a badge tells of the prize on the other tab.</summary>
    public static Stage PrizeOnTheOtherTab => Contests.Stage(static () =>
    {
        EndWeek();
        Model.data.prevWorldRank = 900;
    }, OpenPage, 3);

    /// <summary>The player is far below the list, so the own row is pinned.</summary>
    public static Stage World => Contests.Stage(static () => { }, static () =>
    {
        OpenPage();
        HomeUIRoot.Instance!.After(.6f, static () =>
        {
            Scenes.FindFirst<PageLeaderboard>()!.Owner.Find("Main/Standings/Tabs/Players")!.Get<Toggle>()!.IsOn = true;
            Scenes.FindFirst<Runtime.Common.UI.OptimizedVerticalScrollViewPadded>()!.ScrollToTop();
        });
    });

    public static Stage AfterAWin => LevelScreenStages.At(22, static hub =>
    {
        Prepare(static () => Model.AddWeeklyContestScore(22));
        hub.GameResultDisplayed!(true);
    }, lookAfter: 5);
}

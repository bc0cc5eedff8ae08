/*
 * Runs an event end or a clock correction against the screens in one table and gathers the faults
 * as text, so a single failure lists what went wrong in which moment. A theory gets a screen's
 * name, looks up its record and replays the whole course for each moment. ArriveBeforeMidnight
 * starts a fresh game, in which Before prepares the events; Open then brings up the screen, and
 * time is moved on. WaitForRest must come next and FindFaultsOfHome last, because the one closes
 * the screen under test and the other leaves home and comes back.
 */
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Stages;

namespace GameTests;

/// <summary>
/// On a Sunday at the end of a month, a day, a week and a season end together. Whatever is open at home then and whatever lies on it, the
/// player is paid what was won, and home looks and works as if it had been entered afterwards.
/// </summary>
public sealed class MidnightTests : HomeSession
{
    /// <summary>
    /// The pass prize is a lower bound in coins, added to the screen's own prize when the event
    /// ends at s_midnight. "race won" must therefore pay at least 160 + 60 = 220.
    /// </summary>
    private const int Level = 60, PrizeOfThePass = 60;

    /// <summary>
    /// Midnight is meant in the local time zone of the machine, but held in UTC, because it is
    /// compared with Time.UtcNow.
    /// </summary>
    private static readonly DateTime s_midnight = new DateTime(2026, 6, 29, 0, 0, 0, DateTimeKind.Local).ToUniversalTime();

    /// <summary>
    /// The key is both the name of the test case and the way back to the record. The records hold
    /// only delegates, so building the table touches no game; they run later, inside the game that
    /// a test has started. An entry without Open is home itself and is tried in one moment only.
    /// </summary>
    private static readonly Dictionary<string, Screen> s_screens = new()
    {
        ["only home"] = new(null, static () => Race(wins: 1)),
        ["only home, with a race won"] = new(null, static () => Race(wins: 3)) { Prize = 160 },
        ["only home, with a streak won"] = new(null, static () => Streak(wins: 7)) { Prize = 230 },
        ["race invitation"] = new(static () => Panels.ShowPopupRaceStart(queue: false)),
        ["race search"] = new(static () => Panels.ShowRaceSearchComponent(queue: false)),
        ["race"] = new(static () => Panels.ShowPanelRace(queue: false)),
        ["race won"] = new(static () => Panels.ShowPanelRace(queue: false), static () => Race(wins: 3)) { Prize = 160 },
        ["streak invitation"] = new(static () => Panels.ShowPopupWinStreakRaceStart(queue: false).Forget()),
        ["streak gathering"] = new(OpenStreak) { GoesOn = static () => Model.data.winStreakRace.IsInProgress },
        ["streak track"] = new(OpenStreak, static () => Streak(wins: 2)),
        ["streak won"] = new(OpenStreak, static () => Streak(wins: 7)) { Prize = 230 },
        ["streak lesson"] = new(OpenStreak, static () => Model.StartNewWinStreakRace()),
        ["pass"] = new(static () => Panels.ShowPanelBattlePass().Forget()),
        ["pass, rules"] = new(static async () => (await Panels.ShowPanelBattlePass())!.ShowPopupBattlePassIntro()),
        ["pass, sale"] = new(static () => Panels.ShowPopupBattlePassSale(addToQueue: false, null).Forget()),
        ["endless sale"] = new(static () => Panels.ShowPanelEndlessSale(queue: false)),
        ["blitz invitation"] = new(static () => Panels.ShowPopupBlitzStart(queue: false)),
        ["blitz"] = new(static () => Panels.ShowPanelBlitz(queue: false), static () => Data.BlitzModel.AddScore(isHard: false)),
        ["blitz milestones"] = new(static () => Panels.ShowPanelBlitzMilestoneStart(queue: false)),
        ["deliveries, invitation"] = new(static () => Panels.ShowPopupDeliveryChampStart(queue: false)) { DaysEarlier = 3 },
        ["deliveries"] = new(static () => Panels.ShowPanelDeliveryChamp(queue: false), Deliver) { DaysEarlier = 3 },
        ["cauldron"] = new(OpenCauldron) { DaysEarlier = 3 },
        ["collection"] = new(static () => Panels.ShowPanelCollection(queue: false)),
        ["start of a level"] = new(static () => Panels.ShowPanelStartGame(), static () => Race(wins: 1)),
        ["shop"] = new(static () => Home.SetPage(SnapScrollPage.Tab.Shop), static () => Race(wins: 1)),
        ["shop, with a race won"] = new(static () => Home.SetPage(SnapScrollPage.Tab.Shop), static () => Race(wins: 3)) { Prize = 160 },
        ["ranking"] = new(static () => Home.SetPage(SnapScrollPage.Tab.Leaderboard), static () =>
        {
            Race(wins: 1);
            Model.GetWeeklyContestRecords();
            Model.AddWeeklyContestScore(70);
        }),
        ["daily gift"] = new(static () => Panels.ShowPopupDailyReward(isAutoShow: false)),
        ["online gifts"] = new(static () => Panels.Open<PopupOnlineRewards>()),
    };

    /// <summary>What is open at midnight, and how the player came to it.</summary>
    private sealed record Screen(Action? Open, Action? Before = null)
    {
        /// <summary>The least number of coins that are won with it.</summary>
        public int Prize { get; init; }
        /// <summary>Must still hold when everything is closed again.</summary>
        public Func<bool>? GoesOn { get; init; }
        /// <summary>For events that end on Thursday.</summary>
        public int DaysEarlier { get; init; }
        /// <summary>
        /// Three days before the start of Monday the 29th is the start of Friday the 26th, which is
        /// when Thursday ends.
        /// </summary>
        public DateTime End => s_midnight.AddDays(-DaysEarlier);
    }

    /// <summary>
    /// Only the names go to the test runner, since strings can be listed as separate cases and
    /// delegates cannot.
    /// </summary>
    public static TheoryData<string> Screens => [.. s_screens.Keys];

    /// <summary>
    /// Looked up at each use, as a static field would outlive the game that a single case starts.
    /// </summary>
    private static CompetitionModel Model => Data.CompetitionModel;

    /// <summary>
    /// The round must exist before it is scored. The wins are added in one call; three of them are
    /// what the entries with a prize of 160 rely on.
    /// </summary>
    private static void Race(int wins)
    {
        Model.StartNewRound();
        Model.AddRaceScore(wins);
    }

    /// <summary>
    /// Wins are added one by one, since the model is told of a single result at a time; seven of
    /// them go with the prize of 230.
    /// </summary>
    private static void Streak(int wins)
    {
        Model.StartNewWinStreakRace();
        for (var i = 0; i < wins; i++) Model.AddWinStreakRaceScore(win: true);
        // Marks the tutorial as done, so that the track is what shows. "streak lesson" starts its
        // race without this helper for the opposite reason.
        Model.data.winStreakRace.completedTut = true;
    }

    private static void Deliver()
    {
        Data.DeliveryChampModel.AddScore(isHard: false);
        Data.DeliveryChampModel.data.hasGivenInfLives = true;
    }

    /// <summary>From Friday to Sunday there is nothing to open.</summary>
    private static void OpenCauldron() =>
        Home.PageMain.GetSideMenuButton(LiveOpsFeature.MagicCauldron)!.GetAllInChildren<Button>().FirstOrDefault()?.Click();

    private static void OpenStreak() => Panels.ShowPanelWinStreakRace(queue: false).Forget();

    [Theory]
    [MemberData(nameof(Screens))]
    public void WhateverIsOpenWhenTimeRunsOutThePlayerIsPaidAndHomeIsInOrder(string screen)
    {
        // The query is lazy and runs when the texts are joined. Each moment gets a game of its
        // own, so a fault in one cannot spoil the next.
        var faults =
            from moment in s_screens[screen].Open == null ? ["is open"] : (string[])["opens", "is open", "has its rules on it", "closes"]
            let fault = FindFault(s_screens[screen], moment)
            where fault != ""
            select $"It {moment}: {fault}";
        Assert.Equal("", string.Join('\n', faults));
    }

    /// <summary>
    /// An empty result means no fault, and also that the moment does not apply because the screen
    /// has no rules to open.
    /// </summary>
    private string FindFault(Screen screen, string moment)
    {
        ArriveBeforeMidnight(screen);
        // Taken after the arrival has been cleared away, so that coins paid on entering are not
        // mistaken for the prize.
        var coins = Coins;
        // With "opens" the end comes .15 seconds after the opening, in the middle of it. The
        // others get 1.5 seconds, of which Open uses up a part: after 1 second it taps for the
        // rules, which leaves .5 for them, and after 1.4 it presses Escape, which leaves .1 of the
        // closing.
        App.Skip((screen.End - Time.UtcNow).TotalSeconds - (moment == "opens" ? .15 : 1.5));
        if (!Open(screen, moment)) return "";
        App.RunUntil(() => Time.UtcNow >= screen.End);
        var faults = WaitForRest();

        var paid = Coins - coins;
        // More than the sum is accepted. Screens that end days earlier are not held to the pass
        // prize, as the pass is still running then.
        if (paid < screen.Prize + (screen.DaysEarlier == 0 ? PrizeOfThePass : 0)) faults.Add($"only {paid} coins were paid");
        // Without GoesOn the comparison is null == false, which does not hold, so nothing is
        // reported.
        if (screen.GoesOn?.Invoke() == false) faults.Add("what was begun is gone");
        var race = Model.data.race;
        // The > binds tighter than the !=, so the flag is compared with "a round has been
        // started": it must be set with a round and unset without one.
        if (race.giftedWeeklyHeart != race.round.id > 0) faults.Add("the new week's lives do not go with its first race");
        faults.AddRange(FindFaultsOfHome());
        return string.Join(", ", faults);
    }

    /// <summary>The game is started with the clock so many days off, and something is open when it is put right.</summary>
    [Theory]
    [MemberData(nameof(Screens))]
    public void WhateverIsOpenWhenTheClockIsPutRightHomeIsInOrder(string screen)
    {
        // With -8 the game starts in the past and the clock then jumps forward; with 8 and 30 it
        // jumps back. A screen that can be opened goes through up to 3 × 4 = 12 games.
        var faults =
            from days in (int[])[-8, 8, 30]
            from moment in s_screens[screen].Open == null ? ["is open"] : (string[])["opens", "is open", "has its rules on it", "closes"]
            let fault = FindFaultOfClock(s_screens[screen], moment, days)
            where fault != ""
            select $"{days} days off, it {moment}: {fault}";
        Assert.Equal("", string.Join('\n', faults));
    }

    private string FindFaultOfClock(Screen screen, string moment, int days)
    {
        ArriveBeforeMidnight(screen, hours: 7);
        // Without this the kill could lose what Before has just prepared, as records are not
        // written at once.
        Data.SaveNow();
        KillAndRestart(days * Day);
        Contests.GoOnline();
        AtHome.Open(Level);
        CloseEverything();
        if (!Open(screen, moment)) return "";
        // Only "is open" waits until the screen has settled. In the other moments the clock jumps
        // .15 seconds after the last action, while something is still moving.
        App.Run(moment == "is open" ? 1.4f : .15f);
        App.TurnClock(-days * Day);
        // The elements are evaluated from left to right, which matters: home can be examined only
        // after the screen has been closed.
        return string.Join(", ", [.. WaitForRest(), .. FindFaultsOfHome()]);
    }

    /// <summary>Opens the screen and leaves it in that moment. False if it has no rules to open.</summary>
    private bool Open(Screen screen, string moment)
    {
        screen.Open?.Invoke();
        if (moment == "has its rules on it")
        {
            App.Run(1);
            if (!Sees("Info")) return false;
            App.Tap("Info", allowOthers: true);
        }
        else if (moment == "closes")
        {
            App.Run(1.4f);
            // Returns right after the key, so that the caller's event falls into the closing.
            App.PressKey(Key.Escape);
        }
        return true;
    }

    /// <summary>
    /// Looks for a visible label that reads exactly "0s", a countdown that ran out and was not
    /// renewed. This has to happen before the closing, which would take the label away.
    /// </summary>
    private List<string> WaitForRest()
    {
        App.Run(4);
        var stands = Scenes.FindAll<Label>().Exists(static label => label is { IsActiveAndEnabled: true, Text: "0s" });
        CloseEverything();
        return stands ? ["a clock stands still"] : [];
    }

    /// <summary>Home must take taps and look as after the next arrival, which must pay nothing more.</summary>
    private List<string> FindFaultsOfHome()
    {
        // Noted before the first tap, as the state that the next arrival is measured against.
        var (faces, coins, lives) = (Faces(), Coins, Data.InfLiveTime);
        List<string> faults = [];
        App.Tap("Header/Settings", allowOthers: true);
        App.Run(.6f);
        if (Panels.TopPanel is not PopupSetting) faults.Add("home takes no taps");

        ComeBackAfter(static () => { });
        CloseEverything();
        // Except works one way: a face that is missing after the return is reported, one that is
        // new there is not.
        faults.AddRange(faces.Except(Faces()).Select(static face => $"a button says \"{face}\""));
        if (Coins != coins || Data.InfLiveTime > lives) faults.Add("something was paid only at the next arrival");
        return faults;
    }

    private void ArriveBeforeMidnight(Screen screen, int hours = 1)
    {
        StartAnew(screen.End.AddHours(-hours));
        App.Step();
        Contests.GoOnline();
        AtHome.Open(Level, data =>
        {
            data.PlayerData.userName = "Pepper";
            BattlePassStages.Reach(data, 5);
            data.DataCollection.OnRemoteConfigFetched();
            data.BlitzModel.data.hasGivenInfLives = true;
            // Runs last, on top of the common preparation, and while home is being opened, so home
            // already finds the events under way.
            screen.Before?.Invoke();
        });
        CloseEverything();
    }

    /// <summary>
    /// Each round does one thing to clear the way and lets a second pass. Home counts as quiet only
    /// after three idle rounds in a row; whatever turns up in between sets the count back to 0.
    /// After 60 rounds the test fails instead of looping on.
    /// </summary>
    private void CloseEverything()
    {
        for (var (seconds, rest) = (0, 0); rest < 3; seconds++)
        {
            Assert.True(seconds < 60, "Home never comes to rest");
            // The doubling popup and the tutorial want a tap, so they are looked for before Escape
            // is tried on the top panel.
            if (Home.TweenFXManager.m_popupTweenReward.Owner.ActiveSelf) App.Tap("PopupTweenReward/Skip", allowOthers: true);
            else if (Sees("PanelWinStreakRace/Tutorial")) App.Tap("PanelWinStreakRace/Tutorial", allowOthers: true);
            else if (Panels.TopPanel != null) App.PressKey(Key.Escape);
            else Home.SetPage(SnapScrollPage.Tab.Main);
            App.Run(1);
            rest = Home.IsReady && Panels.Turns.IsIdle ? rest + 1 : 0;
        }
    }

    /// <summary>What the feature buttons say, without the seconds of their clocks.</summary>
    private static string[] Faces() =>
    [
        .. from face in Scenes.FindAll<FeatureFace>()
           let labels = face.Owner.GetAllInChildren<Label>().Where(static label => label.IsActiveAndEnabled)
           select $"{face.Owner.Parent!.Name}: {string.Join(' ', labels.Select(static label => label.Text.Split("m ")[0]))}",
    ];
}

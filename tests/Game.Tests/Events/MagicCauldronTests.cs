/*
 * Checks how the cauldron event behaves inside the game: its button, popups, warnings, rewards,
 * reports and debug console. Most tests open home with OpenHome or begin a run with StartRun, and
 * several jump to the end with SolveLastStage. The event's state lives in a service taken from the
 * registry, and what must survive is tested by killing the game and opening home again. Days count
 * in local time, so tests about the calendar set their own starting date.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.UI;
using Orlexia.MagicCauldron;
using Orlexia.Shared;
using Stages;
using Vantle;
using Vantle.Service;
using Vantle.UI;

namespace GameTests;

/// <summary>The module's own rules are tested on a small host; these are about the game as its host.</summary>
public sealed class MagicCauldronTests : PlayerSession
{
    private const int Level = 44;

    /// <summary>
    /// Looked up at each use, because a restart can register another service and a stored one would
    /// then be out of date.
    /// </summary>
    private static MagicCauldronService Cauldron => ServiceRegistry.Get<MagicCauldronService>();
    private static string? TopPanel => Panels.TopPanel?.Name;

    [Fact]
    public void ItsButtonLeadsThroughTheStartPopupToAGuidedGuessThatEscapeCannotBreak()
    {
        OpenHome();
        App.Tap("MagicCauldronButton/Face");
        App.Run(1);
        App.Tap("Frame/Play");
        // Play starts the run and brings up the guide. Escape must leave the guide on top, since
        // the player would otherwise be left in a half-explained board.
        App.RunUntil(static () => TopPanel == "PopupTutorialWrapper");
        App.Run(.5f);
        App.PressKey(Key.Escape);
        App.Run(.5f);
        Assert.Equal("PopupTutorialWrapper", TopPanel);
        Assert.True(Cauldron.IsEventStarted);
    }

    [Fact]
    public void WonElixirIsWarnedOfBeforeAndJumpsIntoTheButtonAfterwards()
    {
        StartRun();
        var warning = LoseWarningMagicCauldron.Build();
        // The run began without elixir, so the 4 named here are what this level would bring and a
        // loss would cost.
        Assert.Equal(4, warning.ElixirLosing);
        AtHome.Leave();
        EventDispatcher.Raise(new LevelWonEvent("easy"));
        App.Step();

        AtHome.Open(Level + 1, OfferStages.KeepQuiet);
        App.RunUntil(static () => Scenes.FindAll<Label>().Any(static label => label.Text == "+4"));
        App.Run(2);
        // After the "+4" has flown in, the elixir is in the counter and nothing is left waiting in
        // the cache, so it cannot be added again.
        Assert.Equal((4, 0), (Cauldron.ElixirCount, Cauldron.CacheElixir));

        SolveLastStage();
        // The same warning object is asked again: with the last stage solved there is nothing more
        // to lose.
        Assert.False(warning.CanShow);
    }

    [Fact]
    public void AGameKilledAtTheLastRecipeHasItsChestOnceAndItsLeftoverElixirLater()
    {
        StartRun();
        var coins = Data.PlayerData.coins;
        var plates = Data.PlayerModel.GetBooster(IDs.Booster.b_Tray);
        SolveLastStage();
        var elixir = Cauldron.ElixirCount;
        KillAndRestart();

        OpenHome();
        // The chest's 200 coins were stored before the kill and must not come a second time. The
        // remaining elixir is untouched until the end popup has been opened.
        Assert.Equal((coins + 200, elixir), (Data.PlayerData.coins, Cauldron.ElixirCount));
        App.Tap("MagicCauldronButton/Face");
        App.Run(1);
        App.PressKey(Key.Escape);
        App.Run(1);
        Assert.Equal("MagicCauldronPopupEndWrapper", TopPanel);
        // Kills the game while the end popup is showing. The leftover elixir still becomes one
        // tray booster, the coins stay as they are, and the button disappears.
        KillAndRestart();

        OpenHome();
        Assert.Equal((coins + 200, plates + 1), (Data.PlayerData.coins, Data.PlayerModel.GetBooster(IDs.Booster.b_Tray)));
        Assert.False(HomeUIRoot.Instance!.PageMain.MagicCauldronButton!.Owner.ActiveSelf);
    }

    /// <summary>Home stands open for two weeks, or is opened anew as each day begins.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void WhoeverNeverPressesPlaySeesTheButtonFromMondayToThursday(bool restarts)
    {
        var monday = new DateTime(2026, 6, 22, 0, 0, 0, DateTimeKind.Local).ToUniversalTime();
        // Sunday afternoon, nine hours before the first midnight that the loop waits for.
        StartAnew(monday.AddHours(-9));
        OpenHome();
        var days = "";
        for (var day = 0; day < 14; day++)
        {
            // Measured anew each time from the current clock, so the seconds spent in taps and
            // frames do not add up over the two weeks.
            var tillMidnight = (monday.AddDays(day) - Time.UtcNow).TotalSeconds;
            if (restarts)
            {
                KillAndRestart(tillMidnight + 1);
                OpenHome();
            }
            else
            {
                // Stops a second before midnight and lets frames run across it, so the open home
                // has to notice the change of day by itself.
                App.Skip(tillMidnight - 1);
                App.Run(3);
            }
            days += Sees("MagicCauldronButton/Face") ? 'x' : '-';
        }
        // One letter for each day from Monday: four days with the button, three without, and the
        // same in the second week.
        Assert.Equal("xxxx---xxxx---", days);
    }

    /// <summary>Thirty days before that Friday another run was open, and before that Sunday none.</summary>
    [Theory]
    [InlineData(1), InlineData(3)]
    public void AnEndedRunSaysSoAgainWhenAClockThatWasSetBackIsPutRight(int daysLater)
    {
        StartAnew(new DateTime(2026, 6, 25, 10, 0, 0, DateTimeKind.Local).ToUniversalTime());
        StartRun();
        TurnClock(daysLater * Day);
        // The way back leads past the end of the run to a date long before it. Returning must show
        // the ended run again, and neither a new one nor an empty button.
        TurnClock(-30 * Day);
        TurnClock(30 * Day);
        var texts = HomeUIRoot.Instance!.PageMain.MagicCauldronButton!.Owner.GetAllInChildren<Label>();
        // Inactive labels also exist under the button, so the first one that is visible is
        // compared.
        Assert.Equal("Finished", texts.Find(static label => label.IsActiveAndEnabled)?.Text);
    }

    [Fact]
    public void EscapeAsksBeforeTheElixirOfAnEndedRunIsGivenUp()
    {
        StartRun();
        Cauldron.ElixirCount = 9;
        App.Step();
        KillAndRestart(TimeSpan.FromDays(3).TotalSeconds);
        OpenHome();
        App.Tap("MagicCauldronButton/Face");
        App.Run(1);
        App.PressKey(Key.Escape);
        App.Run(1);
        // Escape has led to a question instead of closing at once, and Quit is the answer that
        // gives the elixir up. Afterwards no panel is open and the event can no longer show.
        App.Tap("Frame/Quit");
        App.Run(1);
        Assert.Equal((null, false), (TopPanel, Cauldron.IsCanShowEvent));
    }

    [Fact]
    public void ItsReportsReachTheGamesAnalytics()
    {
        var book = new ReportBook();
        // The recording service has to be in place before the analytics start, or the reports of
        // this run would not reach the book.
        RFirebase.Service = book;
        Analytics.FirebaseManager.Instance.Init();
        App.Run(1);
        StartRun();
        SolveLastStage();
        var reports = book.Events.FindAll(static line => line.Contains("event_liveops_name=magic_cauldron"));
        // Keeps the word after "action_name=" from each report, in the order sent. A missing,
        // doubled or misplaced report therefore fails the test.
        Assert.Equal(
            ["_joined", "_in", "_impression", "_claim_reward", "_completed_milestone", "_claim_reward"],
            reports.Select(static line => line.Split("action_name=")[1].Split(' ')[0]));
        Assert.Contains("placement=_progression placement_id=complete_chest", reports[^1]);
    }

    [Fact]
    public void ARewardThatTheGameDoesNotKnowGrantsNothingAtAll()
    {
        GameModules.Start();
        var coins = Data.PlayerData.coins;
        // The known reward stands first. Were rewards granted one by one, 50 coins would be paid
        // before the badge is refused, so the whole list has to be checked beforehand.
        IGameRewardData[] rewards = [new GameRewardData(ERewardType.Currency, 1, 50), new GameRewardData(ERewardType.Badge, 1, 1)];
        var bridge = ServiceRegistry.Get<IGameRewardService>();
        Assert.Throws<ArgumentOutOfRangeException>(() => bridge.CollectRewardData(rewards, null, "test", false));
        Assert.Equal(coins, Data.PlayerData.coins);
    }

    [Fact]
    public void TestersStartChangeAndEndARunFromTheConsole()
    {
        StartRun();
        DeveloperTools.Open();
        App.PressKey(Key.F1);
        DebugOptions.Current.ToggleMagicCauldron = true;
        App.Run(1);

        Press("ActiveEvent");
        // Activating over a running event begins a second one, which has 3 elixir again but waits
        // for the player to start it.
        Assert.Equal(
            new { NumJoinEvent = 2, ElixirCount = 3, IsEventStarted = false },
            new { Cauldron.NumJoinEvent, Cauldron.ElixirCount, Cauldron.IsEventStarted });
        App.Find("Stage Index/Value").Get<TextField>()!.Edited!("99");
        App.Find("Elixir Count/Value").Get<TextField>()!.Edited!("40");
        // The stage is limited to the last index, so 99 becomes MaxConfigStage - 1, while the
        // elixir is taken as typed.
        Assert.Equal((Cauldron.MaxConfigStage - 1, 40), (Cauldron.PlayerStage, Cauldron.ElixirCount));
        Press("ResetShowPopupFlags");
        Press("PrintDataHandler");
        Cauldron.PoolIdx = 0; // starts the run without opening its board
        Press("ForceExpireEvent");
        Assert.Equal(EGameEventStatus.Finished, Cauldron.Status);
        Press("ActiveEvent");
        Assert.Equal((true, 0), (Cauldron.IsActive, Cauldron.PlayerStage));

        // Single makes this fail when the label is missing or occurs twice. The following second
        // gives the event's timers a chance to react.
        void Press(string option)
        {
            Scenes.FindAll<SimpleTextButton>().Single(button => button.Label?.Text == option).Click();
            App.Run(1.1f);
        }
    }

    /// <summary>Cairo puts its clocks back in a night from Thursday to Friday, when the run ends.</summary>
    [Fact]
    public void ItsClockCountsTheHourThatTheLastNightGives()
    {
        using var local = new LocalZone("Africa/Cairo");
        StartAnew(new DateTime(2026, 10, 29, 20, 0, 20, DateTimeKind.Local).ToUniversalTime());
        OpenHome();
        var face = HomeUIRoot.Instance!.PageMain.MagicCauldronButton!.Face;
        // From 20:00:20 to midnight there are 3 hours, 59 minutes and 40 seconds. The repeated
        // hour makes it 4:59:40, shown without the seconds.
        Assert.Contains("4h 59m", face.Owner.GetAllInChildren<Label>().Select(static label => label.Text));
    }

    /// <summary>Other events' invitations are sent away.</summary>
    private void OpenHome()
    {
        var home = AtHome.Open(Level, OfferStages.KeepQuiet);
        // The condition also does work: it removes invitations in every check, because one left
        // open could keep home from becoming ready.
        App.RunUntil(() =>
        {
            Panels.PopAllPanels();
            return home.IsReady;
        });
        App.Run(.5f);
    }

    /// <summary>Without elixir, so that the guided guess does not begin.</summary>
    private void StartRun()
    {
        OpenHome();
        Cauldron.ElixirCount = 0;
        Cauldron.StartEvent();
        App.Run(1);
        App.PressKey(Key.Escape);
        App.Run(1);
        // Stores the started run, so that tests which kill the game directly afterwards find it
        // again.
        Data.SaveNow();
    }

    private static void SolveLastStage()
    {
        Cauldron.SetStageIndex(Cauldron.MaxConfigStage - 1);
        while (!Cauldron.IsSuccessFound)
        {
            // A negative entry marks an empty slot, and the result supplies the right colour for
            // it. The list is copied first, since filling slots changes the very data that the
            // filter reads.
            var free = Cauldron.GetCurrentResult().Index().Where(static slot => Cauldron.SelectingElixirs[slot.Index] < 0).ToList();
            foreach (var (slot, color) in free) Cauldron.ChangeSelectingElixirs(slot, color);
        }
        // Set after solving, so that a known amount is left when the chest is collected and the
        // run ends.
        Cauldron.ElixirCount = 7;
        Cauldron.CollectReward();
    }
}

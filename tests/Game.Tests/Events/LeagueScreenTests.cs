/*
 * Plays the blitz and the delivery championship through the home screen, with simulated taps, key
 * presses and frames, and compares what is shown with the league data behind it. A typical test
 * picks the day with Enter, scores with Win or SetScore, comes home through GoHome and then waits
 * for a panel by its type. The league models are shared state, so points, gifts and ranks set
 * directly on them before home opens decide which panels appear. Time is moved between the steps
 * to let rounds end while a panel is open or home is closed.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Runtime;
using Stages;
using Vantle.UI;

namespace GameTests;

/// <summary>The two leagues as a player taps through them.</summary>
public sealed class LeagueScreenTests : LeagueSession
{
    /// <summary>
    /// Null when no panel lies over home, which the tests use as proof that everything has closed.
    /// Home must have been opened before this is read.
    /// </summary>
    private static PanelController? Top => HomeUIRoot.PanelHome!.TopPanel;

    /// <summary>
    /// Waits for the arrival to finish before it clears the panels, since popping them earlier
    /// would leave room for later ones. The last frame lets the closing take effect, so a test
    /// starts from bare home.
    /// </summary>
    private void GoHome()
    {
        var home = AtHome.Open(48, OfferStages.KeepQuiet);
        App.RunUntil(() => home.IsReady);
        HomeUIRoot.PanelHome!.PopAllPanels();
        App.Run(1);
    }

    [Fact]
    public void TheBlitzGivesItsGiftPaysMilestonesOnceAndEndsOnItsOpenPanelWithTheWinnersChest()
    {
        Enter(blitz: true);
        Win(3);
        GoHome();
        App.Tap(new Vector2(540, 700));
        App.Run(6);
        Assert.True(Blitz.data.hasGivenInfLives);

        Blitz.ClaimNextBlitzMilestone(); // as if the game had been closed while this one was shown
        // Read after the milestone was claimed, so its payment is already included. The panel must
        // then catch up its display to step 2 without adding a single coin.
        var coins = Coins;
        App.Tap("BlitzButton/Face");
        Await<PanelBlitz>();
        App.RunUntil(static () => Blitz.data is { displayedStep: 2, displayedProgress: > 0 });
        Assert.Equal((2, 2, 1, coins), (Blitz.data.milestoneStep, Blitz.data.displayedStep, Blitz.data.displayedProgress, Coins));

        // A score far above the rivals secures the first place, and the day that follows ends the
        // round while its panel is still open.
        Blitz.SetScore(100_000);
        Wait(Day);
        App.Run(2);
        var claim = App.Find("End view/End").Get<Button>()!;
        App.Tap(claim);
        // The second press on the same button comes before the chest has appeared. The coin check
        // below allows for one prize, so a double press must not pay twice.
        claim.Click();
        Await<PopupRewardBlitzChest>();
        var prize = DataConfigCollection.Instance.GetBlitzRewards()[0].GetRewards()
            .Single(static reward => reward is { type: IDs.RwType.r_Currency, id: IDs.c_Coin });
        // The old round is paid and the next day's round is already open, but nobody has joined
        // it, hence an activated league whose state is None.
        Assert.Equal(
            new { Coins = coins + (int)prize.value, State = LeagueData.State_.None, IsActivated = true },
            new { Coins, Blitz.Round.State, Blitz.IsActivated });
        Assert.Equal(0, Blitz.Round.rank); // the closing panel has not ranked and shown the next round
    }

    [Fact]
    public void TheBlitzTellsWhatALossTakesOnlyWhileItTakesSomething()
    {
        Enter(blitz: true);
        Blitz.ClaimJoinReward();
        GoHome();
        Panels.ShowPanelBlitz(queue: false);
        Await<PanelBlitz>();
        Assert.Equal("Win in a row for more and more chillies!", Explained());
        // One win lifts the multiplier to x5, so there is now something to lose and the text
        // changes. The loss below brings it back to x1 and the first text returns.
        Win(1);
        Assert.Equal("Keep winning! One loss resets x5 to x1.", Explained());
        Blitz.OnLevelLost();
        Assert.Equal("Win in a row for more and more chillies!", Explained());

        string Explained()
        {
            App.Run(2); // the multiplier slides and milestones are paid
            App.Tap("Multipliers/Highlight");
            return Scenes.FindFirst<MessageTooltipBox>()!.Owner.GetInChildren<Label>()!.Text;
        }
    }

    [Fact]
    public void TheBlitzPanelClosesOnlyWhenItHasPaidAllMilestones()
    {
        Enter(blitz: true);
        Win(6);
        Blitz.ClaimJoinReward();
        GoHome();
        Wait(Day);
        Panels.ShowPanelBlitz(queue: false);
        var panel = Await<PanelBlitz>();
        // Stops while the panel is in the middle of paying. Escape, popping all panels and the End
        // button are then tried in turn, and the panel must outlast them with the round still
        // Finished.
        App.RunUntil(static () => Blitz.data.milestoneStep == 2);
        App.PressKey(Key.Escape);
        Panels.PopAllPanels();
        App.Run(1);
        App.Tap("End view/End");
        App.Run(1);
        Assert.Equal((panel, LeagueData.State_.Finished), (Top, Blitz.Round.State));
        App.RunUntil(() => !panel.Displayed, limit: 30);
        // The panel has closed by itself after the last payment, so nothing may be left over to be
        // handed out later.
        Assert.Empty(Data.DataCollection.pastRounds.data.owed);
    }

    [Fact]
    public void TheDeliveriesInviteToALevelAndALostRoundEndsWithoutAChest()
    {
        GoHome();
        App.Tap("DeliveryChampButton/Face");
        Await<PopupDeliveryChampStart>();
        App.Tap("Frame/Join");
        Await<PopupStartGame>().Back();

        // A single ordinary win joins the round but is too little for a prize. After four days the
        // round is over, and ending it must leave the coins as they were and hide the button.
        Delivery.AddScore(isHard: false);
        Wait(4 * Day);
        App.Run(2);
        var coins = Coins;
        App.Tap("DeliveryChampButton/Face");
        Await<PanelDeliveryChamp>();
        App.Tap("End view/End");
        App.Run(1);
        Assert.Equal((null, coins, false), (Top, Coins, HomeUIRoot.Instance!.PageMain.DeliveryChampButton!.Owner.ActiveSelf));
    }

    [Fact]
    public void TheDeliveriesSaveTheirGiftBeforeShowingItAndHandItOutDuringTheArrival()
    {
        GoHome();
        AtHome.Leave();
        Win();
        // The added coins give the arrival something to fly in, so that the gift has to appear
        // while home is still busy and not yet ready.
        Data.PlayerModel.AddCurrency(IDs.Currency.c_Coin, 50, "", "");
        var home = AtHome.Open(48, OfferStages.KeepQuiet);
        App.RunUntil(() => home.HaveFlyInsBegun);
        App.Run(.4f);
        Assert.Equal((null, true, false), (Top, home.TweenFXManager.Processing, home.IsReady));
        App.Tap(new Vector2(540, 700));
        Await<PopupRewardFlyIn>();
        // The test saves nothing itself before this restart. The flag survives only if the game
        // stored the gift before showing its popup.
        KillAndRestart();
        Assert.True(Delivery.data.hasGivenInfLives);
    }

    /// <summary>The notice waits for a press when the league is switched off, or the clock set back, so home pays the gift.</summary>
    [Theory]
    [InlineData(true, false), InlineData(false, false), InlineData(true, true), InlineData(false, true)]
    public void TheLivesForJoiningAreGivenOnceWhoeverPaysThem(bool blitz, bool turnsClock)
    {
        var league = Enter(blitz);
        Win();
        GoHome();
        // One argument chooses between two disturbances: either the league is switched off and the
        // clock stays, or it stays on and the clock goes back a week.
        league().Operation.enabled = turnsClock;
        TurnClock(turnsClock ? -7 * Day : 0);
        for (var press = 0; press < 4; press++)
        {
            App.Tap(new Vector2(540, 700));
            App.Run(2);
        }
        // One gift is 1800 seconds, less the few that have run while tapping. A second gift on top
        // would lift the value above the range, and a missing one would leave it below.
        Assert.InRange(Data.InfLiveTime, 1700, 1800);
    }

    /// <summary>Rivals overtake with the game closed and with home open. The standings show the fall from the place seen last.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void TheButtonShowsTheSamePlaceAsTheStandingsBehindIt(bool blitz)
    {
        var league = Enter(blitz);
        Win();
        league().SetScore(blitz ? 80 : 10);
        league().ClaimJoinReward();
        league().Round.preRank = league().Round.rank; // the standings were open
        var seen = league().Round.rank;
        Relaunch(3 * Hour);
        GoHome();
        App.Run(4); // the notice of new points lies over the place
        var morning = RankOnButton();
        Assert.True(morning > seen);
        // A larger number is a worse place. The button and the table must agree on it, while
        // preRank keeps the place seen last, because home alone does not count as looking at the
        // standings.
        Assert.Equal((morning, seen), (league().GetRecords().mine!.Rank, league().Round.preRank));

        Wait(5 * Hour);
        App.Run(1);
        Assert.True(RankOnButton() > morning);
        Assert.Equal((RankOnButton(), seen), (league().GetRecords().mine!.Rank, league().Round.preRank));

        int RankOnButton()
        {
            var button = blitz ? "BlitzButton" : "DeliveryChampButton";
            return int.Parse(App.Find(button + "/Face/Rank").GetInChildren<Label>()!.Text);
        }
    }

    [Fact]
    public void OpenStandingsAllocateNothingInASteadyFrame()
    {
        Enter(blitz: true);
        Win();
        Blitz.ClaimJoinReward();
        GoHome();
        HomeUIRoot.PanelHome!.ShowPanelBlitz(queue: false);
        // Opening animations may allocate, so they are given time to end before anything is
        // measured.
        App.Run(8);
        var bytes = new long[21];
        for (var frame = 0; frame < bytes.Length; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            App.Step();
            bytes[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // Takes the median, the eleventh of 21 sorted values, so that a stray allocation in a few
        // frames does not fail the test while a regular one does.
        Assert.Equal(0, bytes.Order().ElementAt(bytes.Length / 2));
    }

    [Fact]
    public void TheConsoleListsSharedAndOwnOptionsUnderEachLeague()
    {
        Scenes.Active.Add(Ui.Screen("Screen").With(DebugConsole.Build([new BlitzOptions(), new DeliveryChampOptions()])));
        App.Run(.2f);
        var texts = Scenes.FindAll<Label>().ConvertAll(static label => label.Text);
        // The shared option appears once under each of the two leagues, whereas the milestone
        // option belongs to the blitz alone.
        Assert.Equal(2, texts.Count(static text => text == "End Round Now"));
        Assert.Single(texts, "Claim All Milestones");
    }
}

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
    private static PanelController? Top => HomeUIRoot.PanelHome!.TopPanel;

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
        var coins = Coins;
        App.Tap("BlitzButton/Face");
        Await<PanelBlitz>();
        App.RunUntil(static () => Blitz.data is { displayedStep: 2, displayedProgress: > 0 });
        Assert.Equal((2, 2, 1, coins), (Blitz.data.milestoneStep, Blitz.data.displayedStep, Blitz.data.displayedProgress, Coins));

        Blitz.SetScore(100_000);
        Wait(Day);
        App.Run(2);
        var claim = App.Find("End view/End").Get<Button>()!;
        App.Tap(claim);
        claim.Click();
        Await<PopupRewardBlitzChest>();
        var prize = DataConfigCollection.Instance.GetBlitzRewards()[0].GetRewards()
            .Single(static reward => reward is { type: IDs.RwType.r_Currency, id: IDs.c_Coin });
        Assert.Equal((coins + (int)prize.value, LeagueData.State_.None, true), (Coins, Blitz.Round.State, Blitz.IsActivated));
        Assert.Equal(0, Blitz.Round.rank); // the closing panel has not ranked and shown the next round
    }

    [Fact]
    public void TheBlitzPanelCanBeLeftWhileItPaysAndGoesOnWhenItOpensAgain()
    {
        Enter(blitz: true);
        Win(6);
        Blitz.ClaimJoinReward();
        GoHome();
        for (var opening = 1; opening <= 2; opening++)
        {
            Panels.ShowPanelBlitz(queue: false);
            Await<PanelBlitz>();
            App.RunUntil(() => Blitz.data.milestoneStep > opening);
            App.PressKey(Key.Escape);
            App.Run(1);
            var paid = Blitz.data.milestoneStep;
            App.Run(5);
            Assert.Equal((null, paid), (Top, Blitz.data.milestoneStep));
            Assert.InRange(paid, opening + 1, 5);
        }
        Panels.ShowPanelBlitz(queue: false);
        App.RunUntil(static () => Blitz.data.displayedStep == 6, limit: 30);
        Assert.Equal((6, 0), (Blitz.data.milestoneStep, Blitz.GetClaimableBlitzMilestoneCount().count));
    }

    [Fact]
    public void TheDeliveriesInviteToALevelAndALostRoundEndsWithoutAChest()
    {
        GoHome();
        App.Tap("DeliveryChampButton/Face");
        Await<PopupDeliveryChampStart>();
        App.Tap("Frame/Join");
        Await<PopupStartGame>().Back();

        Delivery.AddScore(isHard: false);
        Wait(4 * Day);
        App.Run(2);
        var coins = Coins;
        App.Tap("DeliveryChampButton/Face");
        Await<PanelDeliveryChamp>();
        App.Tap("End view/End");
        App.Run(1);
        Assert.Equal((null, coins, false), (Top, Coins, HomeUIRoot.Instance!.PageMain.BtnDeliveryChamp!.Owner.ActiveSelf));
    }

    [Fact]
    public void TheDeliveriesSaveTheirGiftBeforeShowingIt()
    {
        Win();
        GoHome();
        App.Tap(new Vector2(540, 700));
        Await<PopupRewardFlyIn>();
        KillAndRestart();
        Assert.True(Delivery.data.hasGivenInfLives);
    }

    [Fact]
    public void OpenStandingsAllocateNothingInASteadyFrame()
    {
        Enter(blitz: true);
        Win();
        Blitz.ClaimJoinReward();
        GoHome();
        HomeUIRoot.PanelHome!.ShowPanelBlitz(queue: false);
        App.Run(8);
        var bytes = new long[21];
        for (var frame = 0; frame < bytes.Length; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            App.Step();
            bytes[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Equal(0, bytes.Order().ElementAt(bytes.Length / 2));
    }

    [Fact]
    public void TheConsoleListsSharedAndOwnOptionsUnderEachLeague()
    {
        Scenes.Active.Add(Ui.Screen("Screen").With(DebugConsole.Build([new BlitzOptions(), new DeliveryChampOptions()])));
        App.Run(.2f);
        var texts = Scenes.FindAll<Label>().ConvertAll(static label => label.Text);
        Assert.Equal(2, texts.Count(static text => text == "End Round Now"));
        Assert.Single(texts, "Claim All Milestones");
    }
}

/*
 * Lets races, purchases, gifts and collection rewards ask for the home screen at nearly the same
 * moment, and checks which one gets it. ArriveAndClear gives most tests an empty home; they then
 * open a screen, bring in the rival within a few frames, and look at Panels. The collection reward
 * belongs to the flight manager, so IsDoublingShown watches it separately from Panels.TopPanel.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Stages;
using Vantle;

namespace GameTests;

/// <summary>Several features want the home screen at the same moment, and must take turns.</summary>
public sealed class CrowdedHomeTests : HomeSession
{
    private const int Level = 60;

    private static bool IsDoublingShown => Home.TweenFXManager.m_popupTweenReward.Owner.ActiveSelf;

    private static void Prepare(DataManager data)
    {
        OfferStages.KeepQuiet(data);
        Contests.GoOnline();
    }

    /// <summary>
    /// Closes whatever the arrival itself opened and gives it a second to go, so that leftovers are
    /// not mistaken for the screens under test.
    /// </summary>
    private void ArriveAndClear()
    {
        Arrive(Level, Prepare);
        Panels.PopAllPanels();
        App.Run(1);
    }

    [Theory]
    [InlineData("RaceButton/Face", "Frame/Join", "", nameof(PopupEditUserName))]
    [InlineData("RaceButton/Face", "Frame/Join", "Pepper", nameof(PanelRace))]
    [InlineData("WinStreakRaceButton/Face", "Ready/Join", "Pepper", nameof(PanelWinStreakRace))]
    [InlineData("MagicCauldronButton/Face", null, "", "MagicCauldronPopupWrapper")]
    public void ATapBetweenTwoScreensOfAnEventOpensNothingUnderTheSecond(string button, string? join, string name, string second)
    {
        Data.PlayerData.userName = name;
        ArriveAndClear();
        TapAndWait(button);
        if (join != null) TapAndWait(join);
        App.RunUntil(static () => Panels.TopPanel is { Transiting: false });
        if (join == null) App.Tap("Frame/Play");
        else App.PressKey(Key.Escape);
        App.Run(.05f);
        // The tap lands .05 seconds after the first screen was told to leave, before the second is
        // in place. It may hit something else, but must not open the settings.
        App.Tap("Header/Settings", allowOthers: true);
        App.Run(.6f);
        // Compares the whole stack and not just its top, as a settings panel underneath would
        // otherwise go unnoticed.
        Assert.Equal([second], Panels.Panels.Select(static panel => panel.Name));
    }

    [Fact]
    public void ARaceThatIsJoinedFromALevelsStartOpensAsSoonAsThePlayerHasAName()
    {
        ArriveAndClear();
        Panels.ShowPanelStartGame();
        App.Run(1);
        TapAndWait("Join race");
        Assert.IsType<PopupEditUserName>(Panels.TopPanel);
        // The name goes straight into the data instead of being typed. Closing the popup must then
        // lead on to the race.
        Data.PlayerData.userName = "Pepper";
        App.PressKey(Key.Escape);
        App.Run(1);
        Assert.IsType<PanelRace>(Panels.TopPanel);
    }

    [Fact]
    public void ACollectionRewardDoesNotComeBetweenTheSearchAndTheRace()
    {
        Data.PlayerData.userName = "Pepper";
        ArriveAndClear();
        Panels.ShowRaceSearchComponent(queue: false);
        // Twelve items earn a reward, and RefreshNow makes it ask for the screen during the
        // search. It has to wait until the race is closed.
        Data.AddCollectionPoints(12);
        Home.PageMain.CollectionItemBar.RefreshNow();
        App.Run(4);
        Assert.Equal((true, false), (Panels.TopPanel is PanelRace, IsDoublingShown));

        App.PressKey(Key.Escape);
        App.RunUntil(static () => IsDoublingShown, limit: 10);
    }

    /// <summary>A late purchase opens at once, also in the frames between two screens.</summary>
    [Theory]
    [InlineData(nameof(PanelRace)), InlineData(nameof(PanelWinStreakRace))]
    public void APurchaseThatArrivesWhileOneScreenLeadsToAnotherIsShownOnceAndNotCovered(string second)
    {
        Data.PlayerData.userName = "Pepper";
        ArriveAndClear();
        var race = Data.CompetitionData.winStreakRace;
        var shown = 0;
        Panels.onAnyPanelShow += panel => shown += panel is PopupReward ? 1 : 0;
        // Seven passes let the purchase arrive 0, 3, 6 and up to 18 frames after the first screen
        // closes. Each pass puts the race and the count back, so that the second screen is due
        // again and earlier popups are not counted.
        for (var frames = 0; frames < 20; frames += 3)
        {
            (race.State, race.completedTut, shown) = (WinStreakRaceData.State_.None, true, 0);
            if (second == nameof(PanelRace)) Panels.ShowRaceSearchComponent(queue: false);
            else Panels.ShowPanelWinStreakRace(queue: false).Forget();
            App.RunUntil(static () => Panels.TopPanel is { Transiting: false });
            if (frames > 0) Panels.TopPanel!.Close();
            for (var frame = 0; frame < frames; frame++) App.Step();
            Panels.ShowPopupReward(Data.RewardModel.ClaimRewards("", "", RewardConfig.Coins(500)));
            // With 0 frames the purchase arrives while the first screen is still open. That screen
            // is then closed from beneath the popup, as the first entry of the stack.
            if (frames == 0) Panels.Panels[0].Close();
            App.RunUntil(() =>
            {
                // Runs in every frame of the wait. SkipLast leaves the panels below the top, where
                // a reward would be covered.
                Assert.False(Panels.Panels.SkipLast(1).Any(static panel => panel is PopupReward), $"Covered after {frames} frames");
                if (Panels.TopPanel is PopupReward { IsLocked: false }) App.PressKey(Key.Escape);
                return Panels.TopPanel is { Transiting: false } top && top.Name == second;
            });
            Assert.Equal(1, shown);
            Panels.PopAllPanels();
            Settle();
        }
    }

    [Fact]
    public void APurchaseThatArrivesJustAfterATapOnPlayIsSeenBeforeTheLevelsStart()
    {
        ArriveAndClear();
        App.Tap("Play");
        // No frame passes between the tap and the purchase. The reward must win, yet the tap is
        // not lost: the level's start follows once the reward is closed.
        Panels.ShowPopupReward(Data.RewardModel.ClaimRewards("", "", RewardConfig.Coins(500)));
        App.Run(1);
        Assert.IsType<PopupReward>(Panels.TopPanel);
        App.RunUntil(static () => Panels.TopPanel is { IsLocked: false });
        App.PressKey(Key.Escape);
        App.RunUntil(static () => Panels.TopPanel is PopupStartGame, limit: 6);
    }

    [Fact]
    public void TheDeliveriesGiftDoesNotOpenUnderACollectionReward()
    {
        var league = Data.DeliveryChampModel;
        AtHome.Open(Level, data =>
        {
            Prepare(data);
            league.LoadDeliveryChamp();
            // The score joins the player to the deliveries, whose gift then competes with the
            // reward for twelve items.
            league.AddScore(isHard: false);
            data.AddCollectionPoints(12);
        });
        App.RunUntil(static () => IsDoublingShown);
        App.Run(1);
        App.Tap(Vector2.One);
        App.Run(.2f);
        // Shortly after the tap the gift is still to come: no panel has opened, and it is not
        // marked as given.
        Assert.Equal((true, null, false), (league.Joined, Panels.TopPanel, league.Saved.hasGivenInfLives));
    }
}

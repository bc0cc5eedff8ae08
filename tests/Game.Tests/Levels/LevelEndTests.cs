/*
 * Checks how a level ends: that a win or loss is counted once, what a continue gives, what is
 * saved and reported, and how automatic play gets to an end. Most tests lay out a small board with
 * OpenGrills, cause the end by play or by raising GameEnded, and then read Results, the player
 * data or the collected reports. KeepReports has to run after the board is opened, because it
 * clears what was reported until then. KillAndRestart shows what was really stored and not just
 * held in memory.
 */
using Analytics;
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using Runtime.Definition;
using Runtime.UI;
using Vantle;
using Vantle.Service;

namespace GameTests;

/// <summary>Winning, losing and going on.</summary>
public sealed class LevelEndTests : BoardSession
{
    /// <summary>
    /// Nine grills of three different foods, in which each digit from 1 to 9 occurs three times. No
    /// grill offers a ready triple.
    /// </summary>
    private static readonly string[] s_manyFoods = ["123", "456", "789", "123", "456", "789", "123", "456", "789"];
    private readonly ReportBook _book = new();

    private void KeepReports()
    {
        // The book must be in place before Init, and the step lets the start run through. Clearing
        // the events last leaves only those of the test itself.
        RFirebase.Service = _book;
        FirebaseManager.Instance.Init();
        App.Step();
        Data.RemoteConfig.enable_tracking_level_analysis = 1;
        _book.Events.Clear();
    }

    [Fact]
    public void ABoosterThatEmptiesThreeGrillsWinsOneLevel()
    {
        OpenGrills("1", "1", "1");
        var coins = Coins;
        KeepReports();
        Hub.BoosterTriggered!(IDs.Booster.b_Magnet);
        App.RunUntil(static () => Director.IsGameEnded);
        Hub.GameEnded!(false); // too late
        App.Run(1.2f);
        // The game has ended, but the result is shown only later; the late GameEnded(false) above
        // must not turn it into a loss.
        Assert.Empty(Results); // the box has yet to leave
        App.Run(8);
        // Repeated signs of a win after the result must not add a second entry to Results or pay
        // the reward twice.
        Hub.GameEnded!(true);
        Hub.ShelfCleared!();
        App.Run(3);

        Assert.Equal([true], Results);
        var ends = _book.Events.FindAll(static e => e.Contains("action_type=_end"));
        // A report begins with its name and a colon, so the part before the colon tells which were
        // sent: one of each, in this order.
        Assert.Equal(["level_track", "level_analysis"], ends.Select(static e => e.Split(':')[0]));
        Assert.All(new[]
        {
            "result=_win",
            "level=2",
            "is_use_booster=_1",
            "is_view_ads=_0",
            "progress=100",
        }, field => Assert.Contains(field, ends[0]));
        KillAndRestart();
        // Level 2 was won once, so after the restart the level is 3 and the coins have grown by
        // exactly one base reward.
        Assert.Equal((3, coins + Data.RemoteConfig.coin_in_out_config.value.baseLevelRewardCoin), (Data.PlayerData.level, Coins));
    }

    /// <summary>The shop's free gift changes nothing on the board.</summary>
    [Fact]
    public void AnyVideoWatchedInALevelIsReportedAtItsEnd()
    {
        OpenGrills("1", "1", "1");
        AdsManagerTests.PlugAds(App, new() { Play = static (_, _) => Task.FromResult(true) });
        KeepReports();
        PanelShop.Open();
        App.Run(1);
        App.Tap("More offers");
        App.Run(1);
        App.Tap("Free gift/Watch");
        App.Run(2);
        Hub.GameEnded!(true);
        Assert.Contains(_book.Events, static e => e.Contains("action_type=_end") && e.Contains("is_view_ads=_1"));
    }

    [Fact]
    public void AFullTrayLosesAtTheSecondQuietLookAndOnlyOnce()
    {
        OpenGrills(s_manyFoods);
        // While a booster is in use, a full tray does not lose, even after a run of 5. Once it is
        // released there is no result at .95, but exactly one at 2.15 in all.
        Director.IsBoosterBeingUsed = true;
        Director.FillTray(5);
        App.Run(5);
        Director.IsBoosterBeingUsed = false;
        App.Run(.95f);
        Assert.Empty(Results);
        App.Run(1.2f);
        Assert.Equal([false], Results);
        Hub.GameEnded!(false);
        App.Run(5);
        Assert.Equal([false], Results);
        Assert.Equal(2, Data.PlayerData.level);
    }

    /// <summary>
    /// The columns are the setting for clearing, whether the row of boxes is full, whether the
    /// continue is bought, then the expected type, boxes, waiting pieces, gifts and revives. In the
    /// second row, three of the five waiting pieces are cleared and 2 remain. A full row stays at 4
    /// boxes, and a bought continue leaves reviveCount at 0.
    /// </summary>
    [Theory]
    [InlineData("0_2", false, false, ContinueType.AddBox, 3, 4, "_add_box _add_box", 1)]
    [InlineData("1_2", false, false, ContinueType.AddBoxAndClear3, 3, 2, "", 1)]
    [InlineData("1_2", true, false, ContinueType.ClearTrays, 4, 0, "3 3", 1)]
    [InlineData("0_2", false, true, ContinueType.AddBoxAndClearTrays, 3, 0, "_add_box _add_box 3 3", 0)]
    [InlineData("0_2", true, true, ContinueType.AddBoxAndClearTrays, 4, 0, "_add_box _add_box 3 3", 0)]
    public void AContinueGivesWhatItPromised(string clears, bool isRowFull, bool isBought, ContinueType type,
        int boxes, int mostWaiting, string gifts, int revives)
    {
        OpenGrills(s_manyFoods);
        KeepReports();
        Data.RemoteConfig.clear_items_after_revive_feature = clears;
        // Boxes are added until no slot for another is left; without isRowFull the loop is
        // skipped.
        while (isRowFull && !Director.BoxesContainer.IsFullSlot)
        {
            Hub.AddMoreBox!();
            App.Run(2);
        }
        // No three of a kind: the new box stays.
        foreach (var item in Director.EntitiesManager.FrontLayerItems.Where(static i => !i.IsMoveableToBox)
            .DistinctBy(static i => i.ID).Take(5)) item.CheckMove();
        App.RunUntil(() => Results.Count > 0);
        if (isBought) Director.TriggerIAPContinue();
        // The type is already settled before LevelContinued is raised, so it can be compared with
        // what is then given.
        Assert.Equal(type, Director.CurrentLevelContinueType);

        Director.SetContinueSource(ContinueSource.ads);
        Raise(GameActionType.LevelContinued);
        App.Run(10);
        Assert.True(Director.IsReadyForTap);
        // Despite its name, mostWaiting is compared for equality and is not an upper limit.
        Assert.Equal((boxes, mostWaiting), (Director.BoxesContainer.ActiveBoxes.Count, Director.CacheHoles.OccupiedHolesCount));
        var level = DataManager.Transitioned;
        Assert.Equal((revives, 1, 0),
            (Data.PlayerData.reviveCount, level.AmountAddBoxOrRetryUsedInLevel, level.AmountBoosterUsedInLevel));
        Assert.Single(_book.Events, e => e.Contains($"revive_type={type}"));
        var given = _book.Events.Where(static e => e.Contains("group_placement=_revive") && e.Contains(" placement=ads"));
        // The word between "booster_name=" and the next space is taken from each report, so two
        // added boxes read "_add_box _add_box".
        Assert.Equal(gifts, string.Join(' ', given.Select(static e => e.Split("booster_name=")[1].Split(' ')[0])));

        // A second loss must count again, which shows that the continue really reopened the game.
        Lose();
        Assert.Equal([false, false], Results);
    }

    [Fact]
    public void LeavingRightAfterTheFreeContinueDoesNotKeepIt()
    {
        OpenGrills(s_manyFoods);
        Lose();
        Raise(GameActionType.LevelContinued);
        Raise(GameActionType.LevelReplayed);
        App.Step();
        KillAndRestart();
        // Continue and replay are raised without a frame between them, and only one step passes
        // before the kill. The used continue must be stored by then.
        Assert.Equal(1, Data.PlayerData.reviveCount);
    }

    [Fact]
    public void AStreakThatWasLostWithUnlimitedLivesStaysLostAfterAKill()
    {
        Data.PlayerData.winStreak = 3;
        // Saving the streak of 3 first makes the test sharp: if the reset were not stored, the
        // restart would bring back 3.
        Data.SaveNow();
        Data.ResetWinStreakPoint();
        App.Step();
        KillAndRestart();
        Assert.Equal(0, Data.PlayerData.winStreak);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // by a magnet that was at work
    public void ALostLevelThatIsEmptiedIsWon(bool isContinued)
    {
        OpenGrills("1", "1", "1");
        if (!isContinued) Hub.BoosterTriggered!(IDs.Booster.b_Magnet);
        Hub.GameEnded!(false);
        if (isContinued)
        {
            Raise(GameActionType.LevelContinued);
            foreach (var item in Front(1)) item.CheckMove();
        }
        App.RunUntil(() => Results.Count > 1 || !Director.IsGameEnded);
        Assert.Equal([false, true], Results);
    }

    [Fact]
    public void NothingThatFailsWhileAWinIsBookedStopsItOrTheListenersAfterIt()
    {
        OpenGrills("1", "1", "1");
        var heard = new List<string>();
        // The missing rating causes the "NullReference" error expected below, inside the booking
        // itself.
        Data.PlayerData.skillRating = null!;
        // The failing listener is registered before the good one, so the good one is heard only if
        // a failure does not end the round.
        EventDispatcher.AddListener<LevelWonEvent>(static _ => throw new InvalidOperationException("event"));
        EventDispatcher.AddListener<LevelWonEvent>(_ => heard.Add("event"));
        Data.RegisterOnLevelWin(static _ => throw new InvalidOperationException("module"));
        Data.RegisterOnLevelWin(_ => heard.Add("module"));
        // The failing handler is put in front of the existing ones. A plain call of a combined
        // delegate would stop at its exception and leave out the rest.
        Hub.GameResultDisplayed = (static _ => throw new InvalidOperationException("screen")) + Hub.GameResultDisplayed;
        EventDispatcher.AddListener<CurrencyChangedEvent>(static _ => throw new InvalidOperationException("counter"));
        EventDispatcher.AddListener<CurrencyChangedEvent>(_ => heard.Add("counter"));
        foreach (var failed in new[] { "NullReference", "event", "module", "screen", "counter" }) ExpectError(failed);

        Assert.True(Player.Play().Won);
        Assert.Equal(["event", "module", "counter"], heard);
        Assert.Equal(3, Data.PlayerData.level);
    }

    [Fact]
    public void APurchaserWhoWinsWithoutBuyingIsShownAdsAgain()
    {
        var segments = Data.RemoteConfig.user_segment_config.value;
        segments.enableUserSegmentSwitchLogicNumber3 = true;
        segments.GetUserSegmentConfig(IDs.UserSegment.us_BldPurchaser).level_back_ads = 3;
        Data.PlayerModel.SetUserSegmentation(IDs.UserSegment.us_BldPurchaser, false);
        for (var win = 1; win <= 4; win++)
        {
            // The group is checked before each win, so it must still hold after three wins, the
            // number set in level_back_ads. The fourth win changes it.
            Assert.Equal(IDs.UserSegment.us_BldPurchaser, Data.PlayerData.currentUserSegmentGroupIndex);
            OpenLevel(2);
            Hub.GameEnded!(true);
        }
        Assert.Equal(IDs.UserSegment.us_BlendedAds, Data.PlayerData.currentUserSegmentGroupIndex);
    }

    [Fact]
    public void AutoPlayServesTheBoxesFirstAndThenDigsWhereLeastIsInTheWay()
    {
        OpenGrills("345 112", "6 221", "345 345 66");
        var wanted = Director.GameDifficultyManager.ActiveBoxColors;
        var front = Director.EntitiesManager.FrontLayerItems;
        Assert.Contains(Director.AutoPlayer.ChooseItem()!.ID, wanted);

        // With every front piece turned into a 9, the choice no longer follows the boxes. The
        // grill "6 221" has a single piece in front, so that one is the shortest way down.
        foreach (var item in front) item.SetID(9, generateSpriteImmediately: false);
        var lone = front.Single(static item => item.Shelf!.FrontLayerItems.Count == 1);
        // Ten draws, so that a choice made partly by chance would hardly hit the same piece each
        // time.
        for (var draw = 0; draw < 10; draw++) Assert.Same(lone, Director.AutoPlayer.ChooseItem());
    }

    [Theory]
    [InlineData(15)] // chains
    [InlineData(21)] // travelling rows
    [InlineData(28)] // falling
    [InlineData(31)] // orders
    [InlineData(39)] // ice
    public void AutoPlayNeverStandsStillBeforeAMechanic(int level)
    {
        OpenLevel(level);
        Director.AutoPlay();
        App.RunUntil(() =>
        {
            // Panels are closed at every look, since an open one could hold up the play. A win or
            // a loss both count; only a standstill runs into the limit.
            Director.MainScreen.PopAllPanels();
            return Results.Count > 0;
        }, limit: 200);
    }

    [Fact]
    public void AutoPlayWinsALevelGoesOnInTheNextAndStopsWhenTold()
    {
        OpenLevel(2);
        Director.AutoPlay();
        App.RunUntil(() => Results.Count > 0, limit: 90);
        Assert.Equal([true], Results);
        Raise(GameActionType.LevelNext);
        // AutoPlay is not called again for level 3, so the first moved piece shows that it went on
        // by itself. After StopAutoPlay the count must stay at 1.
        App.RunUntil(static () => Director is { CurrentPlayingLevel: 3, LevelLoaded: true, GameDifficultyManager.ScrewMoved: 1 });
        Director.StopAutoPlay();
        App.Run(3);
        Assert.Equal(1, Director.GameDifficultyManager.ScrewMoved);
    }
}

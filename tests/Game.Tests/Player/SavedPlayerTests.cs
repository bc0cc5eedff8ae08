/*
 * Checks that the player's records survive the end of the process, and that time passed meanwhile
 * is accounted for. The usual path is to change something through DataManager or its models, let
 * the game write it with a step or an explicit save, call KillAndRestart, and read the data of the
 * new launch. KillAndRestart is not relied on to save, so the step before it is part of what is
 * tested. Data looks up the current instance on each use, whereas a model or record kept in a
 * local variable belongs to the launch it was read in.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using Runtime.Gameplay.Manager;
using Vantle;
using Vantle.Data.JObject;
using Vantle.Service;

namespace GameTests;

public sealed class SavedPlayerTests : PlayerSession
{
    private const int Cooldown = 1800;

    [Fact]
    public void WhatWasWonOrSpentIsOnTheDiskBeforeTheNextScreen()
    {
        Data.AddCoins(120, "_in_game", "_level_win");
        Data.DeductLife(1, "_in_game", "_lose_level");
        Data.AddBooster(IDs.Booster.b_Magnet, 2, "shop", "_iap");
        // A single frame has to be enough to write all three changes.
        App.Step();
        KillAndRestart();
        Assert.Equal(
            new { Coins = 120, Live = 4, Boosters = 2 },
            new { Coins = Data.PlayerData.coins, Live = Data.PlayerData.live, Boosters = Data.GetBoosters(IDs.Booster.b_Magnet) });

        // Recorded before the level changes, because a result is stored under the current level;
        // it is looked up under 1 below.
        Data.RecordLevelPlayResult(isWin: true, duration: 42);
        Data.AddStars(7);
        Data.PlayerModel.SetLevel(2);
        App.Step();
        KillAndRestart();
        Assert.Equal((2, 7), (Data.PlayerData.level, Data.PlayerData.currentStars));
        Assert.Equal(42, Data.PlayerData.levelPlayResults.Entry(1)!.v.lastAttemptRating!.duration);
    }

    [Fact]
    public void AlsoWhenTheLastSaveWasOnlyAFrameAgo()
    {
        // The forced save is followed at once by two more rounds of changes, each with only one
        // frame, so a save that was put off because another had just happened would lose them.
        Assert.True(Data.Save(now: true));
        Data.AddCoins(40, "", "");
        App.Step();
        Data.DeductLife(1, "", "");
        Data.PlayerModel.SetLevel(9);
        App.Step();
        KillAndRestart();
        Assert.Equal(
            new { Coins = 40, Live = 4, Level = 9 },
            new { Coins = Data.PlayerData.coins, Live = Data.PlayerData.live, Level = Data.PlayerData.level });
    }

    [Fact]
    public void AnOlderSaveKeepsWhatItHolds()
    {
        // Planted before the test first uses Data, since no restart follows that would have the
        // text read again.
        Preferences.Set("Player",
            """{"level":-3,"infLiveTime":100,"infDurations":[{"k":1,"v":600}],"hasDoneLessons":["Tray"],"segmentedByECPM":true}""");
        Preferences.Set("Quests", """{"dailyQuest":{"tasks":[{"id":4,"taskType":1,"targetNumber":3,"progress":3}]}}""");
        // The level of -3 is raised to 1, and the 100 seconds of the single field are added to the
        // 600 of the list.
        Assert.Equal((1, 700), (Data.PlayerData.level, Data.InfLiveTime));
        Data.Save(now: true);
        KillAndRestart();
        // Still 700 after saving and loading: the old field must not be added a second time.
        Assert.Equal((700, true), (Data.InfLiveTime, Data.PlayerData.segmentedByECPM));
        Assert.True(Assert.Single(Data.QuestData.dailyQuest.tasks).IsCompleted());
    }

    [Fact]
    public void TheRichestPlayerDoesNotFallToNothing()
    {
        Data.AddCoins(int.MaxValue, "", "");
        // A plain int addition would wrap round to -2147483609 here; the balance has to stop at
        // the maximum.
        Data.AddCoins(40, "", "");
        Assert.Equal(int.MaxValue, Data.PlayerData.coins);
    }

    [Fact]
    public void ExactlyEnoughCoinsAreEnough()
    {
        Data.AddCoins(160, "", "");
        Assert.Equal((true, false), (Data.IsEnoughCoins(160), Data.IsEnoughCoins(161)));
    }

    [Fact]
    public void AnAdsWorthIsReportedUntilOneWasWorthSomething()
    {
        float[] revenues = [0, 0, .3f, .5f];
        // True is returned for worthless ads and for the first one worth something; .5 comes too
        // late and does not replace the stored .3.
        Assert.Equal([true, true, true, false], revenues.Select(Data.MiscModel.SetInterValue));
        Assert.Equal(.3f, Data.MiscModel.data.firstInterValue);
    }

    [Fact]
    public void ThePassLendsItsAvatarAndMoreLives()
    {
        var lent = DataConfigCollection.Instance.BattlePassLevels[0].GetPremiumRewards()
            .First(static r => r.type == IDs.RwType.r_Avatar).id;
        var player = Data.PlayerModel;
        var record = Data.PlayerData;
        Assert.Equal((true, false), (record.IsAvatarUnlocked(0), record.IsAvatarUnlocked(lent)));
        // Lent for 60 seconds; the restart 61 seconds later lies just past that.
        player.UnlockAvatar(lent, 60);
        player.SetAvatar(lent);
        player.AddLiveModifier("pass", 2, "", 0);
        // The modifier raises the lives as well as their maximum, from 5 to 7, and removing it
        // brings the lives back to 5.
        Assert.Equal(
            new { IsAvatarUnlocked = true, Live = 7, MaxLive = 7 },
            new { IsAvatarUnlocked = record.IsAvatarUnlocked(lent), Live = record.live, record.MaxLive });
        player.RemoveLiveModifier("pass");
        App.Step();
        KillAndRestart(61);
        // Once the loan is over, the avatar in use falls back to 0 as well.
        Assert.Equal((false, 0, 5), (Data.PlayerData.IsAvatarUnlocked(lent), Data.PlayerData.avatar, Data.PlayerData.live));
    }

    [Fact]
    public void ASwitchIsKeptSecondsLater()
    {
        Data.MiscModel.EnableMusic(false);
        Data.SetUpHasCompletedBoosterTutorial(IDs.Booster.b_Tray);
        // Unlike coins and lives, these switches are given about three seconds to be written, not
        // a single frame.
        App.Run(3.2f);
        KillAndRestart();
        Assert.False(Data.MiscModel.data.musicOn);
        Assert.Equal([IDs.Booster.b_Tray], Data.PlayerData.hasDoneBoosterTutorials);
    }

    [Fact]
    public void KeysAndTheirOrderStay()
    {
        Data.Save(now: true);
        // The comparison covers names and order. A renamed key would no longer find the text that
        // players have saved under the old one.
        Assert.Equal(
            ["SessionData", "Player", "DailyReward", "Settings", "Quests", "Competition", "Store",
                "BattlePass", "Blitz", "EndlessSale", "DeliveryChamp", "PastRounds"],
            JObjectDB.GetSavedCollectionKeys());
        GameScenes.Define(); // names them before they are loaded
        Assert.Equal(JObjectDB.GetSavedCollectionKeys(), JObjectDB.OwnKeys);
    }

    [Fact]
    public void ADamagedRecordKeepsItsOldTextAndHarmsNoOther()
    {
        ExpectError("The saved Player cannot be read");
        Data.AddCoins(50, "", "");
        Data.AddStars(3);
        Data.MiscModel.EnableSFX(false);
        Data.Save(now: true);
        // Without its last 20 characters the JSON is incomplete and cannot be parsed. It is cut
        // after the save, which would otherwise write the good text over it.
        var damaged = Preferences.GetText("Player")[..^20];
        Preferences.Set("Player", damaged);
        Preferences.Save();
        KillAndRestart();
        // The player starts again with 0 coins, while the sound setting, kept in a record of its
        // own, is still off.
        Assert.Equal((0, false), (Data.PlayerData.coins, Data.MiscModel.data.sfxOn));
        Data.AddCoins(5, "", "");
        App.Step();
        KillAndRestart();
        // The new record counts from 0 to 5, and saving it leaves the damaged text under its
        // separate key.
        Assert.Equal((5, damaged), (Data.PlayerData.coins, Preferences.GetText("Player.Damaged")));
    }

    /// <summary>
    /// Starting from 3 lives, 2500 seconds away give one life for 1800 and put 700 towards the
    /// next, leaving 1100. At 5 lives the wait is 0, and a negative absence gives nothing and
    /// starts the full wait.
    /// </summary>
    [Theory]
    [InlineData(600, 3, Cooldown - 600)]
    [InlineData(Cooldown, 4, Cooldown)]
    [InlineData(Cooldown + 700, 4, Cooldown - 700)]
    [InlineData(10 * Cooldown, 5, 0)]
    [InlineData(-7200, 3, Cooldown)] // the clock was set back
    public void LivesGrowBackWhileTheGameIsClosed(double away, int lives, int untilNext)
    {
        Data.DeductLife(2, "", "");
        App.Step();
        KillAndRestart(away);
        Assert.Equal((lives, untilNext), (Data.PlayerData.live, Data.PlayerData.liveRegenTime));
    }

    [Fact]
    public void TheTimeAwayIsCaughtUpByTheRemoteValuesOfTheLastRun()
    {
        Data.DeductLife(2, "", "");
        RFirebaseRemote.BackUp("balancing_config", """{"liveCooldownTime":600}""");
        RFirebaseRemote.BackUp();
        App.Step();
        KillAndRestart(Cooldown + 600);
        // The 2400 seconds away are worth four lives at 600 each, enough to be full, but only one
        // at the usual 1800, which would end at 4.
        Assert.Equal(5, Data.PlayerData.live);
    }

    [Theory]
    [InlineData("minimised, then closed")]
    [InlineData("paused behind another window")]
    [InlineData("paused behind another window, then closed")]
    public void NoTimeAwayIsLost(string how)
    {
        Data.DeductLife(2, "", "");
        Data.PlayerModel.AddInfDuration(IDs.InfDuration.inf_Hammer, 2 * Cooldown, "");
        App.Step();
        App.SetFocused(false);
        if (how.StartsWith("minimised"))
        {
            App.SetPaused(true);
            App.Skip(Cooldown + 100);
        }
        else
        {
            // With the time scale at 0 the game's own time stands still, so the cooldowns must run
            // on real time through these 1900 one-second steps.
            Time.Scale = 0;
            for (var i = 0; i < Cooldown + 100; i++) App.Step(1);
        }

        if (how.EndsWith("closed"))
        {
            App.Quit();
            KillAndRestart();
        }
        else App.SetFocused(true);
        Assert.Equal(4, Data.PlayerData.live);
        // 3600 - 1900 leaves 1700 seconds, give or take 2. Time counted twice or not at all would
        // miss this range, and likewise the single life regained.
        Assert.InRange(Data.PlayerModel.GetInfDuration(IDs.InfDuration.inf_Hammer), Cooldown - 102, Cooldown - 98);
    }

    [Fact]
    public void LivesGrowBackWhileItRunsAlsoAfterTheClockWasSetBack()
    {
        Data.DeductLife(2, "", "");
        App.Step();
        KillAndRestart(-86400);
        // Makes 1802 calls of a little over a second each, just past one cooldown, so exactly one
        // life comes back.
        for (var i = 0; i <= Cooldown + 1; i++) Data.PlayerModel.OnUpdate(1.01f);
        Assert.Equal(4, Data.PlayerData.live);
        App.Step();
        KillAndRestart(86400 + Cooldown); // and right again
        Assert.Equal(5, Data.PlayerData.live);
    }

    [Fact]
    public void UnlimitedLivesCostNothingAndRunDown()
    {
        // Durations add up to 900 seconds; the longer one does not replace the shorter.
        foreach (var seconds in (int[])[600, 300]) Data.PlayerModel.AddInfDuration(IDs.InfDuration.inf_Live, seconds, "");
        Data.DeductLife(1, "", "");
        Assert.Equal((5, true), (Data.PlayerData.live, Data.HasInfLives));
        App.Step();
        KillAndRestart(600);
        // Of the 900 seconds 300 are left, and the next 600 use them up, after which a life costs
        // one again.
        Assert.Equal(300, Data.InfLiveTime);
        KillAndRestart(600);
        Assert.False(Data.HasInfLives);
        Data.DeductLife(1, "", "");
        Assert.Equal(4, Data.PlayerData.live);
    }

    [Fact]
    public void ScreensHearWhatIsReallyThere()
    {
        var heard = new List<CurrencyChangedEvent>();
        EventDispatcher.AddListener<CurrencyChangedEvent>(heard.Add);
        Data.DeductLife(1, "", "");
        Data.AddLives(3, "", "gift");
        Data.DeductCoins(10, "", "");
        // The events carry the values after limiting: 3 lives given at 4 report 5, and taking 10
        // coins from none reports 0 to 0.
        Assert.Equal([(5, 4), (4, 5), (0, 0)], heard.Select(static e => (e.preValue, e.curValue)));
    }

    [Fact]
    public void ALevelHearsOfEveryChangeOfCoinsAndBoosters()
    {
        var heard = new List<(IDs.Currency, int, bool)>();
        GameDirector.EventDispatcher.CurrencyUpdated += (currency, amount, added) => heard.Add((currency, amount, added));
        Data.AddCoins(30, "", "");
        Data.DeductCoins(10, "", "");
        Data.AddBooster(IDs.Booster.b_Tray, 2, "", "");
        // Reported with the new total of 7, not with the difference of 5.
        Data.SetBooster(IDs.Booster.b_Tray, 7, "");
        Data.DeductBoosters(IDs.Booster.b_Tray, 1, "", "");
        // Neither adding 0 coins nor deducting -1 boosters may raise an event, so five are
        // expected for seven calls.
        Data.AddCoins(0, "", "");
        Data.DeductBoosters(IDs.Booster.b_Tray, -1, "", "");
        Assert.Equal(
            [(IDs.Currency.c_Coin, 30, true), (IDs.Currency.c_Coin, 10, false),
                (IDs.Currency.c_Booster, 2, true), (IDs.Currency.c_Booster, 7, true), (IDs.Currency.c_Booster, 1, false)],
            heard);
    }

    [Fact]
    public void WhatIsOwnedForGoodIsNeverTakenBack()
    {
        var player = Data.PlayerModel;
        player.UnlockAvatarFrame(6, 3600);
        Data.PlayerData.newFrames.Clear();
        // A duration of 0 means for good. It turns the lent frame into an owned one, which is
        // announced as new again.
        player.UnlockAvatarFrame(6, 0);
        Assert.Equal([6], Data.PlayerData.newFrames);
        player.UnlockAvatarFrame(7, 3600);
        player.UnlockAvatar(11, 0);
        // Lending what is already owned must not put an end date on it.
        player.UnlockAvatar(11, 60);
        player.SetAvatarFrame(6);
        player.SetAvatar(11);
        Data.Save(now: true);
        KillAndRestart(7200);
        Assert.Equal((11, 6), (Data.PlayerData.avatar, Data.PlayerData.avatarFrame));
        // Frame 0 is open from the start, 6 is owned, and the loan of 7 ended an hour before this
        // launch.
        Assert.Equal([true, true, false], new[] { 0, 6, 7 }.Select(Data.PlayerData.IsAvatarFrameUnlocked));

        // Called directly, it takes the avatar out of use, and the choice falls back to 0.
        Data.PlayerModel.ExpireAvatar(11);
        Assert.Equal(0, Data.PlayerData.avatar);
    }
}

/*
 * Plays through whole evenings by tapping what a player would see, and restarts the program at
 * awkward moments. After a restart, Owned gives level, coins and lives, which must match what was
 * won or lost before it. The later tests damage, block or lock the saved data and check that a
 * toast tells the player so, as often as it should and no more. Errors that a test provokes are
 * announced with ExpectError before they happen.
 */
using LiveOps.UI;
using Runtime.Config;
using Stages;

namespace GameTests;

/// <summary>The game as its players meet it. What they won or spent is on the disk before they see the next screen.</summary>
public sealed class PlayedRoadTests : RoadPlayer
{
    private const int StartingCoins = 200;
    /// <summary>
    /// Coins paid for one won level.
    /// </summary>
    private const int Pay = 40;

    [Fact]
    public void TwoEveningsOfANewPlayer()
    {
        StartProgram();
        PlayToWin();
        Tap("Claim");
        WaitForLevel(2);

        // The second level's own board forgives too much to be lost twice.
        Director.ReplaceLevel(LevelDatabase.Instance.GetLevelByName("Lv18")!.level);
        // The new board is still played as level 2, so the same wait serves again.
        WaitForLevel(2);
        PlayToLose();
        Tap("Free");
        // The free continue revives the same game, so the loss must be lifted before the board can
        // be lost again.
        App.RunUntil(static () => !Director.IsGameEnded, limit: 4, "the level to go on");
        PlayToLose();
        Tap("Close");
        App.Run(1);
        Tap("Close");
        App.Run(1);
        Tap("Close");
        WaitForHome();
        // The views show 200 + 40 coins and four lives: two losses on one board with a continue
        // between them cost a single life.
        Assert.Equal([StartingCoins + Pay, 4], Scenes.FindAll<CurrencyView>().Select(static v => v.CurrentValue));
        Tap("Play");
        // Too short for the start popup to be used; the restart falls right into its opening.
        App.Run(.2f);

        Restart();
        Assert.True(IsAtHome);
        Assert.Equal((2, StartingCoins + Pay, 4), Owned);
        Tap("Play");
        Tap("Start");
        WaitForLevel(2);
        PlayToWin();
        Tap("Claim");
        App.RunUntil(static () => Director.CurrentPlayingLevel == 3 || IsAtHome, limit: 5, "the next screen");
        // Two wins make 280 coins. The lives stay at four, as a won level takes none.
        Assert.Equal((3, StartingCoins + 2 * Pay, 4), Owned);
    }

    /// <summary>Nobody gains or loses anything by pulling the plug.</summary>
    [Theory]
    [InlineData("PanelWinEffect", 3, Pay, 5)]
    [InlineData("PanelWinReward", 3, Pay, 5)]
    [InlineData("Claim", 3, Pay, 5)]
    [InlineData("PopupContinue", 2, 0, 5)]
    [InlineData("PopupLevelFailed", 2, 0, 4)]
    [InlineData("Home", 2, 0, 4)]
    public void AProgramKilledAtTheWorstMoment(string moment, int level, int coins, int lives)
    {
        App.Step();
        Data.PlayerData.level = 2;
        Data.Save(now: true);
        Restart();
        Tap("Play");
        Tap("Start");
        WaitForLevel(2);
        // Brings the game to the moment named and leaves it there. The expected numbers tell when
        // things are settled: a win is paid as soon as its first panel shows, while a life is lost
        // only once the continue is refused or the level is quit.
        switch (moment)
        {
            case "Home":
                Tap("Pause");
                Tap("Home");
                App.Run(1);
                Tap("Quit");
                break;
            case "PopupContinue" or "PopupLevelFailed":
                PlayToLose();
                WaitFor("PopupContinue");
                // The offer is still open here, so the life is not yet gone and five are expected.
                if (moment == "PopupContinue") break;
                Tap("Close");
                App.Run(1);
                Tap("Close");
                WaitFor(moment);
                break;
            default:
                PlayToWin();
                WaitFor(moment);
                if (moment == "Claim") Tap(moment);
                break;
        }
        Restart();
        Assert.Equal((level, StartingCoins + coins, lives), Owned);
    }

    [Theory]
    [InlineData("Start")]
    [InlineData("Play with ads")]
    public void OneShowingOfTheStartPopupTakesOneChoice(string first)
    {
        App.Step();
        AtHome.ReachLevel(20);
        Data.SaveNow();
        Restart();
        HomeUIRoot.PanelHome!.ShowPanelStartGame();
        App.Run(1);
        var loads = 0;
        Scenes.Loaded += Count;
        App.Tap(first);
        // A second choice while the popup may still be closing; allowOthers lets the tap go
        // through even if something else takes it.
        App.Tap("Start", allowOthers: true);
        App.Run(12);
        Scenes.Loaded -= Count;
        // Two taps on Start must load one scene and not two. After the choice with ads, the tap on
        // Start must load none.
        Assert.Equal(first == "Start" ? 1 : 0, loads); // the video is still open

        void Count(Scene scene) => loads++;
    }

    [Fact]
    public void ThePlayerIsToldOnceInASceneThatNothingIsSaved()
    {
        App.Step();
        // The assembly's location is a file, so no folder can exist or be made beneath it and
        // every write fails.
        Preferences.Open(Path.Combine(typeof(RoadPlayer).Assembly.Location, "no folder"));
        ExpectError("cannot be written");
        StartProgram();
        WaitFor("Toast");
        Assert.Equal(NoticeTexts.NotSaved.Get(), App.Find("Toast").GetInChildren<Label>()!.Text);
        App.Run(5);
        // This save fails as well, but in the same scene it must not bring the toast back.
        Data.SaveNow();
        App.Run(.5f);
        Assert.False(Sees("Toast"));
    }

    /// <summary>A first start says nothing of it, and neither does one that finds all as it was.</summary>
    [Theory]
    [InlineData("file"), InlineData("file and copy"), InlineData("both empty"), InlineData("empty, no copy"), InlineData("player's record")]
    public void ADamagedGameIsToldOfOnceThoughItIsKilledMeanwhile(string what)
    {
        ExpectError(what == "player's record" ? "The saved Player cannot be read" : "The saved data is damaged");
        StartProgram();
        App.Run(1);
        AtHome.ReachLevel(20);
        Data.SaveNow();
        Restart();
        App.Run(1);
        // Neither the first start nor this clean one may show the notice.
        Assert.False(Sees("Toast"));
        Data.SaveNow();
        if (what == "player's record")
        {
            // The store stays readable as a whole; only the player's entry in it is cut short.
            Preferences.Set("Player", "{");
            Preferences.Save();
        }

        // The damage is done while the program is down, so that the next start is the first to
        // meet it.
        KillAndRestart(meanwhile: Damage);
        KillAndRestart(); // before anything is shown
        StartProgram();
        WaitFor("Toast");
        Restart(); // before anyone has read it
        WaitFor("Toast");
        Assert.Equal(NoticeTexts.Damaged.Get(), App.Find("Toast").GetInChildren<Label>()!.Text);
        // With only the main file spoilt, the copy brings level 20 back, and a spoilt player's
        // record is recovered too. With both files useless, the game begins again at level 1.
        Assert.Equal(what is "file" or "player's record" ? 20 : 1, Data.PlayerData.level);
        App.Run(4); // it can be read to its end, also over the grills of the first lesson
        Assert.True(Sees("Toast"));
        // By now the notice has stood long enough to be read, so this start must not repeat it.
        Restart();
        App.Run(1);
        Assert.False(Sees("Toast"));

        void Damage()
        {
            if (what == "player's record") return;
            // The pattern with the star also takes in preferences.db.copy, so file and copy are
            // spoilt together.
            foreach (var file in Directory.GetFiles(Files.DataFolder, what == "file" ? "preferences.db" : "preferences.db*"))
                File.WriteAllText(file, what.Contains("empty") ? "" : new string('?', 5000));
            if (what == "empty, no copy") File.Delete(Files.InData("preferences.db.copy"));
        }
    }

    [Fact]
    public void ASecondCopySaysInEverySceneThatItDoesNotSave()
    {
        ExpectError("already open in another window");
        App.Step();
        Data.PlayerData.level = 14;
        Data.SaveNow();
        var folder = Files.DataFolder;
        Preferences.UseMemory();
        // Held without sharing until the test ends, as another running window would hold it, so
        // both scenes below find the folder taken.
        using var firstCopy = new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        Restart();
        WaitFor("Toast");
        App.Run(8);
        // The toast has to be gone first, otherwise the wait in the next scene could be met by the
        // old one.
        Assert.False(Sees("Toast"));
        HomeUIRoot.PanelHome!.ShowPanelStartGame();
        Tap("Start");
        WaitForLevel(14);
        WaitFor("Toast");
        Assert.Equal(NoticeTexts.OpenElsewhere.Get(), App.Find("Toast").GetInChildren<Label>()!.Text);
    }

    [Fact]
    public void TheDevelopersSwitchOfOneRunIsNotSaved()
    {
        Vantle.Debug.EnableForThisRun();
        // Saving with the switch on gives it every chance to reach the disk, and the restart shows
        // that it did not.
        Data.SaveNow();
        KillAndRestart();
        Assert.False(Vantle.Debug.Enabled);
    }
}

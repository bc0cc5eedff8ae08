/*
 * Drives the developer tools from outside, mostly by pressing keys in a headless app, and checks
 * what happens to the running game. Type is the shared driver: it presses a key and lets the app
 * run for a pause, so the gaps between keys are game time and not real time. App and Data come
 * from the session. DeveloperTools.Open has to come before the keys in order for them to work,
 * while the options tests call DebugOptions.Current directly.
 */
using LiveOps;
using Runtime;
using Runtime.Gameplay.Manager;
using Stages;

namespace GameTests;

public sealed class DeveloperToolsTests : PlayerSession
{
    [Fact]
    public void KeysTypedInTimeEndTheLevelAndTheConsoleChangesThePlayer()
    {
        // Collects what GameEnded hands over, in order: true for the typed WIN and false for LOSE.
        var ends = new List<bool>();
        App.Step();
        DeveloperTools.Open();
        GameDirector.EventDispatcher.GameEnded += ends.Add;
        // WIN is tried three times: in time, with an X inside it, and with two seconds after each
        // key. The list may hold a single true before the false of LOSE, so a broken or slow word
        // must not count.
        Type(.1f, Key.W, Key.I, Key.N);
        Type(.1f, Key.W, Key.X, Key.I, Key.N);
        Type(2, Key.W, Key.I, Key.N);
        Type(.1f, Key.L, Key.O, Key.S, Key.E);
        Assert.Equal([true, false], ends);

        Type(.1f, Key.F1);
        App.Tap("Coins/Value");
        // A single Backspace empties the field only if the value shown has one character. With a
        // longer one, its first digits would stay in front of the 70.
        Type(.1f, Key.End, Key.Backspace);
        App.TypeText("70");
        App.Run(.1f);
        Assert.Equal(70, Data.PlayerData.coins);
        // The state is checked after the last key, so this proves that Escape leaves no console
        // behind, not what each F1 did.
        Type(.1f, Key.F1, Key.F1, Key.Escape);
        Assert.Null(Scenes.FindFirst<DebugConsole>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheStatsFollowTheLevelWhetherTheToolsOpenBeforeOrInIt(bool before)
    {
        App.Step();
        // In the true case Open runs twice, here and again inside the level, so a second call has
        // to be harmless to the display.
        if (before) DeveloperTools.Open();
        new LevelPlayer(App).Open(2);
        DeveloperTools.Open();
        Type(.1f, Key.F2);
        var shown = LiveStatsDisplay.Instance!.Owner.GetInChildren<Label>()!.Text;
        Assert.Equal(GameDirector.Instance.GameDifficultyManager.StatsString, shown);
    }

    [Fact]
    public void ALevelChangesOnceWhileTheCoverIsClosed()
    {
        App.Step();
        DeveloperTools.Open();
        new LevelPlayer(App).Open(3);
        // Three presses take .3 seconds together, yet the level goes from 3 to 4 and not to 6. The
        // three seconds of running below let that change finish, after which Down is accepted
        // again.
        Type(.1f, Key.Up, Key.Up, Key.Up);
        Assert.Equal(4, Data.PlayerData.level);
        App.Run(3);
        Type(.1f, Key.Down);
        Assert.Equal(3, Data.PlayerData.level);
    }

    [Fact]
    public void OnlyTestersGetTheConsoleAndPictures()
    {
        var folder = Files.DataFolder;
        App.Resize(270, 480);
        new LevelPlayer(App).Open(3);
        // The same keys are pressed before the tools are open, and must leave neither a console
        // nor a picture.
        Type(.1f, Key.Space, Key.K);
        Assert.Null(Scenes.FindFirst<DebugConsole>());
        Assert.Empty(Pictures());

        DeveloperTools.Open();
        var capture = Scenes.FindFirst<ScreenshotCapture>()!;
        // Sends the pictures to the folder that Pictures() searches. This has to be set before the
        // first key that takes one.
        capture.customFolderName = folder;
        Type(.1f, Key.K, Key.K, Key.Space);
        capture.CaptureScreenshot();
        capture.CaptureScreenshot();
        Assert.NotNull(Scenes.FindFirst<DebugConsole>());
        // Both calls in a row leave a file, because the second name gets a number instead of
        // overwriting the first. Ordinal order puts "(" before ".", hence (1) comes first.
        Assert.Equal(["3.png", "gameplay_screenshot(1).png", "gameplay_screenshot.png"], Pictures());
        Assert.True(File.Exists(RuntimeScreenshotTaker.Instance!.GetScreenshotName(1920, 1080)));

        IEnumerable<string?> Pictures() =>
            Directory.GetFiles(folder, "*.png", SearchOption.AllDirectories).Select(Path.GetFileName).Order(StringComparer.Ordinal);
    }

    [Fact]
    public void OptionsHideTheInterfaceAndChangeTheNextLaunch()
    {
        var options = DebugOptions.Current;
        new LevelPlayer(App).Open(3);
        var pause = App.Find("Pause");
        options.HideUI();
        Assert.False(pause.ActiveInHierarchy);
        options.ShowUI();
        Assert.True(pause.ActiveInHierarchy);

        options.CopyRemoteConfigJson();
        Assert.Equal(Data.RemoteConfig.ads_interval, (int)GeneralJson.Parse(App.ClipboardText)["ads_interval"]!);

        // The toggle is stored for the next start: the theme stays off right after the call and is
        // on once the app has been killed and started again.
        Assert.False(KoreaThemeConfig.ThemeEnabled);
        options.ToggleKoreaThemeNextSession();
        Assert.False(KoreaThemeConfig.ThemeEnabled);
        KillAndRestart();
        Assert.True(KoreaThemeConfig.ThemeEnabled);
    }

    [Fact]
    public void SpeedAndLevelsStayInTheirBoundsAndContainersComeFresh()
    {
        var options = DebugOptions.Current;
        // 12 is cut to 8. Slowing down then gives a real scale of .5, which the option shows as 0,
        // so the two values are compared side by side.
        options.TimeScale = 12;
        Assert.Equal(8, Time.Scale);
        options.SlowGameSpeed();
        Assert.Equal((0, .5f), (options.TimeScale, Time.Scale));
        options.ResetGameSpeed();

        // Switching on twice must not add a second container. Switching off and on again has to
        // build a new one, which is why the instances are compared and not just their number.
        options.ToggleBlitz = true;
        options.ToggleBlitz = true;
        var first = Assert.Single(options.Containers.OfType<BlitzOptions>());
        options.ToggleBlitz = false;
        options.ToggleBlitz = true;
        Assert.NotSame(first, Assert.Single(options.Containers.OfType<BlitzOptions>()));

        new LevelPlayer(App).Open(3);
        options.NextLevel();
        App.Run(3);
        Assert.Equal(4, Data.PlayerModel.Level);
        options.GoToLevel(); // no level was typed in
        App.Run(3);
        Assert.Equal(1, Data.PlayerModel.Level);
    }

    [Theory]
    [InlineData(2), InlineData(48)]
    public void EveryButtonOfTheEventsCanBePressedBeforeAndAfterTheyOpen(int level)
    {
        var home = AtHome.Open(level, OfferStages.KeepQuiet);
        App.RunUntil(() => home.IsReady);
        object[] events =
            [new BattlePassOptions(), new BlitzOptions(), new DeliveryChampOptions(), new EndlessSaleOptions(), new MagicCauldronOptions()];
        var console = DebugConsole.Build(events);
        Scenes.Active.Add(Ui.Screen("Screen").With(console));
        // The buttons are pressed in whatever state the level leaves the events in. The two log
        // lines below show that the presses reached their handlers at level 2 as well as at 48.
        foreach (var button in console.Owner.Find("Scroll")!.GetAllInChildren<Vantle.UI.SimpleTextButton>())
        {
            button.Click();
            App.Run(.3f);
        }
        Assert.Contains("[Blitz] Score set to 1000.", Logged(LogLevel.Info));
        Assert.Contains("[DeliveryChamp] Bot group set to 4.", Logged(LogLevel.Info));
    }

    private void Type(float pause, params Key[] keys)
    {
        foreach (var key in keys)
        {
            App.PressKey(key);
            App.Run(pause);
        }
    }
}

/*
 * Checks the general services of the engine: timers, deep clones, culture, object pools, scene
 * loading, stored preferences, text helpers and logging. Time passes just when a test calls Step
 * or Run, so the order of callbacks and the moment of a release can be stated exactly. The tests
 * share nothing but the app that is built for each of them and the Player class, which serves as
 * sample data.
 */
using Vantle;
namespace VantleTests;

public sealed class CoreServiceTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    [Serializable]
    public sealed class Player
    {
        public int score;
        public List<string> names = [];
    }

    [Fact]
    public void ARepeatingCountdownMayRemoveOthersDuringThePass()
    {
        var timer = TimerEventsGlobal.Instance;
        var heard = new List<string>();
        // A pass goes from the newest countdown to the oldest: Repeat comes first, removes the
        // doomed one before its turn, and then the oldest fires. In the second step Repeat alone
        // is left.
        timer.WaitForSeconds(0, () => heard.Add("oldest"));
        var doomed = timer.WaitForSeconds(0, () => heard.Add("removed"));
        timer.WaitForSeconds(new Vantle.CountdownEvent { autoRestart = true, onTimeOut = Repeat });
        _app.Step();
        _app.Step();
        Assert.Equal(["repeat", "oldest", "repeat"], heard);

        void Repeat(float overshoot)
        {
            heard.Add("repeat");
            // In the second pass this countdown is gone already, and removing it again must do
            // nothing.
            timer.RemoveCountdownEvent(doomed);
        }
    }

    [Fact]
    public void AConditionThatIsRegisteredTwiceTriggersTwiceInOnePass()
    {
        var triggers = 0;
        var condition = new ConditionEvent { triggerCondition = () => true, onTrigger = () => triggers++ };
        TimerEventsGlobal.Instance.WaitForCondition(condition);
        TimerEventsGlobal.Instance.WaitForCondition(condition);
        _app.Step();
        Assert.Equal(2, triggers);
    }

    [Fact]
    public void ACloneOfAGridSharesNoCellWithIt()
    {
        // Three rows by two columns, so a clone that swapped the dimensions would fail at [2, 0].
        Player[,] grid = { { new(), new() }, { new(), new() }, { new() { score = 7 }, new() } };
        var copy = RUtil.Clone(grid)!;
        Assert.Equal(7, copy[2, 0].score);
        // Player has no equality of its own, so Intersect compares references and finds any shared
        // object.
        Assert.Empty(copy.Cast<Player>().Intersect(grid.Cast<Player>()));
    }

    [Fact]
    public void ClonedTablesAndSetsFindTheirClonedKeys()
    {
        var player = new Player();
        // Player is hashed by reference. The clone must therefore make one twin for all three
        // places and file the table and the set under it; copied buckets would not find the new
        // key.
        object[] original = [player, new Dictionary<Player, int> { [player] = 7 }, new HashSet<Player> { player }];
        var copy = RUtil.Clone(original)!;
        var twin = (Player)copy[0];
        Assert.NotSame(player, twin);
        Assert.Equal(7, ((Dictionary<Player, int>)copy[1])[twin]);
        Assert.False(((HashSet<Player>)copy[2]).Add(twin));
    }

    [Fact]
    public void DatesAndNumbersReadTheSameOnEveryMachine()
    {
        // The interpolated text follows the current culture, so 1.5 would come out with a comma
        // unless the new app sets the culture at its start.
        System.Globalization.CultureInfo.CurrentCulture = new("") { NumberFormat = { NumberDecimalSeparator = "," } };
        using var restarted = new HeadlessApp();
        Assert.Equal("05-03-2024 14:07:09 1.5", $"{new DateTime(2024, 3, 5, 14, 7, 9)} {1.5}");
        // With it, Windows writes the decimal sign that the player has chosen there.
        Assert.False(System.Globalization.CultureInfo.CurrentCulture.UseUserOverride);
    }

    [Fact]
    public void APoolRecyclesAtItsLimitAndForgetsAnOvertakenRelease()
    {
        var pool = new CustomPool<SpriteRenderer>(new SceneObject("Coin").Add<SpriteRenderer>(), 0, null) { limitNumber = 2 };
        var first = pool.Spawn();
        pool.Release(first, 1);
        var second = pool.Spawn();
        // Both places are taken, so the pool hands out its oldest object again. The release
        // planned for it must lapse, while that of the second one still happens; after 2 s just
        // the first is active.
        Assert.Same(first, pool.Spawn());
        pool.Release(second, 1);
        _app.Run(2);
        Assert.Equal([first], pool.ActiveList);
    }

    [Fact]
    public void APoolOutlivesTheObjectThatItWasMadeFrom()
    {
        var coin = Scenes.Active.Add(new SceneObject("Coin")).Add(new SpriteRenderer { Turn = 30 });
        var pool = new CustomPool<SpriteRenderer>(coin, 0, null);
        // The pool gives out the very object it was made from. Once that is changed and destroyed,
        // new ones must still have the Turn of 30 from when the pool was made.
        Assert.Same(coin, pool.Spawn());
        coin.Turn = 60; // its user changes it
        pool.DestroyAll();
        _app.Step();
        Assert.Equal(("Coin", 30), (pool.Spawn().Name, pool.ActiveList[0].Turn));
    }

    [Fact]
    public void AnAdditiveSceneWaitsItsLeastTimeAtTimeScaleZeroAndUnloadsAlone()
    {
        var host = Scenes.Active.Add(new SceneObject("Host"));
        SceneObject? guest = null;
        Scenes.Define("Extra", 5, scene => guest = scene.Add(new SceneObject("Guest")));
        Time.Scale = 0;
        SceneLoader.LoadSceneAsync("Extra", true, true, null, null, pFixedLoadTime: 2);
        // The least load time is 2 s of real time: after 1.5 s the scene is not built yet, after
        // 2.5 s it is.
        _app.Run(1.5f);
        Assert.Null(guest);
        _app.Run(1);
        Assert.True(guest.IsAlive());
        SceneLoader.UnloadSceneAsync("Extra", null, null);
        _app.Run(.2f);
        Assert.True(host.IsAlive() && !guest.IsAlive());
    }

    [Fact]
    public void AScrambledObjectComesBackAndADamagedOneGivesTheDefault()
    {
        var stored = new RPlayerPrefObject<Player>("player", true, new() { score = 7 });
        // The value has to be written out before a second object with the same key can read it. It
        // is not stored under the plain key.
        RPlayerPrefContainer.SaveChanges();
        Assert.False(Preferences.Has("player"));
        Assert.Equal(7, new RPlayerPrefObject<Player>("player", true, new()).value.score);
        Preferences.Set("plain", "{broken");
        Assert.Equal(3, new RPlayerPrefObject<Player>("plain", false, new() { score = 3 }).value.score);
        // Adding to the clone's list must not reach the stored value, so the list has to be copied
        // too.
        RUtil.Clone(stored.value)!.names.Add("Ann");
        Assert.Empty(stored.value.names);
    }

    [Fact]
    public void TextsAreSplitComparedAndRenamed()
    {
        Assert.Equal(["my_value", "my_-value", "a_b_c"], new[] { "MyValue", "My-Value", "ABC" }.Select(RUtil.ToLowerUnderscore));
        Assert.Equal(1, RUtil.CompareVersion("2.0.0", "1.0.0b"));
        Assert.Equal("Hello world. Bye", "hello WORLD. bye".ToSentenceCase());
        // Comments, lines without a sign and empty values leave no entry. Keys become upper case,
        // quotes are dropped, and the value runs from the first = to the end, so A=B=C gives B=C.
        Assert.Equal(new() { ["MODE"] = "abc", ["A"] = "B=C" }, Env.ParseEnvironmentFile("#X=1\r\nmode = 'abc'\r\nA=\nA=B=C\nnothing"));
        Assert.Throws<ArgumentException>(() => Debug.WriteFile("", "../outside"));
    }

    [Fact]
    public void ATextBesideALogLineIsItsTitleAndNoColour()
    {
        Debug.EnableForThisRun();
        // Text converts implicitly to Color, so this call has to pick the overload that takes a
        // title and a text.
        Debug.Log("title", "text");
        Debug.Log("text", Color.White);
        Assert.Equal(["[H] <b><color=\"#FFEB04FF\">title</color></b> text", "[H] <color=\"#FFFFFFFF\">text</color>"],
            Logged(LogLevel.Info)[^2..]);
    }

    [Fact]
    public void AVariableOfTheProcessIsSetOnlyWhileItHasNoValue()
    {
        // Variables last as long as the process, so a fresh name keeps earlier runs from
        // interfering.
        var key = $"TEST_{Guid.NewGuid():N}";
        Env.SetSystemVariable(key, 1);
        Env.SetSystemVariable(key, 2);
        Assert.Equal("1", Environment.GetEnvironmentVariable(key));
    }
}

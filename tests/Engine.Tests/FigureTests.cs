/*
 * Checks figure playback and the reading of figure files with a small JSON puppet in a temporary
 * asset folder. The constructor redirects the global Assets.Folder before a figure is read, and
 * Dispose puts it back. Player adds a figure to the active scene and writes its moments and ended
 * entries into _heard, so that a test can compare them in the order they came.
 */
namespace EngineTests;

public sealed class FigureTests : IDisposable
{
    /// <summary>
    /// The entry wait states no length. It lasts 1 second, the time of its last key, as DurationOf
    /// confirms below.
    /// </summary>
    private const string Puppet = """
        {
          "parts": [{ "name": "lid" }],
          "skins": [{ "name": "gold" }],
          "animations": [
            { "name": "jump", "length": 0.5, "events": [{ "time": 0.2, "name": "up" }, { "time": 0.5, "name": "down" }] },
            { "name": "wait", "moves": [{ "part": "lid", "angle": [[0, 0], [1, 10]] }], "events": [{ "time": 0.5, "name": "blink" }] },
            { "name": "open", "length": 0.25 }
          ]
        }
        """;

    private readonly HeadlessApp _app = new();
    private readonly string _shipped = Assets.Folder, _folder = Directory.CreateTempSubdirectory("figures").FullName;
    private readonly List<string> _heard = [];

    public FigureTests()
    {
        Assets.Folder = _folder;
        Directory.CreateDirectory(Path.Combine(_folder, "figures"));
        File.WriteAllText(Path.Combine(_folder, "figures", "puppet.json"), Puppet);
    }

    public void Dispose()
    {
        Assets.Folder = _shipped;
        Directory.Delete(_folder, true);
        _app.Dispose();
    }

    private FigurePlayer Player(string first = "")
    {
        var player = Scenes.Active.Add(new SceneObject("puppet") { new Figure("puppet", first) }).Get<Figure>()!.Player;
        player.MomentReached += _heard.Add;
        player.Ended += entry => _heard.Add(entry.Name + " ended");
        return player;
    }

    [Fact]
    public void EntriesFollowEachOther()
    {
        var player = Player();
        player.Play("jump");
        player.Queue("wait", loop: true)!.Completed += () => _heard.Add("again");
        _app.Run(.7f);
        // Of the 0.7 seconds jump takes 0.5, so wait is 0.2 seconds in and its blink at 0.5 is
        // still to come. A moment at the very end of an entry is heard before the entry ends.
        Assert.Equal(["up", "down", "jump ended"], _heard);
        Assert.Equal(("wait", .2f), (player.Current()!.Name, MathF.Round(player.Current()!.Time, 1)));

        player.Queue("open"); // waits for the end of the present loop
        // Now wait is 0.7 seconds in and has blinked. The next 0.4 seconds carry it past its end
        // at 1, where open takes over.
        _app.Run(.5f);
        Assert.Equal("wait", player.Current()!.Name);
        _app.Run(.4f);
        // A looping entry reports Completed at the end of its round, but no "wait ended" is heard
        // when open follows it.
        Assert.Equal(["blink", "again"], _heard[3..]);
        Assert.Equal("open", player.Current()!.Name);
        _app.Run(1);
        // With nothing queued behind it, an entry that has ended stays the current one.
        Assert.Equal((true, "open ended"), (player.Current()!.IsComplete, _heard[^1]));
        player.Play("jump");
        player.Play("wait");
        // The second Play replaces jump before a frame has run, so jump never gets to its end. The
        // first three words are left out because they hold the end of the earlier jump.
        Assert.DoesNotContain("jump ended", _heard[3..]);
    }

    [Fact]
    public void TracksRunSideBySide()
    {
        var player = Player("wait");
        player.Play("jump", track: 1);
        // The delay counts from the start of jump and not from its end: at 0.9 seconds jump is
        // still current although it lasts only 0.5, and at 1.1 open has begun.
        player.Queue("open", loop: true, track: 1, delay: 1);
        _app.Run(.9f);
        Assert.Equal(("wait", "jump"), (player.Current()!.Name, player.Current(1)!.Name));
        _app.Run(.2f);
        Assert.Equal("open", player.Current(1)!.Name);
        player.Clear(1);
        Assert.Null(player.Current(1));
    }

    [Fact]
    public void NamesAreExactAndWhatIsMissingDoesNothing()
    {
        var data = FigureData.Get("puppet")!;
        Assert.Equal(["jump", "wait", "open"], data.AnimationNames);
        Assert.Equal((1f, 0f, true, false), (data.DurationOf("wait"), data.DurationOf("Wait"), data.HasSkin("gold"), data.HasSkin("Gold")));
        Assert.Null(Player().Play("fly"));
        // A player without a figure accepts these calls without throwing.
        var empty = new FigurePlayer();
        Assert.Null(empty.Play("jump"));
        empty.Skin = "gold";
        empty.Clear();
    }

    /// <summary>
    /// The broken parts are a size without numbers, two parts of one name, and a key that has a
    /// time but no value.
    /// </summary>
    [Theory]
    [InlineData("flat", """{ "size": [] }""")]
    [InlineData("double", """{ "parts": [{ "name": "lid" }, { "name": "lid" }] }""")]
    [InlineData("still", """{ "parts": [{ "name": "lid" }], "animations": [{ "moves": [{ "part": "lid", "x": [[1]] }] }] }""")]
    public void ABrokenFileGivesNoFigure(string name, string file)
    {
        ExpectError("Figure " + name);
        File.WriteAllText(Path.Combine(_folder, "figures", name + ".json"), file);
        Assert.Null(FigureData.Get(name));
    }
}

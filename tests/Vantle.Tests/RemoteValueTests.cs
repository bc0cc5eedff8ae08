/*
 * Checks how remote values, the backup of an earlier run and the defaults rank against each other.
 * A headless app supplies the clock, the preferences and the focus events, while a small server
 * backed by a dictionary answers after one simulated second. Tests set the service or the stored
 * backup first, then call Init or read a key directly, and run the app past that second when the
 * answers matter. RFirebaseRemote is static, so what a test sets there is shared state, and each
 * test works with the app made for its own instance.
 */
using Vantle.Service;

namespace VantleTests;

public sealed class RemoteValueTests : IDisposable
{
    private record struct Switch(bool Enabled, int[] Levels);

    /// <summary>
    /// The number given to each ABConfig is what must survive when nothing usable arrives. The keys
    /// asked for in LoadRemoteValues equal the field names, and the stored JSON in the tests uses
    /// the same keys.
    /// </summary>
    private sealed class Values : IRemoteConfig
    {
        public readonly ABConfig<int> price = new(190);
        public readonly ABConfig<string> title = new("Hello");
        public readonly ABConfig<bool> open = new(true);
        public readonly ABConfig<Switch> levels = new(new Switch(true, [1]));
        /// <summary>
        /// Counts the calls of LoadRemoteValues, so Start can prove that one Init leads to a single
        /// read within its run.
        /// </summary>
        public int Reads;

        public void LoadRemoteValues()
        {
            Reads++;
            price.FetchValue("price");
            title.FetchValue("title");
            open.FetchValue("open");
            levels.FetchValue("levels");
        }
    }

    /// <summary>
    /// With answers set to false the fetch throws after its second instead of returning false. Find
    /// ignores that flag and looks straight into the dictionary, so a value can be found even
    /// though the fetch failed. The dictionary is held by reference, and a later change to it is
    /// seen by the next Find.
    /// </summary>
    private sealed class Server(Dictionary<string, string> values, bool answers = true) : IRemoteValueService
    {
        public async Task<bool> FetchAsync()
        {
            await Frames.Seconds(1);
            return answers ? true : throw new TimeoutException();
        }

        public Task ActivateAsync() => Task.CompletedTask;
        public string? Find(string key) => values.GetValueOrDefault(key);
        public IEnumerable<string> Keys => values.Keys;
    }

    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Runs 1.1 seconds so that the server's one second is over with a little to spare. The single
    /// read is required for a null service and a failing fetch as well, because those cases go
    /// through here too.
    /// </summary>
    private Values Start(IRemoteValueService? service)
    {
        var values = new Values();
        RFirebaseRemote.Service = service;
        RFirebaseRemote.Init(values);
        _app.Run(1.1f);
        Assert.Equal(1, values.Reads);
        return values;
    }

    [Theory, InlineData(true), InlineData(false)]
    public void DefaultsYieldToTheBackupAndToTheServiceAndTheCallerHearsTheOutcomeOnce(bool answers)
    {
        // The later backup of the same key wins, so price reads 2 below, ahead of the default 3
        // given to Init. The key rate has neither a backup nor a remote value and falls through to
        // its default 1.5.
        RFirebaseRemote.BackUp("price", 1);
        RFirebaseRemote.BackUp("price", 2);
        RFirebaseRemote.BackUp();
        RFirebaseRemote.Service = new Server(new() { ["title"] = "Remote" }, answers);
        List<bool> outcomes = [];
        Dictionary<string, object> defaults = new() { ["price"] = 3, ["title"] = "Default", ["open"] = true, ["rate"] = 1.5 };
        RFirebaseRemote.Init(defaults, outcomes.Add);
        _app.Run(1.1f);

        // A list, not a flag, receives the outcome, so a second call of the callback would fail
        // the comparison. The title is "Remote" in both cases, since the server finds it whether
        // or not its fetch succeeded.
        Assert.Equal([answers], outcomes);
        Assert.Equal(answers, RFirebaseRemote.Fetched);
        Assert.Equal(2, RFirebaseRemote.GetNumberValue("price"));
        Assert.Equal(1.5, RFirebaseRemote.GetNumberValue("rate"));
        Assert.Equal("Remote", RFirebaseRemote.GetStringValue("title"));
        Assert.True(RFirebaseRemote.GetBoolValue("open"));
    }

    [Fact]
    public void TheLastRunsAnswerComesBeforeTheCallersDefault()
    {
        Preferences.Set("RemoteConfig.BackUp", """{"lives":7}""");
        bool? fetched = null;
        // No frame is run after Init, so the outcome must already have been reported when it
        // returns. Starting from null tells a reported false from a callback that never came. The
        // stored 7 beats the default 5, while hard is missing from the backup and takes its
        // default.
        _ = RFirebaseRemote.Init(new Dictionary<string, object> { ["lives"] = 5, ["hard"] = true }, success => fetched = success);
        Assert.Equal((false, 7d, true), (fetched, RFirebaseRemote.GetNumberValue("lives"), RFirebaseRemote.GetBoolValue("hard")));
    }

    [Fact]
    public void ValuesThatNeverCameKeepWhatShips()
    {
        ExpectError("remote value price");
        ExpectError("remote value levels");
        // The cases are no service, a fetch that throws, text that is no number, broken JSON, an
        // empty switch, a decimal comma, a JSON null for a struct, and 1e99, which no int can
        // hold. Each must leave the shipped values untouched.
        foreach (var service in (IRemoteValueService?[])[null, new Server([], answers: false),
            new Server(new() { ["price"] = "cheap", ["levels"] = "{", ["open"] = "" }),
            new Server(new() { ["price"] = "1,5", ["levels"] = "null" }), new Server(new() { ["price"] = "1e99" })])
        {
            var values = Start(service);
            Assert.Equal(
                new { Price = 190, Title = "Hello", Open = true, Enabled = true },
                new { Price = values.price.value, Title = values.title.value, Open = values.open.value, values.levels.value.Enabled });
        }
    }

    [Fact]
    public void FetchedValuesArriveAndOutliveTheNetwork()
    {
        var fetched = 0;
        RFirebaseRemote.OnFetched += () => fetched++;
        // The price field is an int, so "2.5" arrives as 2. No title is sent, and it keeps "Hello"
        // although the fetch succeeded.
        var values = Start(new Server(new() { ["price"] = "2.5", ["open"] = "false", ["levels"] = """{"Enabled":true,"Levels":[4,5]}""" }));
        Assert.Equal(
            new { Price = 2, Open = false, Title = "Hello", Fetched = 1 },
            new { Price = values.price.value, Open = values.open.value, Title = values.title.value, Fetched = fetched });
        Assert.Equal([4, 5], values.levels.value.Levels);
        // Losing the focus comes before the preferences are read, as the backup is looked for at
        // that point. It holds the 2.5 as received, not the 2 that the int field made of it, and
        // the levels object as a quoted string.
        _app.SetFocused(false);

        var stored = Preferences.GetText("RemoteConfig.BackUp");
        Assert.StartsWith("""{"price":2.5,"open":false,"levels":"{""", stored);
        // A second app plays the next launch, and the stored text is put into its preferences by
        // hand. One step is far less than the server's second, so the values checked here must
        // come from the backup.
        using var next = new HeadlessApp();
        Preferences.Set("RemoteConfig.BackUp", stored);
        var later = new Values();
        RFirebaseRemote.Init(later);
        next.Step();
        Assert.Equal(
            new { Price = 2, Open = false, Title = "Hello" },
            new { Price = later.price.value, Open = later.open.value, Title = later.title.value });
    }

    [Fact]
    public void TheLastRunsAnswersAreInForceUntilFreshOnesCome()
    {
        Preferences.Set("RemoteConfig.BackUp", """{"price":7,"open":false}""");
        var values = new Values();
        // No frame passes between this call and the assertion, so the backup has to take effect at
        // once. Title is not in it and stays as shipped.
        RFirebaseRemote.ApplyLastRun(values);
        Assert.Equal(
            new { Price = 7, Open = false, Title = "Hello" },
            new { Price = values.price.value, Open = values.open.value, Title = values.title.value });
        RFirebaseRemote.Service = new Server(new() { ["price"] = "9" });
        RFirebaseRemote.Init(values);
        _app.Run(1.1f);
        // Price moves from 7 to the fresh 9, but the server sent nothing for open, so the last
        // run's false stays instead of returning to the shipped true.
        Assert.Equal((9, false), (values.price.value, values.open.value));
    }

    /// <summary>
    /// A chain of launches in which each starts from the backup that the one before left. The order
    /// matters: after the 7 is learned, bad, empty, missing and late answers must all keep it until
    /// the 9 replaces it.
    /// </summary>
    [Fact]
    public void AGoodAnswerStaysThroughKilledLaunchesAndBadAnswersUntilTheNextGoodOne()
    {
        ExpectError("remote value price");
        ExpectError("remote value open");
        ExpectError("remote value levels");
        const string off = """{"Enabled":false}""", on = """{"Enabled":true}""";
        var stored = """{"price":"cheap"}"""; // as a version with another kind of price may have left it
        // The unusable stored price gives way to the shipped 190, and the text must be gone from
        // the backup afterwards, not carried along.
        Launch(new() { ["title"] = "Hi" }, (190, true, true));
        Assert.DoesNotContain("cheap", stored);
        Launch(new() { ["price"] = "7", ["open"] = "0", ["levels"] = off }, (7, false, false));
        // The price ends in the letter O, not a zero, and the extra brace makes the object invalid
        // JSON. Neither may replace or erase the 7 and the false learned one launch earlier.
        Launch(new() { ["price"] = "8O", ["open"] = "nein", ["levels"] = off + "}" }, (7, false, false));
        Launch(new() { ["price"] = "", ["open"] = "", ["levels"] = "null" }, (7, false, false));
        Launch(new() { ["title"] = "Late" }, (7, false, false), seconds: .5f); // ended before the answers came
        Launch(new() { ["price"] = "8O" }, (7, false, false));
        Launch(new() { ["price"] = "9", ["levels"] = on }, (9, false, true));
        // Keys are judged one by one: the bad price keeps 9, the good "1" turns open to true, and
        // levels, not sent this time, stays as the last launch left it.
        Launch(new() { ["price"] = "8O", ["open"] = "1" }, (9, true, true));

        // The captured variable stored carries the backup from one call to the next. It is read
        // before the using declaration disposes of the app, and the focus is lost before the
        // answers can arrive, so the backup is written under the least favourable order.
        void Launch(Dictionary<string, string> answers, (int, bool, bool) expected, float seconds = 1.1f)
        {
            using var app = new HeadlessApp();
            Preferences.Set("RemoteConfig.BackUp", stored);
            RFirebaseRemote.Service = new Server(answers);
            var values = new Values();
            RFirebaseRemote.ApplyLastRun(values);
            RFirebaseRemote.Init(values);
            RFirebaseRemote.GetStringValue("title"); // not everybody waits for the answers
            app.SetFocused(false);
            app.Run(seconds);
            Assert.Equal(expected, (values.price.value, values.open.value, values.levels.value.Enabled));
            stored = Preferences.GetText("RemoteConfig.BackUp");
        }
    }

    private sealed class Order { public string[] levels = ["shipped"]; }

    /// <summary>
    /// Init is not called here: the getters alone must reach the service. Once a key has given a
    /// usable value it is fixed, while a missing or unreadable one stays open for a later answer.
    /// </summary>
    [Fact]
    public void AKeyKeepsItsFirstGoodAnswer()
    {
        ExpectError("remote value price");
        Preferences.Set("RemoteConfig.BackUp", """{"price":7}""");
        var known = new Dictionary<string, string> { ["speed"] = "1.5", ["price"] = "8O", ["order"] = """{"levels":["b"]}""" };
        RFirebaseRemote.Service = new Server(known);
        Assert.Equal((1.5, false), (RFirebaseRemote.GetNumberValue("speed"), RFirebaseRemote.GetBoolValue("late")));
        Assert.Equal(7, RFirebaseRemote.GetNumberValue("price", shipped: 7));
        // These changes reach the server through the shared dictionary. Speed was already read as
        // 1.5 and must not become 9, but late was absent and price was unreadable, so both may now
        // take their first good value.
        known["speed"] = "9";
        known["late"] = "true";
        known["price"] = "80";
        Assert.Equal(("1.5", true), (RFirebaseRemote.GetStringValue("speed"), RFirebaseRemote.GetBoolValue("late")));
        Assert.Equal(80, RFirebaseRemote.GetNumberValue("price", shipped: 7));
        Assert.Equal(["b"], RFirebaseRemote.GetObjectValue("order", new Order()).levels);
    }

    /// <summary>
    /// Returns a finished task with false, so Init can run to its end without a frame.
    /// ActivateAsync throws, which would show if a refused fetch were activated all the same.
    /// </summary>
    private sealed record Refusing(FetchStatus LastFailure) : IRemoteValueService
    {
        public Task<bool> FetchAsync() => Task.FromResult(false);
        public Task ActivateAsync() => throw new InvalidOperationException("There is nothing to activate");
        public string? Find(string key) => null;
        public IEnumerable<string> Keys => [];
    }

    [Theory]
    [InlineData(FetchStatus.Pending, "still pending")]
    [InlineData(FetchStatus.Throttled, "throttled until")]
    [InlineData(FetchStatus.Error, "unknown reason")]
    public void ARefusedFetchSaysWhyAndADamagedBackupLeavesTheDefaults(FetchStatus status, string line)
    {
        ExpectError("Failed to deserialize or merge data");
        Vantle.Debug.EnableForThisRun();
        Preferences.Set("RemoteConfig.BackUp", """{"lives":7""");
        RFirebaseRemote.Service = new Refusing(status);
        List<bool> outcomes = [];
        RFirebaseRemote.Init(new Dictionary<string, object> { ["lives"] = 5 }, outcomes.Add);
        // Nothing has run the app since Init, so the refusal must be reported synchronously, and
        // only once. The default 5 then has to be readable as an int.
        Assert.Equal([false], outcomes);
        Assert.Equal((false, 5), (RFirebaseRemote.Fetched, RFirebaseRemote.GetGenericValue<int>("lives")));
        Assert.Contains(Logged(LogLevel.Info), text => text.Contains(line));
    }
}

/*
 * Covers the parts the rest of the SDK stands on: the service registry, the event bus, stored
 * preferences, the log, delayed actions and the spelling of names. The tests run on their own
 * HeadlessApp, not on an SdkSession. The constructor listens to the log and Dispose stops it, so
 * what a test logged can be compared line by line. Callbacks write into _heard, whose order is
 * usually the thing checked.
 */
using Pexa;

namespace PexaTests;

public sealed class CoreTests : IDisposable
{
    private record struct Ping(int Number) : IEvent;
    private sealed class Status : IRemoveAdsStatus { public bool IsRemoveAds => true; }

    private readonly HeadlessApp _app = new();
    private readonly List<string> _errors = [], _lines = [];
    private readonly List<string> _heard = [];

    /// <summary>
    /// Log.Written is static and outlives the test. Unless Dispose removes the handler, later tests
    /// would go on writing into this instance.
    /// </summary>
    public CoreTests() => Log.Written += Note;

    public void Dispose()
    {
        Log.Written -= Note;
        _app.Dispose();
    }

    private void Note(LogLevel level, string line)
    {
        _lines.Add(line);
        // Only the first line of an error is kept, so that any detail below the message does not
        // enter the comparisons.
        if (level == LogLevel.Error) _errors.Add(line.Split('\n')[0]);
    }

    [Fact]
    public void AServiceIsFoundByTheTypeItWasRegisteredAs()
    {
        ExpectError("IRemoveAdsStatus is null!");
        ExpectError("already registered");
        // Asking Exist is silent, whereas reading Global without a service logs an error and gives
        // null.
        Assert.False(IGlobalService<IRemoveAdsStatus>.Exist);
        Assert.Empty(_errors);
        Assert.Null(IGlobalService<IRemoveAdsStatus>.Global);
        var first = new Status();
        IGlobalService<IRemoveAdsStatus>.Register(first);
        // The second registration is refused with an error and the first service stays.
        IGlobalService<IRemoveAdsStatus>.Register(new Status());
        Assert.Same(first, IGlobalService<IRemoveAdsStatus>.Global);
        // The key is the type argument used in Register. The object's own class does not find it.
        Assert.False(IGlobalService<Status>.Exist);
        Assert.Equal(
            ["IRemoveAdsStatus is null!", "ServiceManager.Register: Service of type Pexa.IRemoveAdsStatus already registered"], _errors);
    }

    [Fact]
    public void EventsGoByPriorityAndPastFailures()
    {
        ExpectError("Ping: broken");
        // By priority the order is 5 first, 3 throws, 2 removes "leaving", 1 no record, 0 middle,
        // -3 last. "leaving" also has priority 0 but is gone before its turn, so a removal during
        // a raise takes effect at once.
        var last = Listener("last", -3);
        var leaving = Listener("leaving");
        Listener("middle");
        EventBus<Ping>.Register(new(_ => throw new InvalidOperationException("broken"), 3));
        EventBus<Ping>.Register(new(_ => EventBus<Ping>.Deregister(leaving), 2));
        new EventBinding<Ping>(() => _heard.Add("no record"), 1).Listen();
        Listener("first", 5);
        // Registering the same binding again must not make it heard twice.
        EventBus<Ping>.Register(last); // a second time

        EventBus<Ping>.Raise(new(1));

        Assert.Equal(["first 1", "no record", "middle 1", "last 1"], _heard);
        Assert.Equal(["Error in event handler for Ping: broken"], _errors);

        EventBinding<Ping> Listener(string name, int priority = 0)
        {
            var binding = new EventBinding<Ping>(e => _heard.Add($"{name} {e.Number}"), priority);
            EventBus<Ping>.Register(binding);
            return binding;
        }
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void AnEmptiedBusCallsEqualsInTheOrderOfTheirRegistration(bool clears)
    {
        // Four bindings come and go, by Clear or one by one, before 5 to 8 are added with equal
        // priority. Whatever the bus keeps from the first four must not disturb the order of the
        // later ones.
        var old = Enumerable.Range(0, 4).Select(Register).ToArray();
        if (clears) EventBus<Ping>.Clear();
        else Array.ForEach(old, EventBus<Ping>.Deregister);
        for (var i = 5; i < 9; i++) Register(i);
        EventBus<Ping>.Raise(new(1));
        Assert.Equal(["5", "6", "7", "8"], _heard);

        EventBinding<Ping> Register(int number)
        {
            var binding = new EventBinding<Ping>(() => _heard.Add($"{number}"));
            EventBus<Ping>.Register(binding);
            return binding;
        }
    }

    [Fact]
    public void APreferenceIsKeptAsJsonAndReadsAsItsDefaultWhenDamaged()
    {
        var count = new PexaPrefs<int>("count", 7);
        Assert.Equal(7, count.Value);
        // Reading the default does not store it.
        Assert.False(Preferences.Has("count"));
        count.Value = 12;
        Assert.Equal((12, "12"), (count.Value, Preferences.GetText("count")));
        // "many" is no JSON number, so reading falls back to 7 and does not throw.
        Preferences.Set("count", "many");
        Assert.Equal(7, count.Value);
    }

    [Fact]
    public void ChangingTheObjectThatWasReadChangesNeitherTheDefaultNorALaterWrite()
    {
        List<double> first = [double.MinValue];
        var list = new PexaPrefs<List<double>>("list", first);
        // Changes the caller's list after it was handed over as the default. The default must
        // still hold its one number, also after the damaged text and the Delete below.
        first.Add(1);
        list.Value.Add(2);
        Assert.Equal([double.MinValue], list.Value);
        Preferences.Set("list", "many");
        list.Value.Add(3);
        list.Delete();
        Assert.Equal([double.MinValue], list.Value);
        // The second round writes an equal list after the one read back was changed to [5, 6]. If
        // reader and store shared the object, or the write were skipped as unchanged, the check
        // would find the 6.
        for (var write = 0; write < 2; write++)
        {
            list.Value = [5];
            Assert.Equal([5], list.Value);
            list.Value.Add(6);
        }
    }

    /// <summary>
    /// Each louder level adds one line to those before it, so a count is enough to slice the
    /// expected list. With null no setting is registered, and the log stops after info.
    /// </summary>
    [Theory]
    [InlineData(null, 3)] // as shipped
    [InlineData(ELogLevel.Error, 1)]
    [InlineData(ELogLevel.Warning, 2)]
    [InlineData(ELogLevel.Silly, 4)]
    public void TheLogIsAsTalkativeAsItsSettingSays(ELogLevel? level, int lines)
    {
        ExpectError("error");
        // The setting is registered before the first line is written, so that the log can find it.
        if (level != null) Assets.Register(nameof(PexaSetting), () => new PexaSetting { logLevel = level.Value });
        Debugger.LogError("error");
        // An empty tag still gets its brackets, hence "[] warning".
        Debugger.LogWarning("warning", "");
        AdDebugger.Log("info");
        AdDebugger.LogSilly("silly");
        Assert.Equal(((string[])["error", "[] warning", "[Ads] info", "[Ads] silly"])[..lines], _lines);
    }

    [Fact]
    public void DelayedActionsWaitForPlayAndOutliveTheScene()
    {
        // At scale 0 a delay of one second does not run down, but a delay of zero still fires once
        // frames pass. It does not fire inside the call, as the empty list shows.
        Time.Scale = 0;
        PexaGo.Instance.InvokeDelay(() => _heard.Add("soon"), 0);
        PexaGo.Instance.InvokeDelay(() => _heard.Add("later"), 1);
        Assert.Empty(_heard);
        // The change of scene comes while both actions are pending and must not take them along.
        Scenes.Define("Next", 0, static _ => { });
        Scenes.LoadAsync("Next");
        _app.Run(2);
        Assert.Equal(["soon"], _heard);
        Time.Scale = 1;
        _app.Run(2);
        Assert.Equal(["soon", "later"], _heard);
    }

    /// <summary>
    /// A capital starts a new word except at the beginning, so neither form gets a leading
    /// underscore or space. Empty text stays empty.
    /// </summary>
    [Theory]
    [InlineData("", "", "")]
    [InlineData("MaxBidfloorSuper", "max_bidfloor_super", "Max Bidfloor Super")]
    [InlineData("adjustDebugger", "adjust_debugger", "Adjust Debugger")]
    public void NamesAreRespelled(string name, string snake, string words) =>
        Assert.Equal((snake, words), (name.PascalCaseToSnakeCase(), name.CamelCaseToWords()));
}

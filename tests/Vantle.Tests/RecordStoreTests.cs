/*
 * Checks a record store from start to exit: delayed and immediate saves, day counting, damaged
 * texts and imports. Restart drops the running app without a save and opens a new one on the same
 * folder, so a test sees only what had reached the disk. The clock goes on from the old app unless
 * a date is given. Purse always reads through the current _store, because each Restart replaces
 * both the store and its records.
 */
using Vantle;
using Vantle.Data.JObject;

namespace VantleTests;

public sealed class RecordStoreTests : IDisposable
{
    private sealed class PurseData : JObjectData { public int coins = 5; public string owner = ""; }
    private sealed class PurseModel : JObjectModel<PurseData>
    {
        [Inject] public ISessionModel session = null!;
        [Inject] public SessionData record = null!;
        public int Offline = -1;
        public override void OnPostLoad(int utcNowTimestamp, int offlineSeconds) => Offline = offlineSeconds;
        public override void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds) => Offline = offlineSeconds;
        /// <summary>
        /// Throws in each update, so every test that runs frames also shows that saving and day
        /// counting survive a failing model.
        /// </summary>
        public override void OnUpdate(float deltaTime) => throw new InvalidOperationException("others go on");
    }

    private sealed class Models : JObjectModelCollection
    {
        public readonly PurseModel purse = new();
        public override void Load()
        {
            base.Load();
            // The key given here is the one the tests read and damage in Preferences. Creating
            // Purse after base.Load also puts it behind SessionData in the list of saved keys.
            CreateModel(purse, "Purse");
        }
    }

    private sealed class Store : JObjectDBManagerV2<Models>;

    private readonly string _folder = Directory.CreateTempSubdirectory("records").FullName;
    private HeadlessApp _app = null!;
    private Store _store = null!;
    private PurseData Purse => _store.DataCollection.purse.data;

    public RecordStoreTests()
    {
        AllowErrors("others go on");
        // One step above Error keeps the repeated update errors off the console. The level is
        // static and outlives the test, so Dispose sets it back.
        Log.ConsoleLevel = LogLevel.Error + 1;
        // Starting at noon local time leaves twelve hours on either side before the date changes,
        // which the day tests rely on.
        Restart(new DateTime(2025, 3, 5, 12, 0, 0, DateTimeKind.Local).ToUniversalTime());
    }

    public void Dispose()
    {
        _app.Dispose();
        Log.ConsoleLevel = LogLevel.Info;
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>As if the process had been killed: only what was written comes back.</summary>
    private void Restart(DateTime? date = null)
    {
        // Read before the old app is disposed of, so the new one continues at its time.
        var now = date ?? Time.UtcNow;
        _app?.Dispose();
        _app = new(dataFolder: _folder, date: now);
        _store = Scenes.Kept.Add(new SceneObject("Data") { new Store() }).Get<Store>()!;
        _store.Init();
    }

    [Fact]
    public void AChangeIsWrittenThreeSecondsAfterTheLastOne()
    {
        // Requests at 0, 1 and 2 seconds raise coins to 6, 7 and 8. At 3 seconds nothing is
        // written, as each request restarts the wait; at 5.1 seconds, 3.1 after the last one, the
        // 8 is on disk.
        for (var i = 0; i < 3; i++)
        {
            Purse.coins++;
            Assert.False(_store.Save(now: false));
            _app.Run(1);
        }
        Assert.Equal("", Preferences.GetText("Purse"));
        _app.Run(2.1f);
        Restart();
        Assert.Equal(8, Purse.coins);
        Assert.Equal(["SessionData", "Purse"], JObjectDB.GetSavedCollectionKeys());
    }

    [Fact]
    public void ARecordOfAnotherClassDoesNotGetATakenKey()
    {
        // The key belongs to PurseData, so the call returns null and leaves the registered record
        // in place. The 77 below proves that this record is still the one that gets saved.
        Assert.Null(JObjectDB.CreateCollection<SessionData>("Purse"));
        Purse.coins = 77;
        JObjectDB.Save();
        Preferences.Save();
        Restart();
        Assert.Equal(77, Purse.coins);
    }

    [Fact]
    public void WhoeverLeavesFindsEverythingAgain()
    {
        // The lambdas read the _app field when they are called, so each exit acts on the app made
        // by the latest Restart.
        Action[] exits = [() => _app.SetPaused(true), () => _app.SetFocused(false), () => _app.Quit()];
        for (var i = 0; i < exits.Length; i++)
        {
            _store.Save(now: true); // a moment ago: no reason to lose what follows
            Purse.coins = 100 + i;
            exits[i]();
            Restart();
            Assert.Equal(100 + i, Purse.coins);
        }
    }

    [Fact]
    public void TimeBesideAnotherWindowIsNoAbsence()
    {
        _app.SetFocused(false);
        _app.Run(5);
        _app.SetFocused(true);
        Assert.Equal(0, _store.DataCollection.purse.Offline);
    }

    [Fact]
    public void AMachineThatSleptWithTheWindowOpenWasAway()
    {
        _store.Save(now: true);
        _app.Run(20); // play since the last save is no absence
        // Skip moves the clock without running frames, as sleep does, and the next Step finds the
        // jump. The 20 seconds of play are left out: 3600, not 3620.
        _app.Skip(3600);
        _app.Step();
        Assert.Equal(3600, _store.DataCollection.purse.Offline);
    }

    [Fact]
    public void WithoutAutoSaveOnlyRequestsAreWritten()
    {
        _store.m_enableAutoSave = false;
        Purse.coins = 6;
        _store.Save(now: false, saveDelayCustom: 1);
        // The one second of delay has to pass although game time stands still.
        Time.Scale = 0;
        _app.Run(1.1f);
        // No request follows this change, so losing focus, pausing and quitting must all leave the
        // 6 on disk.
        Purse.coins = 7;
        _app.SetFocused(false);
        _app.SetPaused(true);
        _app.Quit();
        Restart();
        Assert.Equal(6, Purse.coins);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void MidnightCountsOnceAlsoWhileTheGameStandsStill(bool savedFirst)
    {
        var session = _store.DataCollection.session;
        var heard = 0;
        EventDispatcher.AddListener<NewDayStartedEvent>(_ => heard++);
        Time.Scale = 0;
        // Two seconds before midnight; Run(1) leaves one, and Skip(3) lands two seconds past it.
        // The new day is then found either by the save or by the next frames, and it must be
        // announced once in both cases.
        _app.Skip(session.secondsTillNextDay - 2);
        _app.Run(1);
        Assert.Equal(0, heard);
        _app.Skip(3);
        if (savedFirst) _store.Save(now: true);
        else _app.Run(1.1f);
        Assert.Equal(
            new { Heard = 1, Days = 2, DaysStreak = 2, SessionsTotal = 1 },
            new { Heard = heard, session.Days, session.DaysStreak, session.SessionsTotal });
        // Counted afresh from the midnight just passed: a few seconds are gone from 86400.
        Assert.InRange(session.secondsTillNextDay, 86390, 86400);
        _store.Save(now: true);
        Restart();
        Assert.Equal(2, _store.DataCollection.session.Days);
    }

    [Fact]
    public void ASaveRightAfterAnotherFollowsSoon()
    {
        Assert.True(_store.Save(now: true));
        Purse.coins = 9;
        // False means put off, not dropped: the 9 is on disk within 0.3 seconds.
        Assert.False(_store.Save(now: true));
        _app.Run(.3f);
        Restart();
        Assert.Equal(9, Purse.coins);
    }

    [Fact]
    public void SaveNowIsNeverPutOffAndTellsWhetherItReachedTheDisk()
    {
        ExpectError("Nothing is saved for now");
        _store.Save(now: true);
        Purse.coins = 9;
        Assert.True(_store.SaveNow());
        Restart();
        Assert.Equal(9, Purse.coins);

        // Uses preferences.db as if it were a folder, so the store cannot be opened there and
        // SaveNow has to return false.
        Preferences.Open(Path.Combine(_folder, "preferences.db", "no folder"));
        Assert.False(_store.SaveNow());
    }

    [Fact]
    public void ADamagedTextIsKeptBesideTheNewRecord()
    {
        ExpectError("The saved Purse cannot be read");
        foreach (var text in (string[])["""{"coins":900,"owner":"An""", """{"coins":"""])
        {
            Preferences.Set("Purse", text);
            Preferences.Save();
            Restart();
            // Flushes the preferences without saving the record, so Purse still holds the damaged
            // text and the next start meets it again. Only a different damage may take the second
            // key, Purse.Damaged2.
            Preferences.Save();
            Restart(); // the same damage twice is kept once
            Assert.Equal(5, Purse.coins);
            _store.Save(now: true);
        }
        Restart();
        Assert.Equal(5, Purse.coins);
        Assert.Equal("""{"coins":900,"owner":"An""", Preferences.GetText("Purse.Damaged"));
        Assert.Equal("""{"coins":""", Preferences.GetText("Purse.Damaged2"));
    }

    [Fact]
    public void ARecordThatCannotBeReadComesBackAsItWasAtTheLastGoodStart()
    {
        ExpectError("The saved Purse cannot be read");
        _store.SaveNow();
        Restart();
        // Both values are saved in the run after a good start. The copy that comes back is the 8
        // from the first save; the later 9 does not replace it.
        foreach (var coins in (int[])[8, 9])
        {
            Purse.coins = coins;
            _store.SaveNow();
        }
        // The semicolon makes the text unreadable, although the coins can still be seen in it.
        Preferences.Set("Purse", """{"coins":9;"owner":"Ann"}""");
        Preferences.Save();
        for (var start = 0; start < 3; start++)
        {
            Restart();
            Assert.Equal(8, Purse.coins);
            _store.SaveNow();
        }
    }

    [Fact]
    public void DaysAndAbsencesAreCounted()
    {
        var days = 0;
        var model = _store.DataCollection.purse;
        Assert.Equal(
            new { Days = 1, SessionsDaily = 1, Offline = 0 },
            new { model.session.Days, model.session.SessionsDaily, model.Offline });
        Assert.Same(_store.DataCollection.session.data, model.record);
        _store.Save(now: true);

        // Noon plus 23 hours is 11 o'clock on the next date. That is a new day with a longer
        // streak, though less than 24 hours have passed.
        Restart(Time.UtcNow.AddHours(23));
        model = _store.DataCollection.purse;
        Assert.Equal(
            new { Days = 2, DaysStreak = 2, SessionsDaily = 1, SessionsTotal = 2 },
            new { model.session.Days, model.session.DaysStreak, model.session.SessionsDaily, model.session.SessionsTotal });
        Assert.Equal(23 * 3600, model.Offline);

        EventDispatcher.AddListener<NewDayStartedEvent>(_ => days++);
        _app.SetPaused(true);
        _app.Skip(3 * 86400);
        _app.SetPaused(false);
        // Three days away bring one event and one more day, while the gap sets the streak back to
        // 1.
        Assert.Equal(new { Days2 = 1, Days = 3, DaysStreak = 1 }, new { Days2 = days, model.session.Days, model.session.DaysStreak });
        Assert.Equal(3 * 86400, model.Offline);
    }

    /// <param name="days">The days that are counted in the end.</param>
    /// <param name="starts">The clock at each start, in hours after the first, which is at noon.</param>
    [Theory]
    [InlineData(2, "11.9 12.1 11.8 12.2 20")] // it is put right around midnight
    [InlineData(3, "4800 24 48")] // it was 200 days ahead once
    public void ADayCountsOnceAndOnlyForwards(int days, string starts)
    {
        var first = Time.UtcNow;
        foreach (var hours in starts.Split(' '))
        {
            // Saves the count so far, so the next start builds on it. From noon, 11.9 hours is
            // 23:54 and 12.1 is 00:06, so crossing midnight back and forth still gives 2 days.
            // After 4800 hours, the count must go on without waiting for the clock to catch up 200
            // days.
            _store.Save(now: true);
            Restart(first.AddHours(double.Parse(hours, System.Globalization.CultureInfo.InvariantCulture)));
            // An import at each start must not count the day again.
            _store.DataCollection.Import(GeneralJson.Read<Dictionary<string, object>>("""{"Purse":{"coins":77}}""")!);
            _app.Run(1.1f);
        }
        Assert.Equal(days, _store.DataCollection.session.Days);
    }

    /// <summary>The clock was fast and is put right, or the player flies back over the date line.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void ADayThatWasCountedTooEarlyIsAnnouncedWhenItBegins(bool flies)
    {
        using var asia = new LocalZone("Asia/Tokyo");
        Restart(new DateTime(2025, 3, 5, 23, 50, 0, DateTimeKind.Local).ToUniversalTime());
        var session = _store.DataCollection.session;
        // From 23:50, 900 seconds lead to 00:05 and day 2 is counted. Going back to 23:50, or to a
        // zone where it is still the 5th, makes that day lie ahead again. The listener is added
        // only afterwards, so it hears just the announcement at the real midnight, while Days
        // stays 2.
        _app.Skip(flies ? 900 : 0);
        if (!flies) _app.TurnClock(900);
        _app.Run(1.1f);
        using var america = new LocalZone(flies ? "America/Los_Angeles" : "Asia/Tokyo");
        if (!flies) _app.TurnClock(-900);
        _app.Run(61);

        var heard = 0;
        EventDispatcher.AddListener<NewDayStartedEvent>(_ => heard++);
        _app.Skip(session.secondsTillNextDay - 2);
        _app.Run(1);
        Assert.Equal((0, 2), (heard, session.Days));
        _app.Run(2);
        Assert.Equal((1, 2), (heard, session.Days));
    }

    [Fact]
    public void ADamagedRecordHidesNoOtherFromTools()
    {
        // With no loaded records left, the stored texts are all there is to go by.
        JObjectDB.collections.Clear();
        Preferences.Set("SessionData", "{}");
        Preferences.Set("Purse", "{\"coins\":");
        Assert.Equal(["SessionData"], JObjectDB.GetAllDataObjects().Keys);
        Assert.Contains("Purse", Logged(LogLevel.Warning)[^1]);
    }

    [Fact]
    public void RecordsFromElsewhereReplaceOnlyTheirOwn()
    {
        var elsewhere =
            GeneralJson.Read<Dictionary<string, object>>("""{"Purse":{"coins":77},"SessionData":{"sessions":[5,2]},"EnabledLog":1}""")!;
        _store.DataCollection.Import(elsewhere);
        Assert.Equal(77, Purse.coins);
        // The session record is replaced as well, but the import starts a session of its own, so
        // the 5 and 2 do not remain.
        Assert.Equal([1, 1, 1, 1], _store.DataCollection.session.data.sessions);
        Assert.False(Preferences.Has("EnabledLog"));
        Assert.Same(Purse, _store.DataCollection.GetData()["Purse"]);
    }

    /// <summary>The framework's own log is off for players, so their log file would not tell what was lost.</summary>
    [Fact]
    public void APlayersLogNamesARecordFromElsewhereThatCannotBeRead()
    {
        ExpectError("The imported Purse cannot be read");
        // The word many is no number, so Purse is refused as a whole and keeps its 5 coins.
        _store.DataCollection.Import(GeneralJson.Read<Dictionary<string, object>>("""{"Purse":{"coins":"many"},"SessionData":{}}""")!);
        Assert.Equal(5, Purse.coins);
    }
}

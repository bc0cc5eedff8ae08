/*
 * Checks saved key-value data from change to storage and back: saving, staging, export, import,
 * refusal of bad input, and timed tasks that outlive a session. The constructor registers two
 * integers and an inventory in group 7, ties the group to the "player" collection and then
 * initialises the manager. Tests that add more data afterwards call Load on the manager before
 * using it. Stored keys have the form group.id, so _stars is found under 7.1.
 */
using Vantle.Data.JObject;
using Vantle.Data.KeyValue;

namespace VantleTests;

public sealed class KeyValueTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly DataGroup _group = new(7);
    private readonly KeyValueDBManager _manager;
    private readonly IntegerData _coins, _stars;
    private readonly InventoryRPGData _bag;

    public KeyValueTests()
    {
        _coins = _group.AddData(new IntegerData(0));
        _stars = _group.AddData(new IntegerData(1));
        _bag = _group.AddData(new InventoryRPGData(2));
        _manager = Scenes.Active.Add(new SceneObject()).Add<KeyValueDBManager>();
        // The group and its collection have to be registered before Init.
        _manager.AddMainDataGroup(_group, KeyValueDB.CreateCollection("player")!);
        _manager.Init();
    }

    public void Dispose() => _app.Dispose();

    [Fact]
    public void AValueFindsItsPairAfterAnotherWasCleanedAway()
    {
        _coins.Value = _stars.Value = 1;
        _manager.Save(true);
        // Cleaning drops the pair of the reset value, so the pair 7.1 moves from second to first
        // place. A position remembered from before would now be wrong.
        _coins.Reset();
        _group.CleanData();
        _stars.Value = 2;
        _manager.Save(false);
        // Save(false) need not write at once; six seconds give a delayed save time to happen.
        _app.Run(6);
        Assert.Equal("""[{"k":"7.1","v":"2"},{"k":"7.0","v":"0"}]""", _group.GetSavedData());
    }

    [Fact]
    public void AnExportComesBackAndAForeignKeyIsRefusedWhole()
    {
        _bag.Insert(new InvRPGItemData(), new InvRPGItemData());
        _bag.Delete(1);
        _manager.Save(true);
        var export = KeyValueDB.GetAllData();
        KeyValueDB.DeleteAll();
        // Cutting the last bracket lets a foreign entry be appended to a valid export. The valid
        // entries in front of it must not be stored either, which the next assertion shows.
        Assert.Throws<FormatException>(() => _manager.Import(export[..^1] + """,{"k":"Token","v":"[]"}]"""));
        Assert.Equal("[]", _group.GetSavedData());
        _manager.Import(export);
        _bag.Insert(new InvRPGItemData());
        // Item 1 was deleted before the export, so item 2 remained. The new item gets the freed id
        // 1 and stands behind it.
        Assert.Equal([2, 1], _bag.GetItemsByRarity(0));
    }

    [Theory]
    [InlineData("")]
    [InlineData("a:b")]
    public void AnIdThatTheListOfIdsCannotHoldIsRefusedUnlessItHasStoredValues(string id)
    {
        Assert.Throws<ArgumentException>(() => KeyValueDB.CreateCollection(id));
        // Values already stored under such an id lift the refusal, so the data stays reachable.
        // Get(0) takes a position, since the key of this pair is 1.
        Preferences.Set(id, """[{"k":"1","v":"5"}]""");
        Assert.Equal("5", KeyValueDB.CreateCollection(id)!.Get(0));
        KeyValueDB.SaveCollectionKey(id); // as each later start does
        // Writing the odd id into the list must not make the other collections unreadable.
        Assert.Contains("player", KeyValueDB.GetAllDataKeyValues().Keys);
    }

    [Fact]
    public void ACopiedDateStaysEmpty()
    {
        var date = new DateTimeData(0);
        var copy = new DateTimeData(1, date.Get());
        Assert.True(copy.IsNullOrEmpty());
        copy.Set(90);
        // The copy holds a real value first, so this shows that Set accepts what an unset date
        // hands out and becomes empty again. Line by line, the constructor's default was tested
        // the same way above.
        copy.Set(date.Get());
        Assert.True(copy.IsNullOrEmpty());
    }

    [Fact]
    public void AnObjectThatIsChangedAfterAnImportIsSaved()
    {
        var title = _group.AddData(new ObjectData<Title>(3));
        // The value was added after the constructor had run Init, so it has to be loaded
        // separately.
        _manager.Load();
        title.Value = new() { text = "old" };
        _manager.Save(true);
        _manager.Import(KeyValueDB.GetAllData().Replace("old", "imported"));
        // This equals the text saved before the import. If changes were still judged against that
        // older save, the edit would pass for unchanged and "imported" would stay stored.
        title.Value!.text = "old";
        _manager.Save(true);
        title.Reload();
        Assert.Equal("old", title.Value!.text);
    }

    [Fact]
    public void AChangeInsideADefaultObjectIsSaved()
    {
        var title = _group.AddData(new ObjectData<Title>(3, new() { text = "default" }));
        _manager.Load();
        title.Value = null;
        // After null, Value hands out the default's content. The edit must be saved, yet leave the
        // default itself alone, which the Reset below proves.
        title.Value!.text = "mine";
        _manager.Save(true);
        title.Reload();
        Assert.Equal("mine", title.Value!.text);
        title.Reset();
        Assert.Equal("default", title.Value!.text);
    }

    [Serializable]
    private sealed class Title : IComparable<Title>
    {
        public string text = "";
        /// <summary>
        /// CompareOrdinal accepts null and sorts it first, so comparing with a missing title gives
        /// a positive number and does not throw.
        /// </summary>
        public int CompareTo(Title? other) => string.CompareOrdinal(text, other?.text);
    }

    [Fact]
    public void OneObjectIsOneItem()
    {
        var item = new InvRPGItemData();
        // The same object twice is refused as a whole: nothing is added and its id stays 0, so it
        // can still be inserted later.
        Assert.False(_bag.Insert(item, item));
        Assert.Equal((0, 0), (_bag.Count, item.id));
        Assert.True(_bag.Insert(item, new InvRPGItemData()));
    }

    [Fact]
    public void ARecordBackupComesBackAndADamagedOneChangesNothing()
    {
        var session = JObjectDB.CreateCollection("Session", new SessionData { days = 4 })!;
        var backup = JObjectDB.ToJson();
        JObjectDB.Reset("Session");
        // The foreign name makes the whole import fail, although the Session record in front of it
        // is valid; days therefore stays 0 until the intact backup is imported.
        Assert.Throws<FormatException>(() => JObjectDB.Import(backup[..^1] + ""","Token":"{}"}"""));
        Assert.Throws<FormatException>(() => JObjectDB.Import("""{"Session":"{broken"}"""));
        Assert.Equal(0, session.days);
        JObjectDB.Import(backup);
        // The object created at the start shows the imported value, so references held to a record
        // stay good.
        Assert.Equal(4, session.days);
    }

    /// <summary>Leaves are staged one in each frame, and none of them may miss a save that comes before they are through.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatIsStagedInTheBackgroundIsInTheNextSave(bool quits)
    {
        _coins.Value = _stars.Value = 5;
        if (quits) _group.SaveAsync(null);
        else _group.StageAsync(null);
        // With quits, one frame passes, too few to stage both leaves, and Save must collect the
        // rest. Otherwise a second is enough to stage both, and Save must still write them.
        if (!quits) _app.Run(1);
        else _app.Step();
        _manager.Save(true);
        Assert.Equal("""[{"k":"7.0","v":"5"},{"k":"7.1","v":"5"}]""", _group.GetSavedData());
    }

    /// <summary>
    /// In both rows the player part is valid and comes first, so applying it before checking the
    /// vault would wipe the coins. The first vault text is broken JSON; the second is sound JSON
    /// whose value was not encrypted.
    /// </summary>
    [Theory]
    [InlineData("""[{"k":"player","v":"[]"},{"k":"vault","v":"[{"}]""")]
    [InlineData("""[{"k":"player","v":"[]"},{"k":"vault","v":"[{\"k\":\"1.0\",\"v\":\"not scrambled!\"}]"}]""")]
    public void ADamagedBackupIsRefusedAndChangesNothing(string backup)
    {
        KeyValueDB.CreateCollection("vault", new Vantle.Encryption([1, 2, 3]));
        _coins.Value = 5;
        _manager.Save(true);
        var before = KeyValueDB.GetAllData();
        Assert.Throws<FormatException>(() => _manager.Import(backup));
        Assert.Equal(before, KeyValueDB.GetAllData());
    }

    [Fact]
    public void ATimedTaskResumesWithWhatWasLeftAndFinishesOnce()
    {
        var before = _group.AddData(new TimedTaskData(3));
        _manager.Load();
        before.Start(10);
        _app.Run(4);
        _manager.Save(true);
        // Stopping after the save leaves the running state in storage and silences this instance,
        // so only the resumed one can finish.
        before.Stop();
        var finished = 0;
        var resumed = new TimedTaskData(3);
        resumed.SetOnFinished(_ => finished++);
        resumed.Load(_group.Key, "player");
        resumed.PostLoad();
        // Four of ten seconds were used before the save, so about six must be left.
        Assert.InRange(resumed.RemainSeconds, 5, 6.1f);
        _app.Run(8);
        Assert.Equal((1, false), (finished, resumed.IsRunning));
    }

    [Fact]
    public void ATimedTaskIgnoresWhatIsNoTime()
    {
        var task = _group.AddData(new TimedTaskData(3));
        _manager.Load();
        var finished = 0;
        task.SetOnFinished(_ => finished++);
        task.Start(1);
        // Comparisons with NaN are false, so a task that took it over would never reach its end.
        // The one-second task must go on as if neither call had been made.
        task.Start(float.NaN);
        task.AddSeconds(float.NaN);
        _app.Run(2);
        Assert.Equal(1, finished);
    }

    /// <summary>The window is closed from the task bar while it is minimised, or the machine sleeps with the window open.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATimedTaskCountsTheTimeInWhichNobodyLooks(bool minimised)
    {
        var task = _group.AddData(new TimedTaskData(3));
        _manager.Load();
        var overrun = 0f;
        task.SetOnFinished(seconds => overrun = seconds);
        task.Start(100);
        if (minimised) _app.SetPaused(true);
        _app.Skip(60);
        _manager.Save(true);
        // No frame has run since the skip, so the remaining time must come from a clock and not
        // from summed frame times: 100 - 60 = 40.
        Assert.InRange(task.RemainSeconds, 39, 40);
        var resumed = new TimedTaskData(3);
        resumed.Load(_group.Key, "player");
        resumed.PostLoad();
        Assert.InRange(resumed.RemainSeconds, 38, 41);

        _app.Skip(50);
        _manager.Save(true); // the task is over, and has not said so yet
        resumed = new TimedTaskData(3);
        var overrunAtStart = 0f;
        resumed.SetOnFinished(seconds => overrunAtStart = seconds);
        resumed.Load(_group.Key, "player");
        resumed.PostLoad();
        // The 100 seconds are exceeded by 10. A task found finished while loading reports this as
        // about -10, whereas the live one below reports about +10.
        Assert.InRange(overrunAtStart, -11, -9);

        if (minimised) _app.SetPaused(false);
        // The live task reports its end only when a frame runs.
        _app.Step();
        Assert.InRange(overrun, 9, 11);
    }
}

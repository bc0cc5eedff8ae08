/*
 * Checks how values held in memory reach the Preferences store. A change waits until the static
 * RPlayerPrefContainer.SaveChanges writes it, and a later value of the same key starts from what
 * the earlier one left, saved or not. Null and emptied collections end with no key at all. Each
 * test starts on its own HeadlessApp, since xUnit builds the class anew for each test and disposes
 * of it afterwards.
 */
using Vantle;

namespace VantleTests;

public sealed class RPlayerPrefTests : IDisposable
{
    private sealed class Row { public string name = ""; public int score; }

    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    [Fact]
    public void ValuesReachTheStoreAtTheNextSaveOnly()
    {
        var flag = new RPlayerPrefBool("flag", true);
        var number = new RPlayerPrefInt("number", 3);
        var list = new RPlayerPrefList<Row>("list");
        var table = new RPlayerPrefDict<string, string>("table");
        flag.Value = false;
        // Sets the 3 it already has, so no change is noted and the save below creates no key for
        // it.
        number.Value = 3;
        list.Add(new Row { name = "Ann", score = 7 });
        table.Add("a", "b");
        Assert.False(Preferences.Has("flag"));
        RPlayerPrefContainer.SaveChanges();
        Assert.Equal((0, false), (Preferences.GetInt("flag"), Preferences.Has("number")));
        Assert.Equal(("""[{"name":"Ann","score":7}]""", """{"a":"b"}"""), (Preferences.GetText("list"), Preferences.GetText("table")));
        Assert.Equal(7, new RPlayerPrefList<Row>("list").Values[0].score);
        Assert.Equal("b", new RPlayerPrefDict<string, string>("table")["a"]);
    }

    [Theory]
    [InlineData(null, true)]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void OnlyAStoredOneOrTheDefaultSwitchesOn(int? stored, bool isOn)
    {
        // The pattern fails on null, so that case leaves the key absent and the default true
        // applies. A stored 2 is not replaced by the default: it reads as off.
        if (stored is { } number) Preferences.Set("flag", number);
        Assert.Equal(isOn, new RPlayerPrefBool("flag", true).Value);
    }

    [Fact]
    public void ASecondValueOfAKeySeesWhatTheFirstHadNotSaved()
    {
        // No save comes between these two values, so the 5 can only come from memory.
        new RPlayerPrefInt("number").Value = 5;
        Assert.Equal(5, new RPlayerPrefInt("number").Value);
    }

    [Fact]
    public void AnUnreadableListOrTableStaysUntilItIsChanged()
    {
        Preferences.Set("list", "[1,2");
        Preferences.Set("table", """{"a":1""");
        var table = new RPlayerPrefDict<string, int>("table");
        var list = new RPlayerPrefList<int>("list", [9]);
        Assert.Equal([9], list.Values);
        RPlayerPrefContainer.SaveChanges();
        Assert.Equal(("[1,2", """{"a":1"""), (Preferences.GetText("list"), Preferences.GetText("table")));
        // Both texts survived the last save because nothing had changed. Clear counts as a change,
        // and an empty collection is saved by deleting its key.
        list.Clear();
        table.Clear();
        RPlayerPrefContainer.SaveChanges();
        Assert.False(Preferences.Has("list") || Preferences.Has("table"));
    }

    /// <summary>
    /// The initializer already fills rows. A reader that appended to this list instead of replacing
    /// it would bring Ann back twice, which the repeated rounds would show.
    /// </summary>
    private sealed class Team { public List<Row> rows = [new() { name = "Ann" }]; }

    [Fact]
    public void AStoredObjectComesBackAsItWas()
    {
        for (var start = 0; start < 3; start++)
        {
            var team = new RPlayerPrefObject<Team>("team", false, new());
            var teams = new RPlayerPrefDict<string, Team>("teams");
            if (start == 0) teams.Add("a", new());
            Assert.Equal(["Ann", "Ann"], team.value.rows.Concat(teams["a"].rows).Select(static row => row.name));
            RPlayerPrefContainer.SaveChanges();
        }
    }

    /// <summary>One value that holds none must not keep the others from being saved.</summary>
    [Fact]
    public void NullDeletesTheKey()
    {
        Preferences.Set("text", "old");
        Preferences.Set("list", "[1]");
        Preferences.Set("table", """{"a":1}""");
        new RPlayerPrefString("text").Value = null!;
        new RPlayerPrefList<int>("list").Values = null!;
        new RPlayerPrefDict<string, int>("table").Values = null!;
        new RPlayerPrefObject<Team?>("team", false, null);
        new RPlayerPrefSerializableObject<Team>("record", false, null!);
        // Set after all the nulls, so its 5 is stored only if none of them broke off the save.
        new RPlayerPrefInt("last").Value = 5;
        RPlayerPrefContainer.SaveChanges();
        Assert.DoesNotContain(true, ((string[])["text", "list", "table", "team", "record"]).Select(Preferences.Has));
        Assert.Equal(5, Preferences.GetInt("last"));
        Assert.Empty(new RPlayerPrefList<int>("list").Values);
    }

    /// <summary>
    /// Inner leads back to the same object, so a writer that follows it finds no end.
    /// </summary>
    private sealed class Loop { public Loop Inner => this; }

    [Fact]
    public void AValueThatCannotBeWrittenStopsNeitherASaveNorItsSuccessor()
    {
        ExpectError("table");
        new RPlayerPrefDict<string, Loop>("table").Add("a", new());
        new RPlayerPrefInt("last").Value = 5;
        RPlayerPrefContainer.SaveChanges();
        Assert.Equal(5, Preferences.GetInt("last"));
        Assert.Empty(new RPlayerPrefDict<string, Loop>("table").Values);
    }

    [Fact]
    public void AListOrTableThatIsEmptiedDirectlyIsDeletedAtTheNextSave()
    {
        Preferences.Set("table", """{"a":1}""");
        var table = new RPlayerPrefDict<string, int>("table");
        var list = new RPlayerPrefList<int>("list");
        list.Add(1);
        RPlayerPrefContainer.SaveChanges();
        // Emptied past the wrapper's own Clear, so the save itself has to notice that the contents
        // differ from the stored [1].
        list.Values.Clear();
        table.Values.Clear();
        RPlayerPrefContainer.SaveChanges();
        Assert.Equal((false, false), (Preferences.Has("list"), Preferences.Has("table")));
    }
}

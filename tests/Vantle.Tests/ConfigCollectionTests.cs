/*
 * Checks how a ConfigCollection reads a sheet of JSON rows into an array. Each test has its own
 * temporary asset folder, into which WriteSheet puts Prices.json under the collection's name, and
 * then calls LoadData.
 */
using Vantle.Data;

namespace VantleTests;

public sealed class ConfigCollectionTests : IDisposable
{
    /// <summary>
    /// The 10 shows up when a row leaves out its coins.
    /// </summary>
    private sealed class Price { public string name = ""; public int coins = 10; }

    private sealed class Tables(bool loads = true) : ConfigCollection("tables", loads)
    {
        public Price[]? Prices;
        public override void LoadData() => Prices = LoadToArray<Price>("Prices");
    }

    private readonly HeadlessApp _app = new();
    /// <summary>
    /// Field initialisers run before the constructor's body, so this keeps the folder that Dispose
    /// puts back.
    /// </summary>
    private readonly string _shipped = Assets.Folder;
    private readonly string _folder = Directory.CreateTempSubdirectory("sheets").FullName;

    public ConfigCollectionTests() => Assets.Folder = _folder;

    public void Dispose()
    {
        Assets.Folder = _shipped;
        _app.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private void WriteSheet(string text) => Files.Replace(Path.Combine(_folder, "tables", "Prices.json"), text);

    [Fact]
    public void EveryLoadReadsTheSheetFromTheCollectionsOwnFolder()
    {
        var tables = new Tables();
        WriteSheet("""[{"name":"tray","coins":3},{"name":"wand"}]""");
        tables.LoadData();
        Assert.Equal([("tray", 3), ("wand", 10)], tables.Prices!.Select(static row => (row.name, row.coins)));
        // Loading the rewritten sheet must give no rows, which shows that the earlier result is
        // not reused.
        WriteSheet("[]");
        tables.LoadData();
        Assert.Empty(tables.Prices!);
    }

    /// <summary>
    /// The rows are a missing file, broken JSON, and a valid sheet in a collection that is told not
    /// to load.
    /// </summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("[{", true)]
    [InlineData("[]", false)]
    public void AMissingDamagedOrSwitchedOffSheetGivesNoTableAndNamesItsRowType(string? text, bool loads)
    {
        ExpectError("Prices with rows of Price");
        if (text != null) WriteSheet(text);
        var tables = new Tables(loads);
        tables.LoadData();
        Assert.Null(tables.Prices);
    }
}

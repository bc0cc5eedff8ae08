/*
 * Checks how level records are measured, read, written and chosen: LevelInfo and its cells,
 * SOLevel files, the order that LevelManager loads, the loop after the last level and the color
 * budget. Each test gets its own HeadlessApp from the field below, and Dispose ends it. Tests
 * reach shared state through DataManager.Instance and set it before they read the result. Those
 * that export files read them back under Files.InData and delete them afterwards.
 */
using LiveOps.Data;
using Runtime;
using Runtime._Asssets.Scripts.Config.Dificulty;
using Runtime.Config;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;
using Runtime.Manager;

namespace GameTests;

public sealed class LevelRecordTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    private static CellInfo Cell(int x, int y, CellType type = CellType.Normal, CellMoveType move = CellMoveType.None) =>
        new() { posX = x, posY = y, cellType = type, moveType = move };

    [Fact]
    public void OnlyStandingCellsGiveTheBoardItsSize()
    {
        var level = new LevelInfo();
        Assert.Equal(Vector2.Zero, level.Size);
        level.cells = [Cell(4, 3)];
        // A single cell gives one by one wherever it stands, so the size is the span between the
        // outermost cells plus one.
        Assert.Equal(Vector2.One, level.Size);
        // The width comes from x -2 to 3, which is 3 + 2 + 1 = 6. The MoveHorizontal cell at x 10
        // does not widen the board.
        level.cells = [Cell(-2, 0), Cell(3, -6), Cell(10, 0, CellType.MoveHorizontal), Cell(0, 7), Cell(0, 5, move: CellMoveType.Falling)];
        Assert.Equal(new Vector2(6, 7), level.Size);
    }

    [Fact]
    public void ARecordSurvivesItsFileAndOldFilesKeepTheirMeaning()
    {
        var level = new LevelInfo
        {
            numberCellLock = 2,
            hasIcedItems = true,
            hollberdJamLevelInfo = new() { cacheLayoutMode = CacheLayoutMode.RectConveyorBelt },
        };
        level.cells.Add(Cell(1, 2, CellType.Single, CellMoveType.Up));
        level.cells[0].itemsLayer = [new() { items = [3, 0, -1] }, new() { items = [5] }];
        var json = FieldJson.Write(level);
        // The text pins the order of the fields and that defaults are written too, such as
        // maxUniqueColors 15. Enums are stored as numbers, so RectConveyorBelt appears as 1 and
        // renumbering the enum would change what old files mean.
        Assert.StartsWith(
            """{"numberCellLock":2,"maxUniqueColors":15,"hasOrderedDirariShelves":false,"hasIcedItems":true,"hasFoilItems":false"""
            + ""","hollberdJamLevelInfo":{"isHollberdJamLevel":false,"cacheLayoutMode":1},"cells":[{"posX":1,""", json);
        // Compares text with text, so a field lost in reading or writing shows up without an
        // equality on LevelInfo.
        Assert.Equal(json, FieldJson.Write(FieldJson.Read<LevelInfo>(json)));
        // A field that the file lacks keeps its initial value instead of becoming zero.
        Assert.Equal(15, FieldJson.Read<LevelInfo>("{}").maxUniqueColors);
        // The three cells have no itemsLayer, one empty layer, and an explicit null. Missing and
        // null both end as an empty list, so readers need not expect null.
        var bare = FieldJson.Read<LevelInfo>("""{"cells":[{"posX":1},{"itemsLayer":[{}]},{"itemsLayer":null}]}""").cells;
        Assert.Equal([0, 1, 0], bare.Select(static cell => cell.itemsLayer!.Count));
        Assert.Empty(bare[1].itemsLayer![0].items!);
        // Of the ids 3, 0, -1 and 5 only those above zero are items, which leaves two.
        Assert.Equal(2, new SOLevel("x", level).GetTotalItemCount());
    }

    /// <summary>
    /// The level may be the root object or lie under "m_level" or "level". Where customTotalItem is
    /// missing, the amount is 30.
    /// </summary>
    [Theory]
    [InlineData("""{"numberCellLock":2}""", 30)]
    [InlineData("""{"m_level":{"numberCellLock":2},"customTotalItem":45}""", 45)]
    [InlineData("""{"level":{"numberCellLock":2}}""", 30)]
    public void ALevelIsReadInEveryFormAndExportedAlone(string json, int wantedItems)
    {
        var asset = SOLevel.FromJson("Try", json);
        Assert.Equal((2, wantedItems), (asset.level.numberCellLock, asset.customTotalItem));
        asset.ExportToJson();
        // The exported file holds the bare level, so an amount such as 45 is not part of it.
        Assert.Equal(FieldJson.Write(asset.level), File.ReadAllText(Files.InData("Level/Try.json")));
        Directory.Delete(Files.InData("Level"), recursive: true);
        // The name becomes part of the file's path, so one that leads out of the folder must throw
        // and not be written.
        Assert.Throws<ArgumentException>(new SOLevel("../Try", asset.level).ExportToJson);
    }

    [Fact]
    public void TheTableOfAmountsKeepsTheFirstOfALevel()
    {
        var table = new LevelItemAmountAsset("Amounts");
        table.AddData(12, 30);
        // A second amount for level 12 is dropped without an error, and 30 stays.
        table.AddData(12, 45);
        table.ExportToJson();
        Assert.Equal("""{"items":[{"level":12,"amount":30}]}""", File.ReadAllText(Files.InData("Amounts.json")));
        File.Delete(Files.InData("Amounts.json"));
    }

    [Fact]
    public void ACellIsValidWhenAllItsItemsHavePictures()
    {
        new Stages.LevelPlayer(_app).Open(2);
        // No layers at all, an empty layer and an id of 0 are fine, since none of them needs a
        // picture. Id 999 has none, and that one item makes its whole cell invalid.
        CellInfo[] cells = [new(), new() { itemsLayer = [new(), new() { items = [1, 0] }] },
            new() { itemsLayer = [new() { items = [1, 999] }] }];
        Assert.Equal([true, true, false], cells.Select(CellUtils.IsCellDataValid));
    }

    [Fact]
    public void TheManagerLoadsTheOrderThatRemoteValuesName()
    {
        var manager = Scenes.Active.Add(new("Levels") { new LevelManager() }).Get<LevelManager>()!;
        // The first load must be over before the order is kept for comparison.
        _app.Await(manager.InitializeAsync());
        var shipped = manager.LevelOrderConfig;
        Assert.NotNull(shipped);
        // A name that cannot be read as an order logs an error and leaves the loaded order in
        // place, so the manager is never without one here.
        manager.RemoteConfigCollection.level_order_config.value = "../Lv1";
        ExpectError("no readable level order called ../Lv1");
        _app.Await(manager.LoadLevelOrderConfigAsync());
        Assert.Equal(shipped.itemsB, manager.LevelOrderConfig!.itemsB);
        Assert.Equal("Lv2", FieldJson.Read<LevelOrderDefinition>("""{"items":["Lv2"]}""").Levels[0]!.Name);
    }

    /// <summary>After the last level the later part of the order starts over.</summary>
    [Theory]
    [InlineData(170, 170, 170), InlineData(170, 171, 50), InlineData(170, 291, 170), InlineData(170, 292, 50)]
    [InlineData(3, 3, 3), InlineData(3, 9, 3), InlineData(60, 61, 50), InlineData(60, 71, 60), InlineData(60, 72, 50)]
    public void TheOrderLoops(int names, int playerLevel, int dataLevel)
    {
        // The loop runs from level 50 to the last. With 170 levels it is 121 long, so 171 gives
        // 50, 291 gives 170 and 292 gives 50 again. With 60 levels it is 11 long, so 61 and 72
        // both give 50. An order of three never reaches 50, and there level 9 gives 3.
        var remote = DataManager.Instance.RemoteConfig;
        // A count equal to the fallback list uses the default config. Other counts get a made
        // order of Lv1 up to that number.
        remote.leveling_config = names == LevelingConfig.FallbackLevelIDs.Count
            ? new()
            : FieldJson.Read<LevelingConfig>(
                $$"""{"levels":[{{string.Join(',', Enumerable.Range(1, names).Select(n => $"\"Lv{n}\""))}}]}""");
        DataManager.Instance.PlayerData.level = playerLevel;
        Assert.Equal(dataLevel, DataManager.Instance.DataCurrentLevel);
    }

    [Fact]
    public void UnknownLevelsAreReplaced()
    {
        ExpectError("Index 7 is out of range");
        // A level's name is not its place in the order: the third level is Lv14.
        Assert.Equal(["Lv1", "Lv2", "Lv14"], LevelingConfig.FallbackLevelIDs.Take(3));
        Assert.Distinct(LevelingConfig.FallbackLevelIDs);
        // A name without a level, a name with a path in it and an index past the end each yield a
        // backup level, so GetLevel gives something playable in all three cases. Only the index is
        // expected to log an error.
        var order = FieldJson.Read<LevelingConfig>("""{"levels":["Lv1","NoSuchLevel","../levels/Lv1"]}""");
        Assert.Equal("Lv1", order.GetLevel(0)!.Name);
        Assert.StartsWith("Backup", order.GetLevel(1)!.Name);
        Assert.StartsWith("Backup", order.GetLevel(2)!.Name);
        Assert.StartsWith("Backup", order.GetLevel(7)!.Name);
    }

    [Fact]
    public void ColorsStayWithinTheirBudget()
    {
        var folded = new ColorBudget(3, useNewMatch3logic: false);
        // The first three colors fill the budget. After that a new color is replaced by the kept
        // ones in turn, so 6 becomes 9 and 5 becomes 8, while the known 9 stays itself.
        Assert.Equal([9, 8, 7, 9, 8, 9], new[] { 9, 8, 7, 6, 5, 9 }.Select(folded.Choose));
        Assert.Equal([9, 8, 7], folded.IDs);

        // One full box of 1, four of 2, five of 3: a stranger makes the four towards six.
        var counted = new ColorBudget(3, useNewMatch3logic: true);
        foreach (var id in new[] { 2, 2, 2, 2, 3, 3, 3, 3, 3, 1, 1, 1 }) Assert.Equal(id, counted.Choose(id));
        Assert.Equal(2, counted.Choose(77));
        // The ids stand in the order in which they first came, and the stranger 77 is not added.
        Assert.Equal([2, 3, 1], counted.IDs);
    }
}

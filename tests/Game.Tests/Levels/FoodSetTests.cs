/*
 * Checks which picture belongs to each food id, from the sets and the special levels through the
 * theme to a folder of replacement pictures. Open starts a level and also demands that no two
 * foods share a picture, so the tests that use it check this too. Theme and replacement settings
 * must be in place before the level opens or the game restarts, because that is when they show.
 */
using Runtime;
using Runtime.Gameplay.Manager;
using Stages;

namespace GameTests;

/// <summary>Which pictures a level shows, and in which stall.</summary>
public sealed class FoodSetTests : PlayerSession
{
    /// <summary>
    /// Evaluated anew at each use, so it reflects the level that is open at that moment.
    /// </summary>
    private static IEnumerable<string> Shown =>
        GameDirector.Instance.EntitiesManager.CurrentSpriteConfigDictionary.Values.Select(static s => s.Name);

    private void Open(int level)
    {
        new LevelPlayer(App).Open(level);
        Assert.Distinct(Shown);
    }

    [Theory]
    [InlineData(5, "brown")]
    [InlineData(7, "green")]
    [InlineData(6, "food")]
    public void SpecialLevelsHaveOneColourEach(int level, string family)
    {
        App.Step();
        // Level 6 is not in the list, so it shows ordinary food although the feature is on.
        Data.RemoteConfig.special_level_config.value = new() { enabled = true, levels = [5, 7] };
        Open(level);
        Assert.All(Shown, name => Assert.Contains(family, name));
    }

    [Theory]
    [InlineData("ItemsCollection")]
    [InlineData("ItemsCollection_New")]
    [InlineData("ItemsCollection_Xmas")]
    [InlineData("ItemCollectionKorea")]
    public void EverySetHasAPictureOfItsOwnForEachFood(string name)
    {
        var set = ItemsCollection.Load(name)!;
        Assert.Equal(Enumerable.Range(1, 24), set.Rows.Select(static i => i.id));
        Assert.Distinct(set.Rows.Select(static i => i.sprite));
        Assert.All(set.Rows, static i => Assert.True(Art.Has(i.sprite), i.sprite));
    }

    [Fact]
    public void AnIdHasItsLastPictureAndAPictureItsFirstId()
    {
        const string corn = "food-02-corn", octopus = "food-03-octopus";
        var set = new ItemsCollection { items = [new() { id = 1, sprite = corn }, new() { id = 2, sprite = corn }] };
        // Both ids share the corn picture and the first one, 1, is returned. A picture outside the
        // set and null both give -1.
        Assert.Equal([1, -1, -1], new[] { Art.Get(corn), Art.Get(octopus), null }.Select(set.GetId));

        set.items.Add(new() { id = 1, sprite = octopus });
        // Lookups have already run, so the cache is rebuilt to include the added row. Id 1 now has
        // its later picture, 2 keeps the corn, and 3 has none.
        set.BuildCache();
        Assert.Equal([octopus, corn, null], new[] { 1, 2, 3 }.Select(id => set.GetSprite(id)?.Name));
    }

    [Theory]
    [InlineData("""{"items":null}""")]
    [InlineData("""{"items":[null,{"id":1},{"id":1,"sprite":null}]}""")]
    public void RowsWithoutAPictureGiveNoInvisibleFood(string json) => Assert.Null(FieldJson.Read<ItemsCollection>(json)!.GetSprite(1));

    [Fact]
    public void ALaunchKeepsItsThemeAndTheNextOneTakesTheNew()
    {
        App.Step();
        Assert.Equal("GameScene", KoreaThemeConfig.GameScene);
        // GameScene was read before this call and keeps its value for the launch, while
        // ItemEnabled is first read afterwards and takes the new one.
        KoreaThemeConfig.Resolve(true, true);
        Assert.Equal("GameScene", KoreaThemeConfig.GameScene);
        Assert.True(KoreaThemeConfig.ItemEnabled); // nobody had asked for it yet

        KillAndRestart();
        Assert.Equal("GameScene KR", KoreaThemeConfig.GameScene);
        KoreaThemeConfig.Resolve(false, false);
        Assert.True(KoreaThemeConfig.ThemeEnabled);
        Assert.True(Data.RemoteConfig.enable_korea_theme.value);
        // The new answer is stored for the next launch, while ThemeEnabled still gives the value
        // this launch began with.
        Assert.False(KoreaThemeConfig.CachedTheme);
        KillAndRestart();
        Assert.False(KoreaThemeConfig.ThemeEnabled);
    }

    [Fact]
    public void PicturesInTheModsFolderReplaceFoodAndBrokenOnesAreSkipped()
    {
        ExpectError("broken_3.png");
        ExpectError("from path: ");
        App.Step();
        var mods = Directory.CreateTempSubdirectory("mods");
        var items = mods.CreateSubdirectory("Items").FullName;
        var custom = mods.CreateSubdirectory("Custom").FullName;
        foreach (var file in new[] { $"{items}/apple_1.png", $"{items}/2.png", $"{custom}/Star.png" }) App.SavePicture(file);
        File.WriteAllText($"{items}/broken_3.png", "no picture");

        var scan = ItemSpriteManager.ScanAndLoadModdedFilesAsync(mods.FullName);
        while (!scan.IsCompleted) App.Step();
        // Deleted before the level opens, so the pictures must already be in memory.
        mods.Delete(recursive: true);
        Open(2);

        Assert.Equal(["apple_1", "food-02-corn", "food-03-octopus"],
            new[] { 1, 2, 3 }.Select(static id => ItemSpriteManager.GetSprite(id)!.Name));
        Assert.Equal(2, ItemSpriteManager.GetId(Art.Get("food-02-corn")));
        // The file is called Star.png, so the lookup ignores case. Its size is that of the screen
        // it was saved from.
        Assert.Equal(Screen.Size, ItemSpriteManager.GetCustomSprite("STAR")!.Size);
        Assert.Contains("apple_1", Shown);
        Assert.Null(ItemSpriteManager.LoadSpriteFromFile(""));
        App.Picture(); // pixels are drawn like any other picture
    }
}

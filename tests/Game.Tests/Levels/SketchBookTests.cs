/*
 * Checks how SketchBook reads and rewrites its text files, and how PlannedLevel.Choose refuses a
 * level with an unknown food. The constructor points the static Assets.Folder at a new temporary
 * folder, and Dispose puts the usual one back. Tests write their own files into SketchBook.Folder
 * and then call the reader, so they never touch the shipped books.
 */
using Runtime;
using Stages;

namespace GameTests;

public sealed class SketchBookTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so this still holds the folder from
    /// before the switch.
    /// </summary>
    private readonly string _usualFolder = Assets.Folder;
    private readonly string _folder = Directory.CreateTempSubdirectory("sketches").FullName;

    public SketchBookTests()
    {
        // Must come before SketchBook.Folder is used below, so that the tests' files go to the
        // temporary folder.
        Assets.Folder = _folder;
        Directory.CreateDirectory(SketchBook.Folder);
    }

    public void Dispose()
    {
        // The folder is static and outlives this instance. Left as it is, later tests would look
        // for their files in a deleted folder.
        Assets.Folder = _usualFolder;
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// The first case shows that names are compared without regard to case, as "lv1" clashes with
    /// "Lv1". In the second, plain text at the top is passed over, and the complaint is about the
    /// line after it.
    /// </summary>
    [Theory]
    [InlineData("lv1: Another", "Lv1 is drawn twice")]
    [InlineData("Two more levels\n\nLv 2: Another", "\"Lv 2: Another\" begins no sketch")]
    [InlineData("Lv:2: Another", "Lv:2 cannot be a level's name")]
    [InlineData("Lv2: Another\n  0: pppp", "Lv2 has a line that cannot be read: 0: pppp")]
    public void AFaultyBookIsRefusedWithAWordAboutIt(string sketch, string word)
    {
        File.WriteAllText(Path.Combine(SketchBook.Folder, "Sketches-1.txt"), "Lv1: One idea\n  0: ppp\n");
        // The first file is readable alone, so the refusal below must come from the second one.
        Assert.Single(SketchBook.Read());
        File.WriteAllText(Path.Combine(SketchBook.Folder, "Sketches-2.txt"), sketch);
        Assert.StartsWith(word, Assert.Throws<FormatException>(SketchBook.Read).Message);
    }

    [Fact]
    public void ATunedSketchIsWrittenInItsPlaceHoweverItsLinesStand()
    {
        var file = Path.Combine(SketchBook.Folder, "Sketches-1.txt");
        // A blank line, an unindented row and a second sketch with the same "pgf" line make it
        // easy to replace the wrong line or tidy up the rest. Only the "pgf" of Lv1 may change.
        File.WriteAllText(file, "Lv1: One idea\n\n  pgf\n0: 1\nLv2: Another\n  pgf\n  0: 1\n");
        var sketch = SketchBook.Read()[0];
        sketch.Filling = new("sam") { Spots = "sss" };
        SketchBook.Save(sketch);
        Assert.Equal("Lv1: One idea\n\n  sam as sss\n0: 1\nLv2: Another\n  pgf\n  0: 1\n", File.ReadAllText(file));
    }

    [Fact]
    public void OnlyAChosenLevelIsRefusedForAFoodThatDoesNotExist()
    {
        // Level 2 has the unknown food 99, yet choosing level 1 succeeds. A broken level thus does
        // not block work on the others.
        List<PlannedLevel> order = [Plan(1, food: 24), Plan(2, food: 99)];
        Assert.Single(PlannedLevel.Choose(order, "1"));
        Assert.StartsWith("Lv2.json has food 99", Assert.Throws<FormatException>(() => PlannedLevel.Choose(order, "2")).Message);

        // Writes the level's file as well as returning its plan, because the food is found only
        // when the file is read. The ids -1 and 0 in it are not taken for foods.
        static PlannedLevel Plan(int number, int food)
        {
            var level = """{"cells":[{"itemsLayer":[{"items":[-1,0,FOOD]}]}]}""".Replace("FOOD", $"{food}");
            File.WriteAllText(Path.Combine(SketchBook.Folder, $"Lv{number}.json"), level);
            return new(number, $"Lv{number}", LevelDifficultTypeV1.Easy, IsOneColor: false) { Template = "" };
        }
    }
}

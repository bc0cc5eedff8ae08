/*
 * Drives the in-game level editor through its buttons and fields, as a user would, and compares
 * the edited level as JSON text before and after. The constructor points the data folder at a
 * temporary one, opens level 2 and enters the editor from the pause popup; Dispose puts the folder
 * back and deletes the temporary one. Results are read from the editor's message label, for which
 * WaitForMessage waits after loading and saving.
 */
using LiveOps;
using Runtime.Config;
using Runtime.Definition;
using Runtime.Gameplay;

namespace GameTests;

public sealed class LevelEditorTests : RoadPlayer
{
    private readonly string _usualFolder = Files.DataFolder;
    private readonly string _folder = Directory.CreateTempSubdirectory("levels").FullName;

    private static RuntimeLevelEditor Editor => Director.LevelEditor;
    /// <summary>
    /// The level is written out anew at every read, so a stored copy stays as it was while the
    /// editor goes on changing its data.
    /// </summary>
    private static string Work => FieldJson.Write(Editor.TempLevelData);
    private string Message => App.Find("Level editor/Units/Message").Get<Label>()!.Text;

    public LevelEditorTests()
    {
        Files.DataFolder = _folder;
        App.Step();
        GameScenes.Define();
        Data.PlayerData.level = 2;
        Data.EnabledMapEditor = true;
        DeveloperTools.Open();
        Scenes.LoadAsync(Constant.SCENE_GAME);
        WaitForLevel(2);
        OpenEditor();
    }

    public override void Dispose()
    {
        // The base class is taken down first, while the temporary folder still exists.
        base.Dispose();
        Files.DataFolder = _usualFolder;
        Directory.Delete(_folder, recursive: true);
    }

    private void OpenEditor()
    {
        Tap("Head/Pause");
        Tap("Editor");
        App.Step();
    }

    private void Press(string button, int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            App.Tap(button);
            App.Run(.1f);
        }
    }

    private void Type(string field, string text)
    {
        App.Tap(field);
        // Control and A select the old text, so that the typed text replaces it instead of being
        // added to it.
        App.PressKey(Key.A, holding: Key.LeftControl);
        App.TypeText(text);
    }

    /// <summary>Files are read and written on another thread, in real time.</summary>
    private void WaitForMessage() => App.RunUntil(() =>
    {
        // Simulated frames can pass much faster than the disk works; the short sleep gives the
        // other thread real time. A message still showing from before would end the wait at once.
        Thread.Sleep(1);
        return Message.Length > 0;
    }, limit: 120, "a message");

    [Fact]
    public void ALevelWithEveryKindOfCellIsMadeTestedSavedAndLoaded()
    {
        Editor.Init(new LevelInfo());
        App.Step();
        Press("Test Now");
        Assert.Equal("Not tested: The level has no cells.", Message);
        // Each entry holds a square, the presses on Cell Type and the presses on Move Type. Zero
        // presses keep the default, so kind 0 stays a NormalShelf and kind 3 arrives at
        // NormalMovingShelf.
        foreach (var (square, kind, movement) in new[] { ("0,0", 0, 0), ("4,4", 1, 4), ("-1,3", 2, 0), ("1,-1", 3, 2), ("2,1", 0, 1) })
        {
            Press(square, times: 2);
            Press("Cell Type", kind);
            Press("Move Type", movement);
            Press("Add New Layer");
            Press("Layer 0/+");
            Type("Item 0/Value", "7");
            Press("Cell Editor/Buttons/Close");
        }
        var made = Work;

        Press("Test Now");
        App.Run(5);
        Assert.Equal(1, Time.Scale);
        Assert.Equal([typeof(NormalShelf), typeof(SingleMovingShelf), typeof(SingleShelf), typeof(NormalMovingShelf), typeof(NormalShelf)],
            Director.EntitiesManager.Shelves.Select(static shelf => shelf.GetType()));

        OpenEditor();
        Press("Save to File"); // without a dialog, the path is typed
        Type("Path", "mine");
        App.PressKey(Key.Enter);
        WaitForMessage();
        // The work is emptied before loading, so only the file can bring it back. The bare name
        // "mine" typed above is found as Level/mine.json in the data folder.
        Editor.Init(new LevelInfo());
        App.AnswerFileDialog = _ => Path.Combine(_folder, "Level", "mine.json");
        Press("Load from File");
        WaitForMessage();
        Assert.Equal(("Load complete.", made), (Message, Work));
    }

    /// <summary>
    /// The three cases are a file that does not exist (null writes none), text that is not JSON,
    /// and valid JSON with a word where a number belongs.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("no level")]
    [InlineData("""{"cells":[{"posX":"far"}]}""")]
    public void ABadFileGivesAMessageAndTheWorkStays(string? content)
    {
        var file = Path.Combine(_folder, "bad.json");
        if (content != null) File.WriteAllText(file, content);
        Editor.AddCell(9, 0);
        var work = Work;
        App.AnswerFileDialog = _ => file;
        Press("Load from File");
        WaitForMessage();
        Assert.StartsWith("Not loaded: ", Message);
        Assert.Equal(work, Work);
    }

    [Fact]
    public void ALevelWithoutFoodIsOpenedMendedAndSavedButNotPlayed()
    {
        var file = Path.Combine(_folder, "faulty.json");
        // Three faults in one file: a null cell, a cell type of 9, and a posX of 2147483647, the
        // largest int. The last cell is then reached at square 4,1.
        File.WriteAllText(file, """{"cells":[null,{"cellType":9,"itemsLayer":[{"items":[1]}]},{"posX":2147483647,"posY":1}]}""");
        App.AnswerFileDialog = _ => file;
        Press("Load from File");
        WaitForMessage();
        Assert.Equal("Load complete. It cannot be played yet: The level has no food on its board.", Message);
        Press("Test Now");
        Assert.StartsWith("Not tested: ", Message);
        Press("4,1"); // what lies too far out is found on the border
        Press("←");
        Press("Cell Editor/Buttons/Close");
        Press("0,0");
        Press("Cell Type");
        Press("Cell Editor/Buttons/Close");
        Press("Save to File");
        WaitForMessage();
        Assert.Equal("Save complete.", Message);
        Press("Apply to SO");
        Assert.StartsWith("Applied to", Message);
    }

    [Fact]
    public void EditsReachNeitherTheAssetNorAnotherCellsPlace()
    {
        var asset = LevelDatabase.Instance.GetLevelByName("Lv2")!;
        var shipped = Work;
        var cell = Editor.TempLevelData.cells[0];
        var other = Editor.TempLevelData.cells[1];
        Editor.SelectCell(cell);
        // The offset is the difference between both places, so the cell would land exactly on the
        // other one. The refusal must leave the work as it was.
        Editor.MoveCell(other.posX - cell.posX, other.posY - cell.posY);
        Assert.Equal(($"Cannot move cell: space at ({other.posX}, {other.posY}) is occupied.", shipped), (Message, Work));
        App.Step();
        Press("↑");
        Press("Layer 0/Remove Layer");
        // The two edits above changed the working level only; the asset still has its shipped
        // content until Apply to SO is pressed.
        Assert.Equal(shipped, FieldJson.Write(asset.level));
        Press("Reset");
        Assert.Equal(shipped, Work);

        Press("Delete Cell");
        Press("Apply to SO");
        var applied = Work;
        Editor.AddCell(9, 0);
        App.PressKey(Key.Up); // would load the next level
        // A null answer stands for a cancelled dialog: the cell just added at 9,0 must still be
        // there, and the asset must hold only what was applied before it.
        App.AnswerFileDialog = static _ => null;
        Press("Load from File");
        App.Run(3);
        Assert.Equal((applied, 9), (FieldJson.Write(asset.level), Editor.TempLevelData.cells[^1].posX));

        App.PressKey(Key.Escape);
        App.Run(.5f);
        Assert.Equal((false, true), (RuntimeLevelEditor.IsShowing, Sees("PopupPause")));
    }
}

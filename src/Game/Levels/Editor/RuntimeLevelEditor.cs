using Runtime.Config;

/// <summary>
/// The developers' level editor: an overlay of the game scene on which a copy of a level is changed cell by cell, tried out,
/// saved and loaded. Its widgets are built when it is first shown.
/// </summary>
public sealed partial class RuntimeLevelEditor : Component
{
    private const string SuggestedFile = "MyRuntimeLevel.json", LastTestedFile = "LastTested.json";
    private const int LongestFile = 2_000_000;

    private SOLevel? levelData;
    private LevelInfo m_tempLevelData = new();
    private CellInfo? m_originalCellState;

    /// <summary>The working record is to be played.</summary>
    public event Action<LevelInfo>? onTestLevel;

    /// <summary>The working record. It shares nothing with the level that it was made from.</summary>
    public LevelInfo TempLevelData => m_tempLevelData;
    /// <summary>The cell that is open in the cell window, or null.</summary>
    public CellInfo? SelectedCell { get; private set; }

    /// <summary>Begins with a copy of the asset's record; without one, with a blank record.</summary>
    public void Init(SOLevel? levelToLoad)
    {
        levelData = levelToLoad;
        if (levelToLoad?.level == null) Log.Warning("RuntimeLevelEditor: No initial SOLevel assigned. Creating a blank level for now.");
        Init(levelToLoad?.level ?? new());
    }

    /// <summary>Begins with a copy of the record. "Apply to SO" still means the asset from before.</summary>
    public void Init(LevelInfo levelToLoad)
    {
        m_tempLevelData = Copy(levelToLoad);
        m_grid?.ScrollToTop();
        SelectCell(null);
    }

    /// <summary>Opens a cell in the cell window, and remembers its state for <see cref="ResetCell"/>. Null closes the window.</summary>
    public void SelectCell(CellInfo? cell)
    {
        SelectedCell = cell;
        m_originalCellState = cell == null ? null : Copy(cell);
        Redraw();
    }

    /// <summary>Adds an empty normal cell.</summary>
    public void AddCell(int x, int y)
    {
        m_tempLevelData.cells.Add(new() { posX = x, posY = y, itemsLayer = [] });
        Redraw();
    }

    /// <summary>
    /// Moves the selected cell, unless another one stands there. One that lies too far out comes to the edge of what can be played.
    /// </summary>
    public void MoveCell(int deltaX, int deltaY)
    {
        if (SelectedCell is not { } cell) return;
        var x = (int)Math.Clamp((long)cell.posX + deltaX, -LevelCheck.FarthestColumn, LevelCheck.FarthestColumn);
        var y = (int)Math.Clamp((long)cell.posY + deltaY, -LevelCheck.FarthestRow, LevelCheck.FarthestRow);
        if (m_tempLevelData.cells.Exists(other => other != cell && other.posX == x && other.posY == y))
        {
            Complain($"Cannot move cell: space at ({x}, {y}) is occupied.");
            return;
        }
        cell.posX = x;
        cell.posY = y;
        Redraw();
    }

    /// <summary>Puts the selected cell back to how it was when it was selected.</summary>
    public void ResetCell()
    {
        var index = m_tempLevelData.cells.IndexOf(SelectedCell!);
        if (index < 0 || m_originalCellState == null) return;
        m_tempLevelData.cells[index] = Copy(m_originalCellState);
        SelectCell(m_tempLevelData.cells[index]);
    }

    public void DeleteCell()
    {
        m_tempLevelData.cells.Remove(SelectedCell!);
        SelectCell(null);
    }

    private void TestNow()
    {
        if (!IsPlayable("Not tested")) return;
        // The end of the test loads the next level into the editor.
        Guard.Run(() => Files.Replace(Path.Combine(LevelFolder, LastTestedFile), WorkAsJson()), this);
        onTestLevel?.Invoke(m_tempLevelData);
    }

    /// <summary>The level is played in this form until the game is closed.</summary>
    private void ApplyToAsset()
    {
        if (levelData == null) Complain("Not applied: no level asset is open.");
        else if (IsPlayable("Not applied"))
        {
            levelData.level = Copy(m_tempLevelData);
            ShowStatus($"Applied to {levelData.Name} until the game is closed.");
        }
    }

    private bool IsPlayable(string refusal)
    {
        if (LevelCheck.FindFault(m_tempLevelData) is not { } fault) return true;
        Complain($"{refusal}: {fault}");
        return false;
    }

    private string WorkAsJson() => FieldJson.Write(m_tempLevelData, indented: true);
    private static T Copy<T>(T record) where T : class, new() => FieldJson.Read<T>(FieldJson.Write(record));

    // Saving and loading. Whatever goes wrong, the editor comes back with its work and a message.

    private static string LevelFolder => Files.InData("Level");

    /// <summary>Saves unfinished levels, too.</summary>
    public Task SaveLevelToFileWithBrowser()
    {
        var dialog = JsonDialog("Save Level", "Save") with { Saves = true, Location = Path.Combine(LevelFolder, SuggestedFile) };
        return WithFile(dialog, "Not saved", async path =>
        {
            Log.Info("Saving level to: " + path);
            var json = WorkAsJson();
            await Task.Run(() => Files.Replace(path, json));
            ShowStatus("Save complete." + WhatIsWrong());
        });
    }

    /// <summary>Opens faulty levels, too, so that they can be mended.</summary>
    public Task LoadLevelFromFileWithBrowser() => WithFile(JsonDialog("Load Level", "Load"), "Not loaded", async path =>
    {
        Log.Info("Loading level from: " + path);
        var level = SOLevel.FromJson("", await Task.Run(() => ReadText(path))).level;
        if (!this.IsAlive()) return;
        Init(level);
        ShowStatus("Load complete." + WhatIsWrong());
    });

    private string WhatIsWrong() => LevelCheck.FindFault(m_tempLevelData) is { } fault ? " It cannot be played yet: " + fault : "";

    private static FileDialog JsonDialog(string title, string accept) =>
        new(title, accept, "JSON Files", "json") { Location = LevelFolder + Path.DirectorySeparatorChar };

    private async Task WithFile(FileDialog dialog, string refusal, Func<string, Task> work)
    {
        try
        {
            Directory.CreateDirectory(LevelFolder);
            if (await AskForPath(dialog) is not { } path || !this.IsAlive()) return;
            await work(dialog.Saves && !Path.HasExtension(path) ? path + ".json" : path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or ArgumentException)
        {
            Complain($"{refusal}: {error.Message}");
        }
    }

    /// <summary>Null when the user cancels.</summary>
    private async Task<string?> AskForPath(FileDialog dialog)
    {
        Owner.SetActive(false);
        try { return await dialog.ShowAsync(); }
        catch (NotSupportedException) { /* the path is typed instead */ }
        finally
        {
            if (this.IsAlive()) Owner.SetActive(true);
        }
        return this.IsAlive() ? await m_pathPrompt!.Ask(dialog, LevelFolder, SuggestedFile) : null;
    }

    /// <summary>The length is checked while reading, because a device has none.</summary>
    private static string ReadText(string path)
    {
        using var reader = new StreamReader(path);
        var text = new char[LongestFile];
        var length = reader.ReadBlock(text);
        return length < LongestFile ? new(text, 0, length) : throw new FormatException("The file is too large for a level.");
    }
}

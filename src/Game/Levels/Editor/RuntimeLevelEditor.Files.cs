/*
 * Saves the working record as JSON and loads one back, each through WithFile, which makes the
 * folder, asks for a path, runs the work and turns expected failures into a message. AskForPath
 * tries the system's dialog first and falls back on the typed prompt. The scene may go away during
 * any wait, so the editor is checked for life before it is touched again.
 */
using Runtime.Config;

// Saving and loading. Whatever goes wrong, the editor comes back with its work and a message.
public sealed partial class RuntimeLevelEditor
{
    private const string SuggestedFile = "MyRuntimeLevel.json", LastTestedFile = "LastTested.json";
    private const int LongestFile = 2_000_000;

    private static string LevelFolder => Files.InData("Level");

    /// <summary>Saves unfinished levels, too.</summary>
    public Task SaveLevelToFileWithBrowser()
    {
        var dialog = JsonDialog("Save Level", "Save") with { Saves = true, Location = Path.Combine(LevelFolder, SuggestedFile) };
        return WithFile(dialog, "Not saved", async path =>
        {
            Log.Info("Saving level to: " + path);
            // Written out before the background task starts, so edits made during the write
            // neither disturb it nor reach the file.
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
        // Reached only after reading and parsing have succeeded, so a failed load leaves the work
        // alone. It must come before ShowStatus, because its redraw clears the message.
        Init(level);
        ShowStatus("Load complete." + WhatIsWrong());
    });

    private string WhatIsWrong() => LevelCheck.FindFault(m_tempLevelData) is { } fault ? " It cannot be played yet: " + fault : "";

    /// <summary>
    /// The closing separator makes the location a folder without a file name; saving puts a
    /// suggested file there instead.
    /// </summary>
    private static FileDialog JsonDialog(string title, string accept) =>
        new(title, accept, "JSON Files", "json") { Location = LevelFolder + Path.DirectorySeparatorChar };

    private async Task WithFile(FileDialog dialog, string refusal, Func<string, Task> work)
    {
        try
        {
            // Inside the try, so that a folder that cannot be made is reported, too.
            Directory.CreateDirectory(LevelFolder);
            if (await AskForPath(dialog) is not { } path || !this.IsAlive()) return;
            // Only saving adds an extension; loading must open exactly the file that was chosen.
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
            // Shown again before the prompt is asked, since the prompt is a child of this object
            // and would stay hidden with it.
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
        // A full buffer may mean that more follows, so 1,999,999 characters pass and 2,000,000 are
        // refused. WithFile reports the exception.
        return length < LongestFile ? new(text, 0, length) : throw new FormatException("The file is too large for a level.");
    }
}

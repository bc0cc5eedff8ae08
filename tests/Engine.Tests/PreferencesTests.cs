using System.Diagnostics;

namespace EngineTests;

public sealed class PreferencesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("preferences").FullName;
    private readonly List<string> _errors = [];

    public PreferencesTests() => Log.Written += Hear;

    public void Dispose()
    {
        Log.Written -= Hear;
        Directory.Delete(_folder, recursive: true);
    }

    private void Hear(LogLevel level, string line)
    {
        if (level == LogLevel.Error) _errors.Add(line);
    }

    private void Session(Action play)
    {
        using var app = new HeadlessApp(dataFolder: _folder);
        play();
    }

    [Fact]
    public void ValuesOutliveTheirSession()
    {
        var story = new string('ở', 300_000);
        Session(() =>
        {
            Preferences.Set("coins", int.MinValue);
            Preferences.Set("rate", .1f);
            Preferences.Set("none", float.NaN);
            Preferences.Set("on", true);
            Preferences.Set("text", story);
            Preferences.Set("gone", 1);
            Preferences.Save();
            Preferences.Delete("gone");
            Preferences.Save();
            Preferences.Set("coins", 5);
            Assert.Equal(5, Preferences.GetInt("coins"));
        });
        using (var app = new HeadlessApp(dataFolder: _folder))
        {
            Assert.Equal((int.MinValue, .1f, true), (Preferences.GetInt("coins"), Preferences.GetFloat("rate"), Preferences.GetBool("on")));
            Assert.Equal((story, float.NaN), (Preferences.GetText("text"), Preferences.GetFloat("none")));
            Assert.False(Preferences.Has("gone"));
            Preferences.DeleteAll();
            Preferences.Set("coins", 7);
            app.SetPaused(true);
        }
        Session(() => Assert.Equal((7, false), (Preferences.GetInt("coins"), Preferences.Has("text"))));
        Assert.Empty(_errors);
    }

    [Fact]
    public void NothingThatWasSavedIsLostWhenTheProcessIsKilled()
    {
        var confirmed = 0;
        for (var kill = 0; kill < 8; kill++)
        {
            using var process = Process.Start(new ProcessStartInfo("dotnet",
                ["exec", typeof(SavingProgram).Assembly.Location, _folder])
            { RedirectStandardOutput = true })!;
            // Each time a little further into a save.
            for (var line = 0; line < 3 + kill; line++) confirmed = int.Parse(process.StandardOutput.ReadLine()!);
            Thread.SpinWait(kill * 20_000);
            process.Kill();
            while (process.StandardOutput.ReadLine() is { } line)
                if (int.TryParse(line, out var round)) confirmed = Math.Max(confirmed, round);
            process.WaitForExit();
            Session(() =>
            {
                var kept = Preferences.GetInt("first");
                Assert.InRange(kept, confirmed, confirmed + 1);
                Assert.Equal(kept, Preferences.GetInt("last"));
                Assert.StartsWith(kept + "x", Preferences.GetText("text"));
            });
        }
        Assert.Empty(_errors);
    }

    [Fact]
    public void ASecondWindowReadsButNeverOverwrites()
    {
        using var process = Process.Start(
            new ProcessStartInfo("dotnet", ["exec", typeof(SavingProgram).Assembly.Location, _folder]) { RedirectStandardOutput = true })!;
        process.StandardOutput.ReadLine();
        Session(() =>
        {
            Assert.InRange(Preferences.GetInt("first"), 1, int.MaxValue);
            Preferences.Set("coins", 1);
            Preferences.Save();
        });
        process.Kill();
        process.WaitForExit();
        Session(() => Assert.False(Preferences.Has("coins")));
        Assert.Single(_errors);
    }

    [Fact]
    public void ADamagedFileIsKeptAndTheGameGoesOn()
    {
        var file = Path.Combine(_folder, "preferences.db");
        File.WriteAllText(file, new string('?', 5000));
        Session(() =>
        {
            Preferences.Set("coins", 3);
            Preferences.Save();
        });
        Session(() => Assert.Equal(3, Preferences.GetInt("coins")));
        Assert.StartsWith("???", File.ReadAllText(Path.Combine(_folder, "preferences.damaged.db")));
        Assert.Single(_errors);
    }

    [Fact]
    public void WithoutAFolderTheGameRunsOnMemory()
    {
        var blocked = Path.Combine(_folder, "file");
        File.WriteAllText(blocked, "");
        using var app = new HeadlessApp(dataFolder: blocked);
        Preferences.Set("coins", 3);
        Preferences.Save();
        Assert.Equal(3, Preferences.GetInt("coins"));
        Assert.Single(_errors);
    }
}

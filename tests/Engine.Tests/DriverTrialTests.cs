/*
 * Checks when a driver trial may begin, judging by the mark that earlier starts left in the data
 * folder. Each test points the global Files.DataFolder at its own temporary folder, and moves the
 * mark's write time instead of waiting for days.
 */
namespace EngineTests;

/// <summary>Every start that begins a trial without ending it dies there.</summary>
public sealed class DriverTrialTests : IDisposable
{
    private readonly string _usual = Files.DataFolder;
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("trial");

    public DriverTrialTests() => Files.DataFolder = _folder.FullName;

    public void Dispose()
    {
        Files.DataFolder = _usual;
        _folder.Delete(recursive: true);
    }

    private void LetPass(double days)
    {
        // Single throws unless exactly one file is there, so this also checks that a mark was
        // left.
        var mark = _folder.GetFiles().Single();
        mark.LastWriteTimeUtc -= TimeSpan.FromDays(days);
    }

    [Fact]
    public void AfterADriverThatCrashesTheProcessorDrawsForAWeek()
    {
        // A trial that begins and does not end counts as a crash. Begin refuses while the mark is
        // 0 to 6 days old and agrees at 7, and the second round shows that a new crash starts a
        // new week.
        for (var crashes = 0; crashes < 2; crashes++)
        {
            Assert.True(DriverTrial.Begin());
            for (var day = 0; day < 7; day++)
            {
                Assert.False(DriverTrial.Begin());
                DriverTrial.End(); // this start has tried nothing
                LetPass(days: 1);
            }
        }
        Assert.True(DriverTrial.Begin());
        DriverTrial.End();
        Assert.True(DriverTrial.Begin());
    }

    [Fact]
    public void AClockThatWasTurnedBackDoesNotKeepTheProcessorForYears()
    {
        DriverTrial.Begin();
        // Taking away minus 2000 days puts the mark's time into the future.
        LetPass(days: -2000);
        Assert.True(DriverTrial.Begin());
    }

    /// <summary>Windows deletes no file that somebody reads.</summary>
    [Fact]
    public void AScannerThatReadsTheMarkKeepsNobodyFromOpenGl()
    {
        DriverTrial.Begin();
        using (_folder.GetFiles().Single().OpenRead()) DriverTrial.End();
        DriverTrial.End();
        Assert.True(DriverTrial.Begin());
    }

    [Fact]
    public void AFolderThatIsMissingDisturbsNothing()
    {
        Files.DataFolder = Path.Combine(_folder.FullName, "missing");
        Assert.True(DriverTrial.Begin());
        DriverTrial.End();
        Assert.True(DriverTrial.Begin());
    }
}

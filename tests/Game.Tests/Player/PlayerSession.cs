using Analytics;
using Desktop.Services;
using LiveOps.Data;
using Runtime.Gameplay.Manager;

namespace GameTests;

/// <summary>One player over several launches: what a launch did not write is gone in the next.</summary>
public abstract class PlayerSession : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("player").FullName;
    protected HeadlessApp App { get; private set; }

    protected PlayerSession()
    {
        Log.ConsoleLevel = LogLevel.Error + 1;
        App = new(dataFolder: _folder);
    }

    protected static DataManager Data => DataManager.Instance;
    protected static GameDirector Director => GameDirector.Instance;

    /// <summary>Ads, store, remote values and reports, as the program has them.</summary>
    protected static void StartServices()
    {
        OutsideServices.Plug();
        FirebaseManager.Instance.Init();
    }

    /// <summary>As if the process had been killed, and started again so much later (or earlier, by a clock set back).</summary>
    protected void KillAndRestart(double secondsLater = 0, Action? meanwhile = null)
    {
        var date = Time.UtcNow.AddSeconds(secondsLater);
        App.Dispose();
        meanwhile?.Invoke();
        App = new(dataFolder: _folder, date: date);
    }

    public virtual void Dispose()
    {
        App.Dispose();
        Log.ConsoleLevel = LogLevel.Info;
        Directory.Delete(_folder, recursive: true);
    }
}

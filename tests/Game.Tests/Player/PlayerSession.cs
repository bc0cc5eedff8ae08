using Analytics;
using Desktop.Services;
using Desktop.Store;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Gameplay.Manager;
using Vantle.Service;
using Vantle.UI;

namespace GameTests;

/// <summary>One player over several launches: what a launch did not write is gone in the next.</summary>
public abstract class PlayerSession : IDisposable
{
    protected const int Hour = 3600, Day = 24 * Hour;

    private readonly string _folder = Directory.CreateTempSubdirectory("player").FullName;
    protected HeadlessApp App { get; private set; }

    protected PlayerSession()
    {
        Log.ConsoleLevel = LogLevel.Error + 1;
        App = new(dataFolder: _folder);
    }

    protected static DataManager Data => DataManager.Instance;
    protected static GameDirector Director => GameDirector.Instance;
    protected static int Coins => Data.PlayerData.coins;
    protected static PanelHome Panels => HomeUIRoot.PanelHome!;
    protected static TestStore Store => (TestStore)GameServices.Store!;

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

    /// <summary>Another player starts the game for the first time, at this UTC time.</summary>
    protected void StartAnew(DateTime date) => KillAndRestart((date - Time.UtcNow).TotalSeconds, static () =>
    {
        foreach (var file in Directory.GetFiles(Files.DataFolder, "*", SearchOption.AllDirectories)) File.Delete(file);
    });

    /// <summary>Turns the clock by so many seconds while the game runs.</summary>
    protected void TurnClock(int by)
    {
        App.TurnClock(by);
        App.Run(1.1f);
    }

    protected bool Sees(string path)
    {
        try { return App.Find(path) != null; }
        catch (InvalidOperationException) { return false; }
    }

    /// <summary>Taps a button if there is one that can be tapped now.</summary>
    protected bool TryTap(string button)
    {
        try { App.Tap(button); }
        catch (InvalidOperationException) { return false; }
        return true;
    }

    protected void TapAndWait(string path, float seconds = 1)
    {
        App.Tap(path);
        App.Run(seconds);
    }

    /// <summary>Waits until this panel is the highest at home and its parts have arrived.</summary>
    protected T Await<T>() where T : PanelController
    {
        App.RunUntil(static () => Panels.TopPanel is T { Transiting: false }, what: typeof(T).Name);
        App.Run(.8f);
        return (T)Panels.TopPanel!;
    }

    public virtual void Dispose()
    {
        App.Dispose();
        Log.ConsoleLevel = LogLevel.Info;
        Directory.Delete(_folder, recursive: true);
    }
}

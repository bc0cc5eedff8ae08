using Desktop.Services;
using LiveOps;
using LiveOps.Data;
using Pexa.GameServer;

namespace GameServerTests;

/// <summary>Launches of the real game, from its splash screen on, that speak HTTP with a server of their own.</summary>
public abstract class CloudSession : IDisposable
{
    private const float FrameTime = .1f;
    private static readonly TimeSpan s_longestRequest = TimeSpan.FromSeconds(15);

    protected readonly RunningServer Server = new();
    private HeadlessApp? _app;
    private bool _waitsForAnswers;

    protected CloudSession() => Log.ConsoleLevel = LogLevel.Error + 1;

    protected HeadlessApp App => _app!;
    protected static DataManager Data => DataManager.Instance;
    protected static PlayerData Player => Data.PlayerData;

    /// <summary>Kills the running game, and starts one until its start-up has finished.</summary>
    /// <param name="player">The name of the data folder.</param>
    /// <param name="address">Another server's address; empty leaves the shipped settings alone.</param>
    /// <param name="waitsForAnswers">False lets the game's time run on while a request is under way.</param>
    protected void Launch(string player = "ann", string? address = null, bool waitsForAnswers = true)
    {
        Kill();
        _waitsForAnswers = waitsForAnswers;
        _app = new(width: 270, height: 480, dataFolder: Path.Combine(Server.Folder, player));
        address ??= Server.Address;
        if (address.Length > 0)
        {
            Assets.Register(nameof(GameServerSetting), () => new GameServerSetting { serverUrl = address });
            var offline = Http.StandIn!;
            Http.StandIn = call => call.Url.StartsWith(address) ? null : offline(call);
        }
        OutsideServices.Plug();
        GameScenes.Open();
        RunUntil(static () => GameBoostrap.Current is { Initialized: true });
    }

    /// <summary>Lets another data folder be a second machine of the first player.</summary>
    protected void AddMachine(string name)
    {
        var folder = Directory.CreateDirectory(Path.Combine(Server.Folder, name)).FullName;
        File.Copy(Path.Combine(Server.Folder, "ann", "device-id"), Path.Combine(folder, "device-id"));
    }

    protected void RunUntil(Func<bool> condition)
    {
        for (var end = Time.RealNow + 200; !condition(); App.Step(FrameTime))
        {
            Assert.True(Time.RealNow < end, "The game waited too long");
            if (_waitsForAnswers) Assert.True(Http.WaitForRequests(s_longestRequest));
        }
    }

    protected void Run(float seconds)
    {
        var end = Time.RealNow + seconds;
        RunUntil(() => Time.RealNow >= end);
    }

    /// <summary>Saves this progress, as playing would.</summary>
    protected static void Reach(int level, int coins, float? activeTime = null)
    {
        Player.level = level;
        Player.coins = coins;
        if (activeTime is { } seconds) Data.DataCollection.session.data.activeTime = seconds;
        Data.SaveNow();
    }

    /// <summary>Kills the game and deletes all that it has saved, but for the id of the device.</summary>
    protected void LoseTheSavedGame()
    {
        Kill();
        foreach (var file in Directory.GetFiles(Path.Combine(Server.Folder, "ann"), "preferences.db*")) File.Delete(file);
    }

    public void Dispose()
    {
        Kill();
        Server.Dispose();
        Log.ConsoleLevel = LogLevel.Info;
    }

    private void Kill()
    {
        if (_app == null) return;
        // An answer that came later would be handed to the next app.
        Assert.True(Http.WaitForRequests(s_longestRequest));
        _app.Dispose();
        _app = null;
    }
}

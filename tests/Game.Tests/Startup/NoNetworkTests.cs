/*
 * Starts the game once with an unreachable server and once normally, and compares the
 * configuration and the number of frames until the level is open.
 */
using Desktop.Services;
using LiveOps;
using Vantle.Service;

namespace GameTests;

public sealed class NoNetworkTests : PlayerSession
{
    private sealed class UnreachableServer : IRemoteValueService
    {
        public Task<bool> FetchAsync() => Task.FromException<bool>(new HttpRequestException("No route"));
        public Task ActivateAsync() => Task.CompletedTask;
        public string? Find(string key) => null;
        public IEnumerable<string> Keys => [];
    }

    [Fact]
    public void WithoutANetworkTheGameStartsAsFastAndWithItsShippedValues()
    {
        var shipped = FieldJson.Write(Data.RemoteConfig);
        var offline = FramesToTheLevel(static () =>
        {
            Http.Reachability = Reachability.NotReachable;
            RFirebaseRemote.Service = new UnreachableServer();
        });
        Assert.Equal(shipped, FieldJson.Write(Data.RemoteConfig));
        // The normal start runs only here, after the offline one, and its frame count is the upper
        // limit.
        Assert.InRange(offline, 1, FramesToTheLevel(static () => { }));
    }

    private int FramesToTheLevel(Action network)
    {
        KillAndRestart();
        OutsideServices.Plug();
        // Comes after Plug, so that a service set by the caller replaces the plugged one before
        // the scenes open.
        network();
        GameScenes.Open();
        App.RunUntil(static () => Scenes.Active.Name == "GameScene", limit: 10);
        return Time.FrameNumber;
    }
}

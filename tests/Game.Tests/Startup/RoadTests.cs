/*
 * Follows the way from the splash to the player's first scene and the changes between scenes
 * behind the cover, including a scene that fails to build and a change asked for during another.
 */
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;

namespace GameTests;

public sealed class RoadTests : PlayerSession
{
    private const float SplashTime = 1.7f, CoverTime = 2.5f;

    [Theory]
    [InlineData(1, "GameScene")]
    [InlineData(2, "Home")]
    public void TheSplashTakesItsTimeAndNoMoreThenOpensThePlayersScene(int level, string scene)
    {
        Data.PlayerData.level = level;
        Data.Save(now: true);
        KillAndRestart();
        GameScenes.Open();

        // At 1.6 seconds the splash must still stand; from there the right scene has 2.5 seconds
        // to open.
        App.Run(SplashTime - .1f);
        Assert.Equal(GameScenes.Splash, Scenes.Active.Name);
        App.RunUntil(() => Scenes.Active.Name == scene, limit: CoverTime);
    }

    [Fact]
    public void ASceneThatNeverGetsReadyLeadsHome()
    {
        ExpectError("does not end");
        ExpectError("Scene Broken");
        App.Step();
        GameScenes.Define();
        // The scene throws while it is built, so it never reports itself ready and the loading has
        // to give up and go Home.
        Scenes.Define("Broken", 99, static _ => throw new InvalidOperationException("broken"));
        MasterUIRoot.Instance.StartLoadingScreenForNewScene("Broken", null, "", 1);
        App.RunUntil(static () => Scenes.Active.Name == "Home", limit: 20);
        App.Run(2);
        App.Tap("Play"); // the cover is gone
    }

    [Fact]
    public void ASecondChangeWaitsBehindTheCoverAlsoWhileTheGameStandsStill()
    {
        App.Step();
        GameScenes.Define();
        Time.Scale = 0;
        var begun = 0;
        // The second change is asked for inside the first one's callback, while the cover is up
        // and the clock stands at 0. Both callbacks must run, which makes begun 2.
        MasterUIRoot.Instance.StartLoadingScreenForNewLevel(() =>
        {
            begun++;
            DataManager.Transitioned.IsSceneReady = true;
            MasterUIRoot.Instance.StartLoadingScreenForNewScene("Home", () => begun++, "", 1);
        }, "", 1);
        App.RunUntil(static () => Scenes.Active.Name == "Home", limit: CoverTime);
        Assert.Equal(2, begun);
    }
}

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
    public void The_splash_takes_its_time_and_no_more_then_opens_the_players_scene(int level, string scene)
    {
        Data.PlayerData.level = level;
        Data.Save(now: true);
        KillAndRestart();
        GameScenes.Open();

        App.Run(SplashTime - .1f);
        Assert.Equal(GameScenes.Splash, Scenes.Active.Name);
        App.RunUntil(() => Scenes.Active.Name == scene, limit: CoverTime);
    }

    [Fact]
    public void A_scene_that_never_gets_ready_leads_home()
    {
        App.Step();
        GameScenes.Define();
        Scenes.Define("Broken", 99, static _ => throw new InvalidOperationException("broken"));
        MasterUIRoot.Instance.StartLoadingScreenForNewScene("Broken", null, "", 1);
        App.RunUntil(static () => Scenes.Active.Name == "Home", limit: 20);
        App.Run(2);
        App.Tap("Play"); // the cover is gone
    }

    [Fact]
    public void A_second_change_waits_behind_the_cover_also_while_the_game_stands_still()
    {
        App.Step();
        GameScenes.Define();
        Time.Scale = 0;
        var begun = 0;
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

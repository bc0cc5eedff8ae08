/*
 * Checks the cover that hides a level change: its rim colour follows the difficulty of the level
 * about to start, and it keeps taps from the new screen until it is gone.
 */
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Manager;
using Toolkit;

namespace GameTests;

public sealed class LoadingCoverTests : PlayerSession
{
    [Theory]
    [InlineData("Easy", "#004998"), InlineData("Hard", "#6D26C2"), InlineData("SuperHard", "#B11D3C")]
    public void TheCoverHasTheColourOfTheComingLevel(string difficulty, string rim)
    {
        App.Step();
        Scenes.Active.Add(new("Levels") { new LevelManager() });
        // The names are matched from their start, so "Hard" does not pick a "SuperHard" level.
        // First throws if levels 1 to 50 hold none of that kind.
        var level = Enumerable.Range(1, 50).First(l => LevelManager.Instance.GetLevelDifficultType(l).StartsWith(difficulty));
        Data.PlayerModel.SetLevel(level);

        MasterUIRoot.Instance.StartLoadingScreenForNewLevel(null, "", pBackgroundLevel: -1);
        Assert.Equal((Color)rim, MasterUIRoot.Instance.Owner.GetInChildren<RoundHole>()!.RimColor);
    }

    [Fact]
    public void TheLoadingBeginsWhenTheLogoStandsAndTheNewScreenTakesTapsWhenTheCoverIsGone()
    {
        App.Step();
        var taps = 0;
        var button = Theme.Button("", ButtonColor.Green);
        button.Clicked += () => taps++;
        Scenes.Active.Add(Ui.Screen("New").With(button));

        var logo = 0f;
        MasterUIRoot.Instance.StartLoadingScreenForNewLevel(Change, "", 1);
        while (MasterUIRoot.Instance.IsLoading) App.Tap(button, allowOthers: true);
        // A logo scale of 1 shows that Change ran only once the logo was at full size; 0 taps
        // shows that the cover swallowed those made in the loop.
        Assert.Equal((1, 0), (logo, taps));
        App.Tap(button, allowOthers: true);
        Assert.Equal(1, taps);

        void Change()
        {
            logo = App.Find("Units/Logo").Transform.LocalScale.X;
            DataManager.Transitioned.IsSceneReady = true;
        }
    }
}

using LiveOps.UI;
using Runtime.Manager;

namespace GameTests;

public sealed class LoadingCoverTests : PlayerSession
{
    [Theory]
    [InlineData("Easy", "#004998"), InlineData("Hard", "#6D26C2"), InlineData("SuperHard", "#B11D3C")]
    public void TheCoverHasTheColourOfTheComingLevel(string difficulty, string rim)
    {
        App.Step();
        Scenes.Active.Add(new("Levels") { new LevelManager() });
        var level = Enumerable.Range(1, 50).First(l => LevelManager.Instance.GetLevelDifficultType(l).StartsWith(difficulty));
        Data.PlayerModel.SetLevel(level);

        MasterUIRoot.Instance.StartLoadingScreenForNewLevel(null, "", pBackgroundLevel: -1);
        Assert.Equal((Color)rim, MasterUIRoot.Instance.Owner.GetInChildren<RoundHole>()!.RimColor);
    }
}

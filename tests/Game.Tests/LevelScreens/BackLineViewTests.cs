using Stages;

namespace GameTests;

public sealed class BackLineViewTests : PlayerSession
{
    private static IEnumerable<float> FrontRow => Director.EntitiesManager.FrontLayerItems.Select(static i => i.Renderer.Color.A);

    [Fact]
    public void TheFrontRowFadesAsLongAsTheButtonIsHeld()
    {
        App.Step();
        new LevelPlayer(App).Open(3);
        App.Run(1);
        var button = App.Find("Back row");

        App.Tap(button); // too short: it only says how to use it
        App.Run(.5f);
        Assert.All(FrontRow, static alpha => Assert.Equal(1, alpha));

        var held = (MayTap: true, Alpha: 1f);
        Director.After(.5f, () => held = (Director.HasAllowLevelInteraction, FrontRow.Max()));
        App.PressAndHold(button, .6f);
        Assert.False(held.MayTap);
        Assert.Equal(.2f, held.Alpha, .01f);
        App.Run(.5f);
        Assert.True(Director.HasAllowLevelInteraction);
        Assert.All(FrontRow, static alpha => Assert.Equal(1, alpha));
        Assert.Equal(1, Data.PlayerData.backlineViewUseAmount);
    }
}

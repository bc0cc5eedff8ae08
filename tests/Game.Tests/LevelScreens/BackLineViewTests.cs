using Runtime.UI;
using Stages;

namespace GameTests;

public sealed class BackLineViewTests : PlayerSession
{
    private static IEnumerable<float> FrontRow => Director.EntitiesManager.FrontLayerItems.Select(static i => i.Renderer.Color.A);

    private static bool SaysHow =>
        Scenes.FindAll<Label>().Exists(static label => label.IsActiveAndEnabled && label.Text == LevelTexts.HoldToSeeBehind.Get());

    [Fact]
    public void TheFrontRowFadesAsLongAsTheButtonIsHeld()
    {
        App.Step();
        new LevelPlayer(App).Open(3);
        App.Run(1);
        var button = App.Find("Back row");

        foreach (var click in new[] { .02f, .16f }) // too short to see anything: it says how to use the button
        {
            App.PressAndHold(button, click);
            App.Run(.5f);
            Assert.All(FrontRow, static alpha => Assert.Equal(1, alpha));
            Assert.True(SaysHow);
            App.Run(4);
            Assert.False(SaysHow);
        }

        var held = (MayTap: true, Alpha: 1f);
        Director.After(.5f, () => held = (Director.HasAllowLevelInteraction, FrontRow.Max()));
        App.PressAndHold(button, .6f);
        Assert.False(held.MayTap);
        Assert.Equal(.2f, held.Alpha, .01f);
        App.Run(.5f);
        Assert.True(Director.HasAllowLevelInteraction);
        Assert.All(FrontRow, static alpha => Assert.Equal(1, alpha));
        Assert.Equal(2, Data.PlayerData.backlineViewUseAmount);
    }
}

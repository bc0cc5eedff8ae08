/*
 * Checks at which levels mechanics are introduced and that remote switches remove them.
 * PlayerSession supplies the running App and its Data. Each test changes a remote value and then
 * asks LevelingConfig or LevelManager again.
 */
using Runtime._Asssets.Scripts.Config.Dificulty;
using Runtime.Manager;

namespace GameTests;

/// <summary>Where the order introduces its mechanics, and the remote switches that take them away.</summary>
public sealed class MilestoneTests : PlayerSession
{
    [Theory]
    [InlineData(true, new[] { 11, 15, 21, 24, 28, 31, 35, 39 })]
    [InlineData(false, new[] { 11, 15, 21, 28, 35 })] // no foil, orders or ice
    public void EachMechanicIsListedAtItsFirstLevel(bool newMechanics, int[] levels)
    {
        App.Step();
        Data.RemoteConfig.enable_new_mechanics.value = newMechanics;
        // With the switch off, 24, 31 and 39 drop out and the other five keep their levels.
        Assert.Equal(levels, new LevelingConfig().GetFeatureMileStoneConfigs().Select(static milestone => milestone.levelMilestone));
    }

    [Fact]
    public void TheOlderAlgorithmPlacesNoIceFoilOrOrders()
    {
        new Stages.LevelPlayer(App).Open(60);
        var manager = LevelManager.Instance;
        // Shows first that level 60 has shares at all. Otherwise the zero below would prove
        // nothing about the switch.
        Assert.NotEqual(0, Shares());
        Data.RemoteConfig.difficultAlgorithm.value.enableNewAlgorithm = false;
        // No level is loaded in between, so the manager must look at the switch on each call.
        Assert.Equal(0, Shares());
        Assert.Equal(2, manager.GetNonIcedBottomLayersAmountPerShelf());
        Assert.Equal(1, manager.GetLevelProgressThresholdAllowingPullingUpIcedItems());
        Assert.Equal(0, manager.GetLevelProgressThresholdAllowingSpawningOrderedDirari());

        float Shares() => manager.GetTotalIcedItemsRatio() + manager.GetVisibleIcedItemsRatio() + manager.GetTotalFoilItemsRatio()
            + manager.GetVisibleFoilItemsRatio() + manager.GetTotalOrderedDirariShelvesRatio();
    }
}

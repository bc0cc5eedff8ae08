/*
 * Plays until a box closes and follows its stars from the effect pool to the counter, first one
 * level below the unlock and then at it.
 */
using Runtime.Manager.Pool;
using Stages;

namespace GameTests;

public sealed class StarTests : PlayerSession
{
    private const int UnlockLevel = 8;
    /// <summary>
    /// Includes inactive objects, so the text can be read while the counter is hidden.
    /// </summary>
    private static string Shown => Director.StarController.starDisplay.Owner.GetInChildren<Engine.Label>(includeInactive: true)!.Text;

    /// <summary>Plays until a box has closed and its stars fly.</summary>
    private void FillABox(LevelPlayer player)
    {
        while (Director.CurrentComboNumber == 0)
        {
            // Frames must pass while the board is busy, or it would never be ready for the next
            // tap.
            if (Director.IsReadyForTap && Director.ChooseItemToTap() is { } item) App.Tap(item, allowOthers: true);
            else App.Step();
        }
        App.Run(.3f);
    }

    /// <summary>
    /// The pool has no entry for an effect it never lent, which counts as zero.
    /// </summary>
    private static int StarsInFlight => PoolManager.Instance.Lent.GetValueOrDefault("StarAttractEffect");

    [Fact]
    public void StarsFlyIntoTheirCounterOnceTheirChestIsOpen()
    {
        App.Step();
        Data.RemoteConfig.live_ops_operation.value.starChests.enabled = true;
        var player = new LevelPlayer(App);
        player.Open(UnlockLevel - 1);
        FillABox(player);
        Assert.Equal(0, StarsInFlight);

        Data.PlayerData.level = UnlockLevel;
        Director.ReplaceLevel();
        App.Step();
        player.WaitForBoard();
        FillABox(player);
        Assert.True(StarsInFlight >= 3);
        // The counter moves only when stars land, not when they are earned.
        Assert.Equal("0", Shown);
        App.Run(1.5f);
        Assert.Equal($"{LiveOps.Data.DataManager.Transitioned.StarsEarnedInCurrentLevel}", Shown);

        // A level that ends takes its stars out of the air.
        Director.ReplaceLevel();
        App.Run(.5f);
        Assert.Equal((0, "0"), (StarsInFlight, Shown));
    }
}

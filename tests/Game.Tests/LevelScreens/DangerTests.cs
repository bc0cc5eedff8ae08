/*
 * Fills the tray step by step through the director and reads what lights up: the glow of the
 * booster buttons and the hand on the button for the back row. Open and FillTray let a second
 * pass, so that animations have settled before a test looks. CacheHoles.AddMoreHole serves as the
 * way out of danger.
 */
using LiveOps;
using Runtime.UI;
using Stages;

namespace GameTests;

/// <summary>What the screen says while the tray fills up.</summary>
public sealed class DangerTests : PlayerSession
{
    private static BoosterButton Button(IDs.Booster type) => Scenes.FindAll<BoosterButton>().Find(button => button.Type == type)!;
    /// <summary>
    /// A glow that is still fading in or out counts as off.
    /// </summary>
    private static bool IsLit(IDs.Booster type) => Button(type).Owner.GetAllInChildren<Image>().Exists(
        static image => image is { Sprite.Name: "btn-glow", Color.A: > .9f });

    private void Open(int level)
    {
        App.Step();
        new LevelPlayer(App).Open(level);
        App.Run(1);
    }

    private void FillTray(int amount)
    {
        Director.FillTray(amount);
        App.Run(1);
    }

    [Fact]
    public void OwnBoostersAreLitBeforeItIsTooLateAndOffAfterwards()
    {
        Open(14);
        Data.SetBooster(IDs.Booster.b_Magnet, 2, "");
        // With none in stock the shuffle button must stay dark at the same danger that lights the
        // magnet.
        Data.SetBooster(IDs.Booster.b_Shuffle, 0, "");
        FillTray(3);
        Assert.False(IsLit(IDs.Booster.b_Magnet));
        FillTray(4);
        Assert.Equal((true, false), (IsLit(IDs.Booster.b_Magnet), IsLit(IDs.Booster.b_Shuffle))); // it sells nothing
        // At five it is too late: the magnet goes dark and cannot be tapped, until another hole
        // makes room again.
        Director.FillTray(5);
        App.Run(.4f);
        Assert.Equal((false, false), (IsLit(IDs.Booster.b_Magnet), Button(IDs.Booster.b_Magnet).Get<Button>()!.IsInteractable));
        Director.CacheHoles.AddMoreHole().Forget("");
        App.Run(1);
        Assert.Equal((true, true), (IsLit(IDs.Booster.b_Magnet), Button(IDs.Booster.b_Magnet).Get<Button>()!.IsInteractable));
    }

    [Fact]
    public void TheHandOnTheEyeComesAndGoesWithTheDanger()
    {
        Open(14);
        Assert.False(Sees("Back row/Hand"));
        FillTray(3);
        Assert.True(Sees("Back row/Hand") && Sees("Head/Hold/Hold"));
        Director.CacheHoles.AddMoreHole().Forget("");
        App.Run(1);
        Assert.False(Sees("Back row/Hand") || Sees("Head/Hold/Hold"));

        FillTray(4);
        // Four foods still wait, so it is the use of the button that takes the hand away, not the
        // end of the danger.
        App.PressAndHold(App.Find("Back row"), .5f);
        App.Run(.5f);
        Assert.False(Sees("Back row/Hand")); // the player knows now
    }
}

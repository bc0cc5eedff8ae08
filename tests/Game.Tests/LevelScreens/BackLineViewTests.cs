/*
 * Checks the button that fades the front row of food so that the player can see the row behind.
 * Holding it counts as a use and blocks taps on the board; a press that is too short shows a text
 * on how to do it. A hand points at the button until it is used. The tests open a level with
 * LevelPlayer, hold the button for measured times and read the colours, the texts and the stored
 * number of uses.
 */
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

        // Too short to count, so the row stays opaque and the text appears.
        App.PressAndHold(button, .05f);
        App.Run(.5f);
        Assert.All(FrontRow, static alpha => Assert.Equal(1, alpha));
        Assert.True(SaysHow);
        // Lets the text disappear, so that the next check does not see the old one.
        App.Run(4);
        App.PressAndHold(button, .16f);
        App.Run(.5f);
        Assert.False(SaysHow);

        // The start values are the opposite of what is expected, so the test fails if the callback
        // never runs.
        var held = (MayTap: true, Alpha: 1f);
        // PressAndHold returns only after the release, so the reading is taken by a timer at .5
        // seconds, within the hold of .6.
        Director.After(.5f, () => held = (Director.HasAllowLevelInteraction, FrontRow.Max()));
        App.PressAndHold(button, .6f);
        Assert.False(held.MayTap);
        Assert.Equal(.2f, held.Alpha, .01f);
        App.Run(.5f);
        Assert.True(Director.HasAllowLevelInteraction);
        Assert.All(FrontRow, static alpha => Assert.Equal(1, alpha));
        // The holds of .16 and .6 seconds count as uses, the one of .05 does not.
        Assert.Equal(2, Data.PlayerData.backlineViewUseAmount);
    }

    [Fact]
    public void APressThatDoesNotShowTheRowSaysHow()
    {
        App.Step();
        new LevelPlayer(App).Open(3);
        App.Run(1);
        for (var frames = 0; frames < 12; frames++)
        {
            var uses = Data.PlayerData.backlineViewUseAmount;
            App.PressAndHold(App.Find("Back row"), frames * HeadlessApp.FrameTime);
            App.Run(.5f);
            // Holds of 0 to 11 frames are tried. Each must either count as a use or show the text,
            // never both or neither; the frame number is compared only to name the length that
            // failed.
            Assert.Equal((frames, Data.PlayerData.backlineViewUseAmount == uses), (frames, SaysHow));
            App.Run(4);
        }
    }

    [Theory]
    [InlineData(3, 0), InlineData(14, 3)]
    public void AHandStaysOnTheButtonUntilItIsUsed(int level, int waiting)
    {
        App.Step();
        new LevelPlayer(App).Open(level);
        App.Run(1);
        Director.FillTray(waiting);
        App.Run(1);
        Assert.Equal((true, level == 3), (Sees("Back row/Hand"), Sees("Head/Hold/Hold")));
        Director.CacheHoles.AddMoreHole().Forget(""); // the danger has passed
        App.Run(6);
        Assert.Equal((true, false), (Sees("Back row/Hand"), Sees("Head/Hold/Hold"))); // the coins lie behind the words

        App.PressAndHold(App.Find("Back row"), .5f);
        App.Run(.5f);
        Assert.False(Sees("Back row/Hand") || Sees("Head/Hold/Hold"));
        Director.ReplaceLevel();
        App.Step();
        App.RunUntil(static () => Director is { LevelLoaded: true, HasAllowLevelInteraction: true });
        // The new board brings the hand back at level 3, but not at level 14, whose tray is empty
        // again.
        Assert.Equal(level == 3, Sees("Back row/Hand"));
    }

    [Fact]
    public void AHandThatWasThereBeforeStillGetsItsWords()
    {
        App.Step();
        new LevelPlayer(App).Open(2);
        Director.FillTray(3);
        App.Run(1);
        // At level 2 the hand comes without words. It must not keep level 3 from adding them.
        Assert.Equal((true, false), (Sees("Back row/Hand"), Sees("Head/Hold/Hold")));
        Director.NextLevel();
        App.RunUntil(static () => Data.CurrentLevel == 3 && Director is { LevelLoaded: true, HasAllowLevelInteraction: true });
        Assert.Equal((true, true), (Sees("Back row/Hand"), Sees("Head/Hold/Hold")));
    }
}

/*
 * Opens levels that bring something new and checks the lesson on it: its words, how long it
 * resists a tap, where its text lies, and that it does not come back. Open sets the level before
 * the scene loads and returns when a lesson is running or the board takes taps. Most lessons come
 * with a level, but that on the tray comes with the first food in it. The last test checks that a
 * win streak's hammer waits for a lesson.
 */
using LiveOps;
using Runtime;
using Runtime.Definition;
using Runtime.Manager;

namespace GameTests;

public sealed class MechanicLessonTests : PlayerSession
{
    private static bool Teaches => TutorialManager.Instance.ActiveTutorialHandler != null;

    /// <summary>
    /// Either state ends the wait, since a running lesson may keep the board from being ready.
    /// </summary>
    private void Open(int level)
    {
        App.Step();
        GameScenes.Define();
        Data.PlayerData.level = level;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        App.RunUntil(static () => Director.IsAlive() && Director.LevelLoaded && (Teaches || Director.IsReadyForTap));
    }

    [Theory]
    [InlineData(11, "mini grill"), InlineData(15, "chains"), InlineData(21, "roll by"), InlineData(24, "Foil")]
    [InlineData(28, "drop down"), InlineData(31, "cloth"), InlineData(35, "up and down"), InlineData(39, "Frozen")]
    public void ANewMechanicIsExplainedOnceAndLongEnoughToRead(int level, string words)
    {
        Open(level);
        App.RunUntil(static () => Teaches, limit: 3);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.IsActiveAndEnabled && label.Text.Contains(words));
        // A tap after .7 seconds is too early and must change nothing; one after a further .4 ends
        // the lesson.
        App.Run(.7f);
        App.Tap(Vector2.One);
        Assert.True(Teaches);
        App.Run(.4f);
        App.Tap(Vector2.One);
        Assert.False(Teaches);

        // Loads the level again, where the same lesson must stay away.
        Director.ReplaceLevel();
        App.Step();
        App.RunUntil(static () => Director is { LevelLoaded: true, IsReadyForTap: true });
        App.Run(1);
        Assert.False(Teaches);
    }

    [Theory]
    [InlineData(21, 1080, 1920), InlineData(35, 540, 960), InlineData(35, 1600, 900)]
    public void TheWordsLeaveTravellingGrillsUncovered(int level, int width, int height)
    {
        // Resized before the level opens, so that the board is laid out for this window from the
        // start.
        App.Resize(width, height);
        Open(level);
        App.RunUntil(static () => Teaches, limit: 3);
        App.Run(.5f);
        var words = WorldPoint.ScreenArea(App.Find("Lesson/Above/Words").Rect);
        // Compares screen positions, and only of food that can be tapped now; the text may cover
        // the rest.
        Assert.DoesNotContain(Director.EntitiesManager.FrontLayerItems, item => item.CanBeTapped
            && words.Contains(Camera.Main!.WorldToScreen(item.Position.WithZ()).XY()));
    }

    /// <summary>Who won the first level without the tray hears of it when it is first used, and never again.</summary>
    [Fact]
    public void TheTrayIsExplainedWhenFoodFirstLandsThere()
    {
        Open(2);
        Director.FillTray(1);
        App.RunUntil(static () => Teaches, limit: 3);
        App.Run(1.1f);
        App.Tap(Vector2.One);
        App.Run(1);
        Director.FillTray(2);
        App.Run(2);
        Assert.Equal((false, 2), (Teaches, Director.CacheHoles.OccupiedHolesCount));
    }

    [Theory]
    [InlineData(15, true), InlineData(16, false)]
    public void TheHammerOfAWinStreakWaitsForALessonOnly(int level, bool waits)
    {
        Data.PlayerData.winStreak = 3;
        Open(level);
        App.Run(4);
        Assert.Equal(waits, Teaches);
        // ScrewMoved stays 0 as long as the hammer has not struck. Level 15 has a lesson, so it is
        // still 0 after 4 seconds; level 16 has none, so it has already risen and the tap below
        // makes no difference.
        Assert.Equal(waits, Director.GameDifficultyManager.ScrewMoved == 0);
        App.Tap(Vector2.One);
        App.RunUntil(static () => Director.GameDifficultyManager.ScrewMoved > 0, limit: 4);
    }
}

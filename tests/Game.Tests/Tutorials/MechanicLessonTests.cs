using LiveOps;
using Runtime;
using Runtime.Definition;
using Runtime.Manager;

namespace GameTests;

public sealed class MechanicLessonTests : PlayerSession
{
    private static bool Teaches => TutorialManager.Instance.ActiveTutorialHandler != null;

    private void Open(int level)
    {
        App.Step();
        GameScenes.Define();
        Data.PlayerData.level = level;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        App.RunUntil(static () => Director.IsAlive() && Director is { LevelLoaded: true, IsReadyForTap: true });
    }

    [Theory]
    [InlineData(11, "mini grill"), InlineData(15, "chains"), InlineData(21, "roll by"), InlineData(24, "Foil")]
    [InlineData(28, "drop down"), InlineData(31, "cloth"), InlineData(35, "up and down"), InlineData(39, "Frozen")]
    public void ANewMechanicIsExplainedUntilTheNextPress(int level, string words)
    {
        Open(level);
        App.RunUntil(static () => Teaches, limit: 3);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.IsActiveAndEnabled && label.Text.Contains(words));
        App.Run(.1f);
        App.Tap(Vector2.One);
        Assert.False(Teaches);
    }

    [Theory]
    [InlineData(15, true), InlineData(16, false)]
    public void TheHammerOfAWinStreakWaitsForALessonOnly(int level, bool waits)
    {
        Data.PlayerData.winStreak = 3;
        Open(level);
        App.Run(4);
        Assert.Equal(waits, Teaches);
        Assert.Equal(waits, Director.GameDifficultyManager.ScrewMoved == 0);
        App.Tap(Vector2.One);
        App.RunUntil(static () => Director.GameDifficultyManager.ScrewMoved > 0, limit: 4);
    }
}

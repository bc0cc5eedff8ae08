namespace Runtime.UI;

/// <summary>Books what a lost level costs. Every way of giving up a level calls it, once.</summary>
internal static class LevelLoss
{
    private static DataManager Data => DataManager.Instance;

    /// <param name="surrendered">The player left, while the level could still be won.</param>
    public static void Book(bool surrendered)
    {
        if (!TakeLife(surrendered, reportsDifficulty: true)) return;
        Data.ResetWinStreakPoint();
        var difficulty = GameDirector.Instance.GameDifficultyManager.CurrentDifficultyName;
        EventDispatcher.Raise(new LevelLostEvent(DifficultyNames.IsHard(difficulty)));
    }

    /// <summary>Takes the life and sends the reports, without ending streaks or raising the loss event. False outside a level.</summary>
    public static bool TakeLife(bool surrendered, bool reportsDifficulty)
    {
        var director = GameDirector.Instance;
        if (!director.IsAlive()) return false;
        var seconds = (float)(Time.Now - director.LevelStartTime);
        director.Reports.GivenUp(surrendered, reportsDifficulty);
        Guard.Run(() => Data.RecordLevelPlayResult(false, seconds), nameof(LevelLoss));
        Data.DeductLife(1, Constant.PLACEMENT_GROUP_INGAME, surrendered ? Constant.PLACEMENT_QUIT_LEVEL : Constant.PLACEMENT_LOSE_LEVEL);
        return true;
    }
}

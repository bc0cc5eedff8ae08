/*
 * Checks which level is played once the configured ones run out, how strong the next opponent is,
 * and which attempts stay in the saved game. The tests set player or remote data directly, call
 * DataManager and read the outcome, restarting where the saved text matters.
 */
using LiveOps.Config;
using LiveOps.Data;
using Runtime._Asssets.Scripts.Config.Dificulty;
using Vantle;

namespace GameTests;

public sealed class LevelResultTests : PlayerSession
{
    /// <summary>
    /// With 400 levels, 401 leads back to 50 and 751, which is 350 further, to 400; 752 starts at
    /// 50 again, so the loop covers 351 levels.
    /// </summary>
    [Theory]
    [InlineData(400, 400, 400), InlineData(400, 401, 50), InlineData(400, 751, 400), InlineData(400, 752, 50), InlineData(40, 77, 40)]
    public void AfterTheLastLevelTheLaterOnesComeAgain(int amount, int level, int played)
    {
        Data.RemoteConfig.leveling_config =
            FieldJson.Read<LevelingConfig>(GeneralJson.Write(new { levels = Enumerable.Repeat("Lv1", amount) }));
        Data.PlayerData.level = level;
        Assert.Equal(played, Data.DataCurrentLevel);
    }

    /// <summary>
    /// A win with at most one revive adds 100 to the deficit (300 becomes 400); from 400, or after
    /// two revives, it drops to -400.
    /// </summary>
    [Theory]
    [InlineData(-400, 0, -300), InlineData(300, 1, 400), InlineData(400, 0, -400), InlineData(100, 2, -400)]
    public void EasyWinsRaiseTheNextOpponent(int deficit, int revives, int after)
    {
        Data.PlayerData.levelRatingDeficit = deficit;
        Data.UpdateLevelRatingDeficit(new LevelPlayResultRating { isWonLevel = true, amountReviveOrBoxUsed = revives });
        Assert.Equal(1500 + after, Data.NextLevelRating);
    }

    [Fact]
    public void YesterdaysLossStaysTheFirstAttempt()
    {
        Data.RecordLevelPlayResult(isWin: false, 10);
        Data.Save(now: true);
        KillAndRestart(86400);
        // Both results of this launch belong to level 1, but the loss of 30 after the win of 20
        // does not replace the last attempt.
        Data.RecordLevelPlayResult(isWin: true, 20);
        Data.RecordLevelPlayResult(isWin: false, 30);
        var result = Data.PlayerData.levelPlayResults.Entry(1)!.v;
        Assert.Equal((10, 20), (result.firstAttemptRating.duration, result.lastAttemptRating!.duration));
    }

    /// <summary>Older versions have saved the results of all levels.</summary>
    [Fact]
    public void TheSavedGameDoesNotGrowWithTheLevelsThatWerePlayed()
    {
        Data.SaveNow();
        var newGame = Preferences.GetText("Player").Length;
        var results = Enumerable.Range(1, 1000).Select(static level => new SerializableKeyValue<int, LevelPlayResultConfig>(
            level, new() { firstAttemptRating = new() { duration = level } }));
        Data.PlayerData.levelPlayResults.AddRange(results);
        Data.PlayerData.level = 1000;
        Data.SaveNow();
        KillAndRestart();
        Assert.Equal(1000, Data.PlayerData.levelPlayResults.Entry(1000)!.v.firstAttemptRating.duration);

        // Recording stores under the current level without raising it, so the loop raises it.
        for (; Data.PlayerData.level < 1100; Data.PlayerData.level++) Data.RecordLevelPlayResult(isWin: true, 20);
        Data.SaveNow();
        Assert.InRange(Preferences.GetText("Player").Length - newGame, 0, 3000);
    }
}

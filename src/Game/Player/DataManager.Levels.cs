/*
 * Maps the player's ever-growing level onto the limited order of levels, keeps how levels were
 * played, and adjusts the rating used for the next one. RecordLevelPlayResult files an attempt
 * under the player's own level, not under its mapped place, so a level that comes round again gets
 * a separate entry. SendCrashlyticsLog copies the current state of player and session into the
 * crash report's keys.
 */
using Runtime.Manager;
using Vantle.Service;

namespace LiveOps.Data;

public sealed partial class DataManager
{
    public int CurrentLevel => PlayerData.level;

    /// <summary>The level of the order that the player's level plays: after the last one its later part starts over.</summary>
    public int DataCurrentLevel => DataLevelOf(PlayerData.level);

    /// <summary>The place in the order that is played at any level of the player.</summary>
    public int DataLevelOf(int level)
    {
        // Up to the last level the place is the level itself. Beyond it, levels circle from start
        // to amount, both included. With 10 levels and a loop start of 4, level 11 gives 4 + 7 % 7
        // = 4, level 12 gives 5, level 17 gives 10 and level 18 gives 4 again.
        var amount = RemoteConfig.leveling_config.LevelsAmount;
        if (level <= amount) return level;
        // The smaller value keeps the divisor below at 1 or more when the order is shorter than
        // the loop start: with 3 levels and a loop start of 4, every later level plays level 3.
        var start = Math.Min(amount, Constant.LOOP_START_LEVEL);
        return start + (level - start) % (amount - start + 1);
    }

    /// <summary>Of every level the first attempt is kept, and the last one that was won.</summary>
    public void RecordLevelPlayResult(bool isWin, float duration)
    {
        // The two counts come from Transitioned, so call this while they still belong to the
        // attempt that just ended.
        var attempt = new LevelPlayResultRating
        {
            isWonLevel = isWin,
            amountBoosterUsed = Transitioned.AmountBoosterUsedInLevel,
            amountReviveOrBoxUsed = Transitioned.AmountAddBoxOrRetryUsedInLevel,
            duration = duration,
        };
        // The first rating is set only in the entry made for a level without one. A loss followed
        // by two wins keeps the loss as first and the second win as last. The key is the current
        // level, so record before the player moves on.
        var result = PlayerData.levelPlayResults.Entry(PlayerData.level, new() { firstAttemptRating = attempt }).v;
        if (isWin) result.lastAttemptRating = attempt;
        Save(now: false);
    }

    public double NextLevelRating => PlayerData.skillRating.rating + PlayerData.levelRatingDeficit;
    public void UpdatePlayerRating(DynamicDifficultyRatingConfig newRating) => PlayerData.skillRating = newRating;

    /// <summary>Opponents grow while wins come easily.</summary>
    public void UpdateLevelRatingDeficit(LevelPlayResultRating lastAttemptOfLevel)
    {
        // The limit is tested before the gain is added, so the deficit can pass it once and then
        // falls back to the default. With a limit of 100, a gain of 30 and a default of 0, easy
        // wins give 30, 60, 90, 120, then 0. A stressful one resets it at once.
        var easy = lastAttemptOfLevel.StressLevel < LevelPlayResultRating.MAX_STRESS_LEVEL;
        PlayerData.levelRatingDeficit = easy && PlayerData.levelRatingDeficit < DynamicDifficultyManager.MAX_DEFICIT_LEVEL
            ? PlayerData.levelRatingDeficit + DynamicDifficultyManager.DEFICIT_GAIN_EACH_WIN
            : DynamicDifficultyManager.DEFAULT_DEFICIT_LEVEL;
    }

    /// <summary>Sets the crash report's keys about the player. Never throws.</summary>
    public void SendCrashlyticsLog()
    {
        // If one value can't be read, the keys set before it stay and the later ones are skipped.
        try { SetCrashKeys(); }
        catch (Exception error) { Debug.LogException(error); }
    }

    private void SetCrashKeys()
    {
        var session = m_dataCollection.session.data;
        // Keys hold the values of this call, not those at the time of a crash, so they age until
        // the next call.
        RFirebaseCrashlytics.SetCustomKey("level", $"{PlayerData.level}");
        RFirebaseCrashlytics.SetCustomKey("coins", $"{PlayerData.coins}");
        RFirebaseCrashlytics.SetCustomKey("days", $"{session.days}");
        RFirebaseCrashlytics.SetCustomKey("daysStreak", $"{session.daysStreak}");
        RFirebaseCrashlytics.SetCustomKey("activeTime", TimeHelper.FormatDHMs(session.activeTime, 2));
        RFirebaseCrashlytics.SetCustomKey("lastActive", $"{TimeHelper.UnixTimestampToDateTime(session.lastActive):dd/MM/yyyy HH:mm:ss}");
        RFirebaseCrashlytics.SetCustomKey("firstActive", $"{TimeHelper.UnixTimestampToDateTime(session.firstActive):dd/MM/yyyy HH:mm:ss}");
        RFirebaseCrashlytics.SetCustomKey("installVersion", session.installVersion);
        RFirebaseCrashlytics.SetCustomKey("updateVersion", session.updateVersion);
        RFirebaseCrashlytics.SetCustomKey("online", $"{WebRequestHelper.IsOnline}");
        RFirebaseCrashlytics.SetCustomKey("userSegment", $"{PlayerData.currentUserSegmentGroupIndex}");
        RFirebaseCrashlytics.SetCustomKey("scene", Scenes.Active.Name);
    }
}

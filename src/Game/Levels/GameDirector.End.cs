using LiveOps.Config;
using LiveOps.Data;
using Runtime.Manager;

namespace Runtime.Gameplay.Manager;

/// <summary>How a level ends, and what is kept of it.</summary>
public sealed partial class GameDirector
{
    private const int RestBeforeWin = 1200;
    /// <summary>The board is empty; and after that, the win has been booked.</summary>
    private bool _isWinPending, _isWon;

    /// <summary>
    /// The level is won when every shelf is empty and all has settled. Boosters may empty several shelves at once: one win is enough.
    /// </summary>
    private async Task CheckLevelComplete()
    {
        if (_isWinPending || EntitiesManager.Shelves.Exists(static shelf => !shelf.IsEmpty)) return;
        _isWinPending = IsGameEnded = true;
        var token = Flow;
        await Frames.Until(() => GameDifficultyManager.IsAllScrewMoved, token);
        await Frames.Until(() => !AnimatingSystem.IsAnimating(), token);
        foreach (var shelf in EntitiesManager.Shelves) shelf.Celebrate();
        await Frames.Milliseconds(RestBeforeWin, token);
        EventDispatcher.GameEnded?.Invoke(true);
    }

    /// <summary>Whoever says so and however often: a level is won once, and lost once for each time that it went on.</summary>
    private void OnGameEnded(bool isWin)
    {
        if (IsLevelLeft || (isWin ? _isWon : IsGameEnded)) return;
        var seconds = (int)(Time.Now - LevelStartTime);
        IsGameEnded = true;
        if (isWin)
        {
            _isWon = _isWinPending = true;
            RecordWin(seconds);
        }
        else
        {
            ReportLoss(seconds);
            AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_lose_game);
            UpdateLevelContinueType();
        }
        EventDispatcher.GameResultDisplayed?.Invoke(isWin);
    }

    private void RecordWin(int seconds)
    {
        var data = DataManager.Instance;
        var level = Player.level;
        ReportWin(seconds);
        data.RecordLevelPlayResult(true, seconds);
        DataManager.Transitioned.HasWonLastLevel = true;
        data.AddStars(DataManager.Transitioned.StarsEarnedInCurrentLevel);
        Player.AddLevelFinishTime(seconds);
        DynamicDifficultyManager.PerformDynamicDifficultyCalculations(level);
        Vantle.EventDispatcher.Raise(new LevelWonEvent(GameDifficultyManager.CurrentDifficultyName));
        PlayerModel.SetLevel(level + 1);
        MoveSegment();
        data.AddCollectionPoints(DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel);
        data.AddWinStreakPoint();
    }

    /// <summary>Purchasers who win many levels without buying are shown ads again.</summary>
    private static void MoveSegment()
    {
        var data = DataManager.Instance;
        if (!data.RemoteConfig.user_segment_config.value.enableUserSegmentSwitchLogicNumber3) return;
        if (!data.PlayerModel.IsUserSegmented || Player.currentUserSegmentGroupIndex != LiveOps.IDs.UserSegment.us_BldPurchaser) return;
        if (data.UserSegmentConfig is not { level_back_ads: >= 1 } segment || ++Player.noIAPLevels <= segment.level_back_ads) return;
        data.PlayerModel.SetUserSegmentation(LiveOps.IDs.UserSegment.us_BlendedAds, false);
    }
}

using Runtime.Manager;
using Runtime.UI;

namespace Runtime.Gameplay.Manager;

// How a level ends, what is kept of it, and how a lost one goes on.
public sealed partial class GameDirector
{
    private const int RestBeforeWin = 1200;

    /// <summary>Time for the new box to arrive and fetch what it can from the tray, before the tray may lose the level again.</summary>
    private const int RestAfterContinue = 1250;
    /// <summary>The new box takes its share of the tray before the cart comes for the rest.</summary>
    private const int RestAfterNewBox = 500;

    /// <summary>
    /// The level is won when every shelf is empty and all has settled. Boosters may empty several shelves at once: one win is enough.
    /// </summary>
    private async Task CheckLevelComplete()
    {
        if (EntitiesManager.Shelves.Exists(static shelf => !shelf.IsEmpty) || !TryEnter(LevelPhase.Emptied)) return;
        var token = Flow;
        await Frames.Until(() => GameDifficultyManager.IsAllScrewMoved, token);
        await Frames.Until(() => !AnimatingSystem.IsAnimating(), token);
        var lowest = EntitiesManager.Shelves.Min(static shelf => shelf.Transform.LocalPosition.Y);
        foreach (var shelf in EntitiesManager.Shelves) Guard.Run(() => shelf.Celebrate(lowest), shelf); // the fires fill the rest
        await Frames.Milliseconds(RestBeforeWin, token);
        EventDispatcher.GameEnded.InvokeEach(true);
    }

    /// <summary>
    /// Nothing can lose an emptied level any more. Whoever closes the game before all has settled has won it too, with all that its last
    /// food would have earned.
    /// </summary>
    protected override void OnQuit()
    {
        if (!IsBoardEmptied || !TryEnter(LevelPhase.Won)) return;
        Guard.Run(SettleAtOnce, this);
        RecordWin(SecondsPlayed);
    }

    private void SettleAtOnce()
    {
        DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel += EntitiesManager.GoldenItemsInFlight;
        for (var boxes = GameDifficultyManager.BoxesToClose; boxes > 0; boxes--) Combo.Raise();
        GameDifficultyManager.ServeWhatWaits();
    }

    /// <summary>The magnet tells only a moment later that it has taken the last food.</summary>
    private bool IsBoardEmptied => Phase == LevelPhase.Emptied
        || (Phase is LevelPhase.Playing or LevelPhase.Continuing
            && !GameDifficultyManager.IsAllScrewMoved && !EntitiesManager.HasItemsOnShelves);

    private int SecondsPlayed => (int)(Time.Now - LevelStartTime);

    /// <summary>Ends the level. However often it is raised, a level is won once, and lost once for each attempt to go on.</summary>
    private void OnGameEnded(bool isWin)
    {
        if (!TryEnter(isWin ? LevelPhase.Won : LevelPhase.Lost)) return;
        if (isWin) RecordWin(SecondsPlayed);
        else
        {
            Reports.Lost(SecondsPlayed);
            AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_lose_game);
            Guard.Run(UpdateLevelContinueType, this);
        }
        EventDispatcher.GameResultDisplayed.InvokeEach(isWin);
    }

    /// <summary>Books a win. A step that throws is logged, and the player still gets the rest.</summary>
    private void RecordWin(int seconds)
    {
        var data = DataManager.Instance;
        var run = DataManager.Transitioned;
        var level = Player.level;
        Reports.Won(seconds);
        run.HasWonLastLevel = true;
        Action[] steps =
        [
            () => data.RecordLevelPlayResult(true, seconds),
            () => data.AddStars(run.StarsEarnedInCurrentLevel),
            () => Player.AddLevelFinishTime(seconds),
            () => DynamicDifficultyManager.PerformDynamicDifficultyCalculations(level),
            () => Vantle.EventDispatcher.Raise(new LevelWonEvent(GameDifficultyManager.CurrentDifficultyName)),
            () => PlayerModel.SetLevel(level + 1),
            MoveSegment,
            () => data.AddCollectionPoints(run.GoldenItemsEarnedInCurrentLevel),
            data.AddWinStreakPoint,
            () => data.AddCoins(data.RemoteConfig.coin_in_out_config.value.baseLevelRewardCoin,
                Constant.PLACEMENT_GROUP_GIFT, Constant.PLACEMENT_WIN_LEVEL),
            () => data.SaveNow(), // in one write with its coins and with what the modules have stored for it
        ];
        foreach (var step in steps) Guard.Run(step, $"The win of level {level}");
    }

    /// <summary>Purchasers who have won many levels are shown ads again, also after further purchases.</summary>
    private static void MoveSegment()
    {
        var data = DataManager.Instance;
        if (!data.RemoteConfig.user_segment_config.value.enableUserSegmentSwitchLogicNumber3) return;
        if (!data.PlayerModel.IsUserSegmented || Player.currentUserSegmentGroupIndex != LiveOps.IDs.UserSegment.us_BldPurchaser) return;
        if (data.UserSegmentConfig is not { level_back_ads: >= 1 } segment || ++Player.noIAPLevels <= segment.level_back_ads) return;
        data.PlayerModel.SetUserSegmentation(LiveOps.IDs.UserSegment.us_BlendedAds, false);
    }

    // Going on after a lost level.

    /// <summary>What the next continue gives.</summary>
    public ContinueType CurrentLevelContinueType { get; private set; }
    public ContinueSource CurrentContinueSource { get; private set; }

    /// <summary>The screen that sold the continue says how it was paid.</summary>
    public void SetContinueSource(ContinueSource pSource) => CurrentContinueSource = pSource;

    /// <summary>Lets the next continue give all there is. The game never calls it, not even for one that was bought with money.</summary>
    public void TriggerIAPContinue() => CurrentLevelContinueType = ContinueType.AddBoxAndClearTrays;

    public void UpdateLevelContinueType() => CurrentLevelContinueType =
        BoxesContainer.IsFullSlot ? ContinueType.ClearTrays
        : DataManager.Instance.RemoteConfig.EnableClear3ItemsAfterRevive.Enabled
            || BoxesContainer.EnablePreviewBox ? ContinueType.AddBoxAndClear3
        : ContinueType.AddBox;

    /// <summary>What the next continue is sure to give, for all that offers it. The new box may make enough room by itself.</summary>
    public ContinueType PromisedContinueType =>
        CurrentLevelContinueType == ContinueType.AddBoxAndClear3 && !WillCartFollowBox ? ContinueType.AddBox : CurrentLevelContinueType;

    /// <summary>
    /// Whether the cart is sure to come after the new box of a continue: that leaves more in the tray than may stay there. A box that
    /// tray and parked cart fill at once says nothing, for the next one may fetch the rest.
    /// </summary>
    private bool WillCartFollowBox
    {
        get
        {
            var color = GameDifficultyManager.GetMostWaitingColor();
            var fetched = CacheHoles.ItemsInCache.Count(item => item.ID == color);
            var fromCart = CacheHoles.Cart.Holes.Count(hole => hole.LinkingItem?.ID == color);
            return fetched + fromCart < GameDifficultyManager.GetHoleNeedForBox(color) && CacheHoles.Surplus > fetched;
        }
    }

    private async Task ContinueLevel()
    {
        var token = Flow;
        foreach (var manager in _managers) manager.HandleLevelContinued();
        DataManager.Transitioned.AmountAddBoxOrRetryUsedInLevel++;
        Reports.Continued();
        // Counted at once, or leaving now would keep the free continue. A first one that gives all there is does not use it up.
        if (Player.reviveCount > 0 || CurrentLevelContinueType != ContinueType.AddBoxAndClearTrays) DataManager.Instance.AddReviveCount();
        try { await Task.WhenAll(GiveContinue(token), Frames.Milliseconds(RestAfterContinue, token)); }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Exception(error, ToString()); }
        await Frames.Until(() => !IsAnimationInProgress, token);
        TryEnter(LevelPhase.Playing); // unless quick players have emptied the board by now
    }

    private async Task GiveContinue(CancellationToken token)
    {
        switch (CurrentLevelContinueType)
        {
            case ContinueType.AddBoxAndClear3:
                await CacheHoles.HandleLevelContinueBoxTrayType();
                break;
            case ContinueType.AddBox:
                Reports.ContinueGave(Constant.PLACEMENT_ADD_BOX);
                BoxesContainer.AddMoreBox();
                break;
            case ContinueType.ClearTrays:
                await ClearTrayByCart();
                break;
            case ContinueType.AddBoxAndClearTrays:
                if (BoxesContainer.AddMoreBox())
                {
                    await Frames.Milliseconds(RestAfterNewBox, token);
                    await Frames.Until(() => !IsAnimationInProgress, token);
                }
                Reports.ContinueGave(Constant.PLACEMENT_ADD_BOX);
                await ClearTrayByCart();
                break;
            default:
                throw new InvalidOperationException($"Nobody gives the continue {CurrentLevelContinueType}");
        }
    }

    private Task ClearTrayByCart()
    {
        Reports.ContinueGave($"{(int)IDs.Booster.b_ShoppingCart}");
        return OnBoosterTriggered(IDs.Booster.b_ShoppingCart);
    }
}

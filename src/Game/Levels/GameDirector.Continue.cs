using Runtime.UI;

namespace Runtime.Gameplay.Manager;

/// <summary>Going on after a lost level.</summary>
public sealed partial class GameDirector
{
    /// <summary>Time for the new box to arrive and fetch what it can from the tray, before the tray may lose the level again.</summary>
    private const int RestAfterContinue = 1250;
    /// <summary>The new box takes its share of the tray before the cart comes for the rest.</summary>
    private const int RestAfterNewBox = 500;

    /// <summary>What the next continue gives.</summary>
    public ContinueType CurrentLevelContinueType { get; private set; }
    public ContinueSource CurrentContinueSource { get; private set; }

    /// <summary>The screen that sold the continue says how it was paid.</summary>
    public void SetContinueSource(ContinueSource pSource) => CurrentContinueSource = pSource;

    /// <summary>A continue that was bought with money gives all there is.</summary>
    public void TriggerIAPContinue() => CurrentLevelContinueType = ContinueType.AddBoxAndClearTrays;

    public void UpdateLevelContinueType() => CurrentLevelContinueType =
        BoxesContainer.IsFullSlot ? ContinueType.ClearTrays
        : DataManager.Instance.RemoteConfig.EnableClear3ItemsAfterRevive.Enabled
            || BoxesContainer.EnablePreviewBox ? ContinueType.AddBoxAndClear3
        : ContinueType.AddBox;

    private async Task ContinueLevel()
    {
        Phase = LevelPhase.Continuing;
        var token = Flow;
        foreach (var manager in _managers) manager.HandleLevelContinued();
        DataManager.Transitioned.AmountAddBoxOrRetryUsedInLevel++;
        Reports.Continued();
        // Counted at once, or leaving now would keep the free continue. A first one that was bought with money does not use it up.
        if (Player.reviveCount > 0 || CurrentLevelContinueType != ContinueType.AddBoxAndClearTrays) DataManager.Instance.AddReviveCount();
        try { await Task.WhenAll(GiveContinue(token), Frames.Milliseconds(RestAfterContinue, token)); }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Exception(error, ToString()); }
        await Frames.Until(() => !IsAnimationInProgress, token);
        if (Phase == LevelPhase.Continuing) Phase = LevelPhase.Playing; // quick players have emptied the board by now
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
        }
    }

    private Task ClearTrayByCart()
    {
        Reports.ContinueGave($"{(int)IDs.Booster.b_ShoppingCart}");
        return OnBoosterTriggered(IDs.Booster.b_ShoppingCart);
    }
}

using LiveOps.UI;
using Runtime.Extensions;
using Runtime.UI;

namespace Runtime.Gameplay.Manager;

// While a level is played: boosters, power-ups and combos.
public sealed partial class GameDirector
{
    private const int RestBeforeBooster = 250, MagnetArrives = 1500, ShuffleArrives = 650, HammerArrives = 500;
    private const int EasySteps = 5;

    /// <summary>Sends food that no box wants into the tray, until so much waits there.</summary>
    public void FillTray(int amount)
    {
        var food = EntitiesManager.FrontLayerItems.FindAll(item => item.IsFreeToTap && !item.IsMoveableToBox);
        foreach (var item in food.GetRandomElements(amount - CacheHoles.OccupiedHolesCount)) item.CheckMove();
    }

    private void TriggerBoosterManual(IDs.Booster type)
    {
        DataManager.Transitioned.AmountBoosterUsedInLevel++;
        OnBoosterTriggered(type, isSpent: true).Forget(ToString());
    }

    /// <summary>Boxes may have served all that it came for while it waited for the board to rest.</summary>
    private static void GiveBack(IDs.Booster type)
    {
        DataManager.Transitioned.AmountBoosterUsedInLevel--;
        DataManager.Instance.AddBooster(type, 1, $"{type}", Constant.PLACEMENT_GROUP_INGAME);
        MessagesManager.Instance.ShowToast(LevelTexts.BoosterIsKept.Get());
    }

    /// <summary>Only the cart is awaited. The others hold the interaction themselves until they end.</summary>
    /// <param name="type">Which.</param>
    /// <param name="isSpent">The player gets it back if it finds nothing to do.</param>
    private Task OnBoosterTriggered(IDs.Booster type, bool isSpent = false)
    {
        GameDifficultyManager.AddNearMissCount(1);
        DataManager.Transitioned.HasUsedBoosterBetweenStartEndLevel = true;
        return RunSequence(async token =>
        {
            switch (type)
            {
                case IDs.Booster.b_Tray:
                    Finish(CacheHoles.AddMoreHole()).Forget(ToString());
                    break;
                case IDs.Booster.b_Magnet:
                    await Frames.Milliseconds(MagnetArrives, token);
                    CheckWinAfter(Finish(BoxesContainer.HandleMagnetBoosterTriggered())).Forget(ToString());
                    break;
                case IDs.Booster.b_ShoppingCart:
                    await Finish(CacheHoles.HandleShoppingCartBoosterTriggered(0));
                    break;
                case IDs.Booster.b_Shuffle:
                    await Frames.Milliseconds(ShuffleArrives, token);
                    GameDifficultyManager.HandleShuffleBoosterTriggered().Forget(ToString());
                    break;
            }
        });

        async Task Finish(Task<bool> work)
        {
            if (!await work && isSpent) GiveBack(type);
        }
    }

    private Task OnPowerUpTriggered(IDs.PowerUp type, int amount) => RunSequence(async token =>
    {
        switch (type)
        {
            case IDs.PowerUp.p_Hammer:
                await Frames.Milliseconds(HammerArrives, token);
                await CheckWinAfter(GameDifficultyManager.HandleHammerPowerUpTriggered(amount));
                break;
            case IDs.PowerUp.p_Wand:
                await GameDifficultyManager.HandleMagicWandPowerUpTriggered(amount);
                break;
        }
    });

    /// <summary>The player can tap and lose again afterwards, also when the work throws.</summary>
    private async Task RunSequence(Func<CancellationToken, Task> work)
    {
        var token = Flow;
        using var hold = HoldInteraction();
        IsBoosterBeingUsed = true;
        try
        {
            await Frames.Milliseconds(RestBeforeBooster, token);
            await work(token);
        }
        finally
        {
            if (!token.IsCancellationRequested) IsBoosterBeingUsed = false;
        }
    }

    /// <summary>A locked shelf does not tell that a booster has emptied it.</summary>
    private async Task CheckWinAfter(Task work)
    {
        await work;
        CheckLevelComplete().Forget(ToString());
    }

    // Boxes that close in quick succession build a combo. The higher it is, the sooner it runs out.

    public int CurrentComboNumber { get; private set; }
    /// <summary>Cancelled when the next box closes before the combo has run out.</summary>
    public CancellationTokenSource ComboCancellationTokenSource { get; private set; } = new();

    private static bool IsComboV2 => DataManager.Instance.RemoteConfig.enable_combo_v2;

    /// <summary>Seconds until the combo is lost.</summary>
    public float CurrentComboDecayDuration
    {
        get
        {
            var n = CurrentComboNumber;
            if (n <= EasySteps) return 11 - n;
            if (IsComboV2) return (float)(5 * Math.Pow(.98, n - 6));
            var seconds = 6f;
            for (; n > EasySteps; n--) seconds *= .85f;
            return seconds;
        }
    }

    /// <summary>Stars that one box earns at this combo.</summary>
    public int CurrentStarEarned
    {
        get
        {
            var n = CurrentComboNumber;
            if (IsComboV2) return Math.Clamp(n, 0, 9);
            if (n <= EasySteps) return n;
            var stars = EasySteps;
            for (; n > EasySteps; n--) stars = (int)MathF.Round(stars * 1.15f, MidpointRounding.ToEven);
            return stars;
        }
    }

    private void PartialInitializeComboSystem()
    {
        EventDispatcher.GameActionProceeded += OnGameActionProceededComboSystem;
        EventDispatcher.BoxCompleted += AddComboPoint;
    }

    public void AddComboPoint(int dirariType)
    {
        CurrentComboNumber++;
        if (DataManager.Instance.IsStarChestUnlocked) DataManager.Transitioned.StarsEarnedInCurrentLevel += CurrentStarEarned;
        RestartComboTimer();
        RunResetComboAfterDelayAsync(ComboCancellationTokenSource.Token).Forget();
        MainScreen.ComboDisplay.UpdateCombo();
    }

    private void RestartComboTimer()
    {
        ComboCancellationTokenSource.Cancel();
        ComboCancellationTokenSource.Dispose();
        ComboCancellationTokenSource = new();
    }

    private async Task RunResetComboAfterDelayAsync(CancellationToken token)
    {
        await Frames.Seconds(CurrentComboDecayDuration, token);
        CurrentComboNumber = 0;
    }

    private void OnGameActionProceededComboSystem(GameActionType levelActionType)
    {
        if (levelActionType != GameActionType.LevelStarted) return;
        CurrentComboNumber = 0;
        RestartComboTimer();
        MainScreen.ComboDisplay.UpdateCombo();
    }
}

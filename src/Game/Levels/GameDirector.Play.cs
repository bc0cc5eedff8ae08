using LiveOps.UI;
using Runtime.Extensions;
using Runtime.UI;

namespace Runtime.Gameplay.Manager;

// While a level is played: boosters, power-ups and the combo.
public sealed partial class GameDirector
{
    private const int RestBeforeBooster = 250, MagnetArrives = 1500, ShuffleArrives = 650, HammerArrives = 500;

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

    /// <summary>Only the first that comes back says so: a second toast would lie over grills that the player taps by then.</summary>
    private void GiveBack(IDs.PowerUp type)
    {
        PlayerModel.AddPowerUp(type, 1, PowerUpPlacement, Constant.PLACEMENT_GROUP_INGAME);
        if (!_hasToldOfPowerUp) MessagesManager.Instance.ShowToast(LevelTexts.BoosterIsKept.Get());
        _hasToldOfPowerUp = true;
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
                    Finish(GameDifficultyManager.HandleShuffleBoosterTriggered()).Forget(ToString());
                    break;
                default:
                    await Finish(RefuseUnknown(type));
                    break;
            }
        });

        async Task Finish(Task<bool> work)
        {
            if (!await work && isSpent) GiveBack(type);
        }
    }

    /// <summary>The free ones act first. One of the player's own comes back if they have left it nothing to do.</summary>
    private Task OnPowerUpTriggered(IDs.PowerUp type, int amount)
    {
        var isSpent = _spentPowerUp == type;
        _spentPowerUp = null;
        return RunSequence(async token =>
        {
            switch (type)
            {
                case IDs.PowerUp.p_Hammer:
                    await Frames.Milliseconds(HammerArrives, token);
                    await CheckWinAfter(Finish(GameDifficultyManager.HandleHammerPowerUpTriggered(amount)));
                    break;
                case IDs.PowerUp.p_Wand:
                    await Finish(GameDifficultyManager.HandleMagicWandPowerUpTriggered(amount));
                    break;
                default:
                    await Finish(RefuseUnknown(type));
                    break;
            }
        });

        async Task Finish(Task<bool> work)
        {
            if (!await work && isSpent) GiveBack(type);
        }
    }

    private static Task<bool> RefuseUnknown(Enum tool)
    {
        Log.Error($"The level does not know what {tool} does");
        return Task.FromResult(false);
    }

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

    // The combo.

    public Combo Combo => field ??= new(this);

    public int CurrentComboNumber => Combo.Number;
    public CancellationTokenSource ComboCancellationTokenSource => Combo.Decay;
    public float CurrentComboDecayDuration => Combo.DecayDuration;
    public int CurrentStarEarned => Combo.StarsForBox;

    private void PartialInitializeComboSystem() => Combo.ListenTo(EventDispatcher);
    public void AddComboPoint(int dirariType) => Combo.Raise();
}

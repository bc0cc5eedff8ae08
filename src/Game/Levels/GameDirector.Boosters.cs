using LiveOps;
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Extensions;
using Runtime.Manager;

namespace Runtime.Gameplay.Manager;

/// <summary>Boosters: the director holds the player's taps back while one acts on the board.</summary>
public sealed partial class GameDirector
{
    private const int RestBeforeBooster = 250, MagnetArrives = 1500, RestBeforeStarters = 200, ShuffleArrives = 650, RestAfterStarter = 500;
    private const int MostForStreak = 3;

    /// <summary>Power-ups that the player brought along, then boosters that a video gave for the start of this level.</summary>
    private async Task CheckStarterBoosts(CancellationToken token)
    {
        var starters = DataManager.Transitioned.LevelStarterBoosts;
        await Frames.Milliseconds(RestBeforeStarters, token);
        foreach (var powerUp in Enum.GetValues<IDs.PowerUp>())
        {
            await Frames.Until(IsFreeForStarter, token);
            if (TakePowerUp(powerUp, starters) is > 0 and var amount) EventDispatcher.PowerUpTriggered?.Invoke(powerUp, amount);
        }
        while (starters.Count > 0)
        {
            await Frames.Until(IsFreeForStarter, token);
            var name = starters[0];
            starters.RemoveAt(0);
            if (!Enum.TryParse<IDs.Booster>(name, out var booster)) continue;
            EventDispatcher.BoosterTriggered?.Invoke(booster);
            await Frames.Milliseconds(RestAfterStarter, token);
        }
    }

    private bool IsFreeForStarter() =>
        HasAllowLevelInteraction && !IsBoosterBeingUsed && !MainScreen.IsBusy(true) && !TutorialManager.Instance.IsBusy;

    /// <summary>
    /// How often a power-up acts now: for wins in a row, for a video, and once for one of the player's own, which is spent.
    /// </summary>
    private static int TakePowerUp(IDs.PowerUp type, List<string> starters)
    {
        var data = DataManager.Instance;
        var amount = data.IsWinStreakActive ? Math.Min(Player.winStreak, MostForStreak) : 0;
        if (starters.Remove($"{type}")) amount++;
        if (!DataManager.Transitioned.IsPowerUpActive(type)) return amount;
        var isUnlimited = data.PlayerModel.GetInfDuration(type == IDs.PowerUp.p_Hammer
            ? IDs.InfDuration.inf_Hammer
            : IDs.InfDuration.inf_Wand) > 0;
        if (!isUnlimited && data.PlayerModel.GetPowerUp(type) < 1) return amount; // the switch stays on from level to level
        if (!isUnlimited) data.PlayerModel.AddPowerUp(type, -1, "_used_in_game", Constant.PLACEMENT_GROUP_INGAME);
        return amount + 1;
    }

    /// <summary>Sends food that no box wants into the tray, until so much waits there.</summary>
    public void FillTray(int amount)
    {
        var food = EntitiesManager.FrontLayerItems.FindAll(item => item.IsFreeToTap && !item.IsMoveableToBox);
        foreach (var item in food.GetRandomElements(amount - CacheHoles.OccupiedHolesCount)) item.CheckMove();
    }

    private void TriggerBoosterManual(IDs.Booster type)
    {
        DataManager.Transitioned.AmountBoosterUsedInLevel++;
        OnBoosterTriggered(type).Forget(ToString());
    }

    private async Task OnBoosterTriggered(IDs.Booster type)
    {
        var token = Flow;
        HasAllowLevelInteraction = false;
        IsBoosterBeingUsed = true;
        GameDifficultyManager.AddNearMissCount(1);
        DataManager.Transitioned.HasUsedBoosterBetweenStartEndLevel = true;
        await Frames.Milliseconds(RestBeforeBooster, token);
        if (type == IDs.Booster.b_Magnet) await Frames.Milliseconds(MagnetArrives, token);
        if (type == IDs.Booster.b_Shuffle) await Frames.Milliseconds(ShuffleArrives, token);
        LetPlayOnAfter(ActOnBoard(type), token).Forget(ToString());
        IsBoosterBeingUsed = false;
    }

    private async Task OnPowerUpTriggered(IDs.PowerUp type, int amount)
    {
        var token = Flow;
        HasAllowLevelInteraction = false;
        IsBoosterBeingUsed = true;
        await Frames.Milliseconds(RestBeforeBooster, token);
        await LetPlayOnAfter(type == IDs.PowerUp.p_Hammer
            ? GameDifficultyManager.HandleHammerPowerUpTriggered(amount)
            : GameDifficultyManager.HandleMagicWandPowerUpTriggered(amount), token);
    }

    private Task ActOnBoard(IDs.Booster type) => type switch
    {
        IDs.Booster.b_Tray => CacheHoles.AddMoreHole(),
        IDs.Booster.b_Magnet => BoxesContainer.HandleMagnetBoosterTriggered(),
        IDs.Booster.b_Shuffle => GameDifficultyManager.HandleShuffleBoosterTriggered(),
        _ => CacheHoles.HandleShoppingCartBoosterTriggered(),
    };

    /// <summary>Whatever becomes of the booster, the player may tap again.</summary>
    private async Task LetPlayOnAfter(Task work, CancellationToken token)
    {
        try { await work; }
        finally
        {
            if (!token.IsCancellationRequested)
            {
                HasAllowLevelInteraction = true;
                IsBoosterBeingUsed = false;
            }
        }
        CheckLevelComplete().Forget(ToString()); // locked shelves do not tell that they were emptied
    }
}

using LiveOps;
using LiveOps.Data;

namespace Runtime.Gameplay.Manager;

/// <summary>Boosters: the director holds the player's taps back while one acts on the board.</summary>
public sealed partial class GameDirector
{
    private const int RestBeforeBooster = 250, MagnetArrives = 1500, RestBeforeStarters = 200, RestAfterStarter = 500;

    /// <summary>Whether the board can do this already.</summary>
    public static bool Knows(IDs.Booster type) => type is IDs.Booster.b_Tray or IDs.Booster.b_Magnet;

    /// <summary>Boosters that the player has earned for the start of this level.</summary>
    private async Task CheckStarterBoosts(CancellationToken token)
    {
        var starters = DataManager.Transitioned.LevelStarterBoosts;
        await Frames.Milliseconds(RestBeforeStarters, token);
        while (starters.Count > 0)
        {
            await Frames.Until(() => HasAllowLevelInteraction && !MainScreen.IsBusy(true), token);
            var name = starters[0];
            starters.RemoveAt(0);
            if (!Enum.TryParse<IDs.Booster>(name, out var booster) || !Knows(booster)) continue;
            EventDispatcher.BoosterTriggered?.Invoke(booster);
            await Frames.Milliseconds(RestAfterStarter, token);
        }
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
        LetPlayOnAfter(ActOnBoard(type), token).Forget(ToString());
        IsBoosterBeingUsed = false;
    }

    private Task ActOnBoard(IDs.Booster type) => type switch
    {
        IDs.Booster.b_Tray => CacheHoles.AddMoreHole(),
        IDs.Booster.b_Magnet => BoxesContainer.HandleMagnetBoosterTriggered(),
        _ => Task.CompletedTask,
    };

    /// <summary>Whatever becomes of the booster, the player may tap again.</summary>
    private async Task LetPlayOnAfter(Task work, CancellationToken token)
    {
        try { await work; }
        finally
        {
            if (!token.IsCancellationRequested) HasAllowLevelInteraction = true;
        }
        await CheckLevelComplete(); // locked shelves do not tell that they were emptied
    }
}

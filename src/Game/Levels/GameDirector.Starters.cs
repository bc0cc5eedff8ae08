using Runtime.Manager;

namespace Runtime.Gameplay.Manager;

// What acts by itself when a level begins: power-ups that the player brought along, and gifts for this start.
public sealed partial class GameDirector
{
    private const int RestBeforeStarters = 200, RestAfterPowerUp = 2000, RestAfterBooster = 500;
    private const int MostForStreak = 3;

    /// <summary>For pictures of untouched boards: nothing acts at the start of a level.</summary>
    public bool AUTO_CAPTURE_SCREEN { get; set; }

    /// <summary>A gift leaves its list when it acts, so that a level that is left early neither loses it nor gives it twice.</summary>
    private async Task CheckStarterBoosts(CancellationToken token)
    {
        if (AUTO_CAPTURE_SCREEN) return;
        var starters = DataManager.Transitioned.LevelStarterBoosts;
        await Frames.Milliseconds(RestBeforeStarters, token);
        foreach (var powerUp in Enum.GetValues<IDs.PowerUp>())
        {
            await WaitForTurn(token);
            var amount = TakePowerUp(powerUp, starters);
            if (amount < 1) continue;
            EventDispatcher.PowerUpTriggered?.Invoke(powerUp, amount);
            await Frames.Milliseconds(RestAfterPowerUp, token);
        }
        foreach (var name in starters.Distinct().ToList())
        {
            await WaitForTurn(token);
            starters.RemoveAll(name.Equals);
            if (!Enum.GetNames<IDs.Booster>().Contains(name))
            {
                Log.Error("Invalid content type for " + name);
                continue;
            }
            EventDispatcher.BoosterTriggered?.Invoke(Enum.Parse<IDs.Booster>(name));
            await Frames.Milliseconds(RestAfterBooster, token);
        }
    }

    /// <summary>Nothing is spent on a level that is decided.</summary>
    private Task WaitForTurn(CancellationToken token) =>
        Frames.Until(() => MayPlayerAct && !IsBoosterBeingUsed && !TutorialManager.Instance.IsBusy, token);

    /// <summary>How often a power-up acts now: for wins in a row, for a gift, and for one of the player's own, which is spent.</summary>
    private static int TakePowerUp(IDs.PowerUp type, List<string> starters)
    {
        var data = DataManager.Instance;
        var amount = data.IsWinStreakActive ? Math.Clamp(Player.winStreak, 0, MostForStreak) : 0;
        if (starters.RemoveAll($"{type}".Equals) > 0) amount++;
        if (!DataManager.Transitioned.IsPowerUpActive(type)) return amount;
        var unlimited = type == IDs.PowerUp.p_Hammer ? IDs.InfDuration.inf_Hammer : IDs.InfDuration.inf_Wand;
        if (data.PlayerModel.GetInfDuration(unlimited) > 0) return amount + 1;
        if (data.PlayerModel.GetPowerUp(type) < 1) return amount; // the switch stays on from level to level
        data.PlayerModel.AddPowerUp(type, -1, "_used_in_game", Constant.PLACEMENT_GROUP_INGAME);
        return amount + 1;
    }
}

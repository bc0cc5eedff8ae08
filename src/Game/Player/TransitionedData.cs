namespace Runtime.Manager.Data;

/// <summary>What one launch remembers across scenes and never saves.</summary>
public sealed class TransitionedData
{
    // What happened in the running level.
    public bool HasWatchedRewardAdsBetweenStartEndLevel { get; set; }
    public bool HasUsedBoosterBetweenStartEndLevel { get; set; }
    public int StarsEarnedInCurrentLevel { get; set; }
    public int GoldenItemsEarnedInCurrentLevel { get; set; }
    public int AmountBoosterUsedInLevel { get; set; }
    public int AmountAddBoxOrRetryUsedInLevel { get; set; }

    /// <summary>The loading screen waits for this after a scene change.</summary>
    public bool IsSceneReady { get; set; }
    /// <summary>Since offers for money last opened by themselves.</summary>
    public int NumberOfTimesReturnedToMainMenu { get; set; }
    public int PiggyCoinsEarnedInLastLevel { get; set; }
    public bool HasWonLastLevel { get; set; }
    public int StarsEarnedInLastPlaySession { get; set; }
    public bool IsAutoPlayActive { get; set; }
    /// <summary>Boxes that the difficulty system still owes the player for a booster.</summary>
    public int SpawnRescueBoxCount { get; set; }
    public Dictionary<IDs.PowerUp, bool> PowerUpActiveStatus { get; } = [];
    /// <summary>Names of boosters and power-ups that the next level starts with.</summary>
    public List<string> LevelStarterBoosts { get; } = [];

    /// <summary>Whether the player takes this power-up into the next level. Without a choice it is noted as not taken.</summary>
    public bool IsPowerUpActive(IDs.PowerUp powerUp)
    {
        PowerUpActiveStatus.TryAdd(powerUp, false);
        return PowerUpActiveStatus[powerUp];
    }

    public void SetPowerUpActive(IDs.PowerUp powerUp, bool isActive) => PowerUpActiveStatus[powerUp] = isActive;

    public void ResetWhenShowIAPPopups() => NumberOfTimesReturnedToMainMenu = 0;

    /// <summary>Clears what the last levels brought, once the home screen has shown it.</summary>
    public void ResetAtEndMenu()
    {
        PiggyCoinsEarnedInLastLevel = 0;
        HasWonLastLevel = false;
        StarsEarnedInLastPlaySession = 0;
    }

    public void ResetAtStartLevel()
    {
        HasWatchedRewardAdsBetweenStartEndLevel = HasUsedBoosterBetweenStartEndLevel = false;
        StarsEarnedInCurrentLevel = GoldenItemsEarnedInCurrentLevel = AmountBoosterUsedInLevel = AmountAddBoxOrRetryUsedInLevel = 0;
    }
}

using Runtime.UI;

namespace Runtime;

/// <summary>Unlock levels, free starts and lives: the numbers that balance the game. Remote values may replace them.</summary>
public sealed class BalancingConfig
{
    public EnumTypedObject<IDs.Booster, int>[]? boosterUnlockLevels;
    public EnumTypedObject<IDs.PowerUp, int>[]? powerUpUnlockLevels;
    /// <summary>Power-ups of a kind that a player starts with; at least one.</summary>
    public int unlockPowerUpFreeAmount;
    public bool isFirstReviveFree;
    /// <summary>Seconds until a life grows back.</summary>
    public int liveCooldownTime;
    public bool enableBacklineViewTutorial;
    public int startShowPopupRatingStartLevel;

    /// <summary>The player level that opens a booster; 0 when none is given.</summary>
    public int GetBoosterUnlockLevel(IDs.Booster booster) => boosterUnlockLevels?.FirstOrDefault(p => p.type == booster).pairedObject ?? 0;
    public int GetPowerUpUnlockLevel(IDs.PowerUp powerUp) => powerUpUnlockLevels?.FirstOrDefault(p => p.type == powerUp).pairedObject ?? 0;
}

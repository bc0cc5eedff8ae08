/*
 * Fires one booster or power-up per stage over a level that LevelScreenStages.At has loaded. The
 * action raises the same dispatcher events that the game listens to, three seconds after loading,
 * and the last argument says how long after that to look: Hammer is seen at 3 + 1.6 = 4.6 seconds.
 */
using LiveOps;
using LiveOps.Data;
using Runtime.Gameplay.Manager;
using Runtime.UI;

namespace Stages;

/// <summary>Boosters and power-ups at work over the board.</summary>
[Stages]
public static class BoosterStages
{
    private const int Level = 48;

    public static Stage Magnet => LevelScreenStages.At(Level, static hub => hub.BoosterTriggered!(IDs.Booster.b_Magnet), 1.3f);
    public static Stage Shuffle => LevelScreenStages.At(Level, static hub => hub.BoosterTriggered!(IDs.Booster.b_Shuffle), 1.3f);
    public static Stage Hammer => LevelScreenStages.At(Level, static hub => hub.PowerUpTriggered!(IDs.PowerUp.p_Hammer, 1), 1.6f);
    public static Stage Wand => LevelScreenStages.At(Level, static hub => hub.PowerUpTriggered!(IDs.PowerUp.p_Wand, 1), .9f);
    public static Stage HammerForStreak => LevelScreenStages.At(Level, static hub => StrikeForStreak(hub, IDs.PowerUp.p_Hammer), 2.4f);
    public static Stage WandForStreak => LevelScreenStages.At(Level, static hub => StrikeForStreak(hub, IDs.PowerUp.p_Wand), .9f);

    /// <summary>
    /// The streak is written before the event is raised, so listeners already find a streak of two.
    /// The strike count is GameDirector.StreakStrikes instead of 1.
    /// </summary>
    private static void StrikeForStreak(GameEventDispatcher hub, IDs.PowerUp type)
    {
        DataManager.Instance.PlayerData.winStreak = 2;
        hub.PowerUpTriggered!(type, GameDirector.StreakStrikes);
    }

    /// <summary>A new booster is about to fly to its button.</summary>
    public static Stage Unlocked =>
        LevelScreenStages.At(6, static _ => Scenes.FindFirst<PopupUnlockBooster>()!.Owner.Find("Frame/Claim")!.Get<Button>()!.Click());
}

/*
 * Runs the definition hooks of the features one after another, in the order written. The hooks are
 * partial methods that return void, so one that no feature implements drops out together with its
 * call, and the build still succeeds.
 */
namespace LiveOps;

// Each feature implements its hook in its own folder and registers its buttons and panels there.
public static partial class GameScenes
{
    /// <summary>
    /// A hook that throws ends the run, and the features after it stay undefined.
    /// </summary>
    private static void DefineFeatures()
    {
        DefineChests();
        DefineDailyRewards();
        DefineOnlineRewards();
        DefineCollection();
        DefineProfile();
        DefineOffers();
        DefineEndlessSale();
        DefineBattlePass();
        DefineRace();
        DefineWinStreakRace();
        DefineBlitz();
        DefineDeliveryChamp();
        DefineMagicCauldron();
    }

    /// <summary>
    /// A new feature needs its declaration here and its call above.
    /// </summary>
    static partial void DefineChests();
    static partial void DefineDailyRewards();
    static partial void DefineOnlineRewards();
    static partial void DefineCollection();
    static partial void DefineProfile();
    static partial void DefineOffers();
    static partial void DefineEndlessSale();
    static partial void DefineBattlePass();
    static partial void DefineRace();
    static partial void DefineWinStreakRace();
    static partial void DefineBlitz();
    static partial void DefineDeliveryChamp();
    static partial void DefineMagicCauldron();
}

/*
 * Stages rewards flying into the counters at home. The private AtHome builds the scene with few
 * lives, waits, and then lets the stage give rewards to the player and start the matching tween
 * from a spot made by Place.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;

namespace Stages;

/// <summary>Rewards on their way into the counters at home.</summary>
[Stages]
public static class FlyInStages
{
    public static Stage Together => AtHome(1.9f, static player =>
    {
        player.AddCurrency(IDs.Currency.c_Coin, 250, "", "");
        player.AddCurrency(IDs.Currency.c_Live, 3, "", "");
        player.AddBooster(IDs.Booster.b_Magnet, 2, "", "");
        // These amounts repeat what the player was just given; change both together, or the flight
        // shows something else than the counters gain.
        RewardConfig[] rewards = [new(IDs.RwType.r_Currency, IDs.c_Coin, 250), new(IDs.RwType.r_Currency, IDs.c_Live, 3),
            new(IDs.RwType.r_Booster, IDs.b_Magnet, 2)];
        TweenFXManager.Instance!.TweenRewards(rewards, Place(0), Place(300), Place(-300));
    });

    public static Stage UnlimitedLives => AtHome(2.2f, static player =>
    {
        player.AddInfDuration(IDs.InfDuration.inf_Live, 1800, "");
        TweenFXManager.Instance!.TweenInfLive(Place(0), null, IDs.inf_Live, 1800);
    });

    /// <summary>
    /// A tween needs a rect to start from, so a box of 1 by 1 is added on a screen of its own.
    /// </summary>
    private static UiRect Place(float x)
    {
        var place = Ui.Box("Place", 1, 1).At(x, -100);
        Scenes.Active.Add(Ui.Screen("Source").With(place));
        return place.Rect;
    }

    private static Stage AtHome(float lookAfter, Action<PlayerModel> give) => new(() =>
    {
        var data = DataManager.Instance;
        data.PlayerData.level = 4;
        data.PlayerData.live = 2;
        GameScenes.Define();
        HomeScene.Build(Scenes.Active);
        // Instance is read only after the build. With a look of 1.9, the wait of 1.2 leaves .7 for
        // the flight.
        TweenFXManager.Instance!.After(1.2f, () => give(data.PlayerModel));
    })
    { LookAfter = lookAfter };
}

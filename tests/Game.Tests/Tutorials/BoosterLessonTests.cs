/*
 * Plays level 9 up to the lesson on the shopping cart. A press in an empty corner must leave the
 * lesson running and the four filled holes as they are. Only then is the cart pressed, which must
 * end the lesson, empty the tray and cost one cart.
 */
using LiveOps;
using Runtime.Definition;
using Runtime.Manager;

namespace GameTests;

public sealed class BoosterLessonTests : PlayerSession
{
    private static bool Teaches => TutorialManager.Instance.ActiveTutorialHandler != null;

    /// <summary>The lesson has filled the tray. Any other press would leave the player alone with that.</summary>
    [Fact]
    public void OnlyTheCartEndsItsLessonAndTakesItsFoodAway()
    {
        App.Step();
        GameScenes.Define();
        Data.PlayerData.level = 9;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        App.RunUntil(() => Sees("PopupUnlockBooster/Frame/Claim"));
        App.Run(1);
        App.Tap("PopupUnlockBooster/Frame/Claim");
        App.RunUntil(static () => Teaches);
        Assert.Equal(4, Director.CacheHoles.LinkedHolesCount);
        App.Tap(Vector2.One);
        App.Run(1);
        Assert.Equal((true, 4), (Teaches, Director.CacheHoles.LinkedHolesCount));

        // Read after the claim, so the comparison below sees only the one cart that the press
        // spends.
        var gift = Data.GetBoosters(IDs.Booster.b_ShoppingCart);
        App.Tap("Boosters/b_ShoppingCart/b_ShoppingCart");
        App.RunUntil(static () => Director.CacheHoles.IsCacheEmpty(), limit: 5);
        App.RunUntil(static () => Director.IsReadyForTap, limit: 5);
        Assert.Equal((false, gift - 1), (Teaches, Data.GetBoosters(IDs.Booster.b_ShoppingCart)));
    }
}

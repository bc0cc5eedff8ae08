using LiveOps;
using Runtime;
using Runtime.Definition;
using Runtime.Manager;

namespace GameTests;

public sealed class BoosterLessonTests : PlayerSession
{
    private static bool Teaches => TutorialManager.Instance.ActiveTutorialHandler != null;

    /// <summary>The food on the tray is the lesson's, so it goes again, and the player keeps the gift.</summary>
    [Theory]
    [InlineData("Boosters/b_ShoppingCart/b_ShoppingCart"), InlineData(null)]
    public void TheCartsLessonLeavesAnEmptyTrayWhereverThePressLands(string? button)
    {
        App.Step();
        GameScenes.Define();
        Data.PlayerData.level = 9;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        App.RunUntil(() => Sees("PopupUnlockBooster/Frame/Claim"));
        App.Run(1);
        var gift = Data.GetBoosters(IDs.Booster.b_ShoppingCart);
        App.Tap("PopupUnlockBooster/Frame/Claim");
        App.RunUntil(static () => Teaches);
        App.Run(1.2f);
        Assert.Equal(4, Director.CacheHoles.OccupiedHolesCount);
        Assert.False(Sees("Back row/Hand")); // one hand at a time

        if (button != null) App.Tap(button);
        else App.Tap(Vector2.One);
        App.RunUntil(static () => Director.CacheHoles.IsCacheEmpty(), limit: 5);
        App.RunUntil(static () => Director.IsReadyForTap, limit: 5);
        Assert.Equal((false, gift), (Teaches, Data.GetBoosters(IDs.Booster.b_ShoppingCart)));
    }
}

using LiveOps.Data;
using LiveOps.UI;

namespace Stages;

/// <summary>The level chest and the star chest.</summary>
[Stages]
public static class ChestStages
{
    /// <summary>The star chest is full, and about to fly.</summary>
    public static Stage Buttons => AtHome.Stage(14, arrange: static data => data.PlayerData.currentStars = 120, lookAfter: .8f);

    /// <summary>Back from the win that filled both chests, which open after its coins and points have landed.</summary>
    public static Stage Filled => new(static () =>
    {
        Win(AtHome.Open(10, static data => data.PlayerData.currentStars = 90)).Forget();

        static async Task Win(HomeUIRoot home)
        {
            await Frames.Until(() => home.PageMain.initialized);
            await Frames.Next();
            AtHome.Leave();
            await Frames.Next();
            var data = DataManager.Instance;
            data.PlayerModel.SetLevel(11);
            data.AddStars(30);
            data.AddCoins(40, "", "");
            HomeScene.Build(Scenes.Active);
        }
    })
    { LookAfter = 2.6f };

    public static Stage LevelInfo => AtHome.Stage(14, static home => home.PageMain.BtnLevelChest!.Open());

    public static Stage StarInfo =>
        AtHome.Stage(14, static home => home.PageMain.BtnStarChest!.Open(), static data => data.PlayerData.currentStars = 64);
}

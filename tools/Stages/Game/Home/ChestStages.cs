namespace Stages;

/// <summary>The level chest and the star chest.</summary>
[Stages]
public static class ChestStages
{
    /// <summary>The star chest is full, and about to fly.</summary>
    public static Stage Buttons => AtHome.Stage(14, arrange: static data => data.PlayerData.currentStars = 120, lookAfter: .8f);

    public static Stage LevelInfo => AtHome.Stage(14, static home => home.PageMain.BtnLevelChest!.Open());

    public static Stage StarInfo =>
        AtHome.Stage(14, static home => home.PageMain.BtnStarChest!.Open(), static data => data.PlayerData.currentStars = 64);
}

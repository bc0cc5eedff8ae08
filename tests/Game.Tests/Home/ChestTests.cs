/*
 * Follows the level chest and the star chest from the counters on their buttons to the claims in
 * the saved data. Tests prepare level and stars, arrive at home, and compare what the buttons show
 * with Claims, which reads the saved lists.
 */
using LiveOps.UI;
using Stages;

namespace GameTests;

public sealed class ChestTests : HomeSession
{
    private static ChestButton LevelChest => Home.PageMain.BtnLevelChest!;
    private static ChestButton StarChest => Home.PageMain.BtnStarChest!;
    private static (int Levels, int Stars) Claims =>
        (Data.RewardModel.data.levelChestsClaimed.Count, Data.RewardModel.data.starChestsClaimed.Count);

    /// <summary>
    /// Waits for a chest and taps the same spot until no panel is left. The cap on taps makes a
    /// chest that will not close fail the test.
    /// </summary>
    private void OpenAndCloseChest()
    {
        App.RunUntil(static () => Panels.TopPanel is PopupRewardChest, limit: 8);
        for (var taps = 0; Panels.TopPanel != null; taps++)
        {
            Assert.InRange(taps, 0, 20);
            App.Tap(new Vector2(540, 1100));
            App.Run(.2f);
        }
    }

    [Fact]
    public void AWinFillsBothChestsWhichOpenInTurnAndEveryCounterEndsAtItsSavedValue()
    {
        Arrive(10, static data => data.PlayerData.currentStars = 90);
        ComeBackAfter(static () =>
        {
            Data.PlayerModel.SetLevel(11);
            Data.AddStars(30);
            Data.AddCoins(40, "", "");
        });
        App.Run(.5f);
        // The data already hold 120 stars, but the counters still show the values from before the
        // win. The star chest then takes 100, which leaves 20.
        Assert.Equal((4, 90), (LevelChest.CurrentValue, StarChest.CurrentValue));

        OpenAndCloseChest();
        Assert.Equal((2, 0), Claims);
        OpenAndCloseChest();
        Assert.Equal((2, 1), Claims);
        App.RunUntil(static () => Home.IsReady, limit: 8);
        App.Run(.5f);
        Assert.Equal(
            new { LevelChestCurrentValue = 0, CurrentValue = 20, ShownCoins = Data.PlayerData.coins },
            new { LevelChestCurrentValue = LevelChest.CurrentValue, StarChest.CurrentValue, ShownCoins });

        App.Tap("StarChestButton");
        Assert.IsType<PopupStarChestInfo>(Panels.TopPanel);
        Assert.Equal((2, 1), Claims);
    }

    [Fact]
    public void AChestIsOnDiskBeforeItIsOpenedAndDoesNotComeAgain()
    {
        AtHome.Open(8, static data => data.PlayerData.currentStars = 130);
        App.RunUntil(static () => Panels.TopPanel is PopupRewardChest, limit: 5);
        // Copied while the popup still waits for its first tap. Finding the coin balance of the
        // restarted game in this copy shows that the reward was credited before the chest was
        // opened.
        var owned = Data.PlayerData.ToJson();

        KillAndRestart();
        Assert.Equal((30, 1), (Data.PlayerData.currentStars, Claims.Stars));
        Assert.Contains($"\"coins\":{Data.PlayerData.coins},", owned);
        Arrive(8);
        Assert.Equal(1, Claims.Stars);
    }

    [Theory]
    [InlineData(2, false, false), InlineData(3, true, false), InlineData(7, true, false), InlineData(8, true, true)]
    public void EachChestShowsFromItsLevelOn(int level, bool levelChest, bool starChest)
    {
        Arrive(level);
        Assert.Equal((levelChest, starChest), (IsShown(Home.PageMain.BtnLevelChest), IsShown(Home.PageMain.BtnStarChest)));

        // A button that is null counts as not shown.
        static bool IsShown(ChestButton? button) => button is { IsActiveAndEnabled: true };
    }
}

using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.UI;
using Stages;

namespace GameTests;

/// <summary>Closes the game in place of a video, wherever one pays what the player keeps.</summary>
public sealed class ClosedInsteadOfTheAdTests : HomeSession
{
    private const int Lives = 2;
    private static readonly RewardConfig s_coins = RewardConfig.Coins(100);

    private static int Goods => Coins + Data.PlayerData.live + Data.PlayerData.powerUps.Sum(static powerUp => powerUp.v);

    [Theory]
    [InlineData("chest", 100)]
    [InlineData("collection", 100)]
    [InlineData("lives", 5 - Lives)]
    [InlineData("power-up", 1)]
    [InlineData("gift", 60)]
    [InlineData("shop", 40)]
    [InlineData("level won", 80)]
    [InlineData("level lost", 5)]
    public void AWatchedVideoPaysOnceAndOneThatIsLeftEarlyNever(string place, int gain)
    {
        foreach (var (seconds, closes, paid) in new[] { (4.9f, false, 0), (5.1f, false, gain), (6, true, gain) })
        {
            StartAnew(Time.UtcNow);
            App.Step();
            StartServices();
            AskForVideo(place);
            App.RunUntil(() => Sees("Ad"));
            var before = Goods;
            App.Run(seconds);
            if (closes) App.Tap("Ad/Close"); // it still fades
            App.Quit();
            for (var start = 0; start < 2; start++)
            {
                KillAndRestart();
                Assert.Equal((seconds, paid), (seconds, Goods - before));
            }
        }
    }

    private void AskForVideo(string place)
    {
        switch (place)
        {
            case "level won":
                Show(LevelScreenStages.WinReward);
                App.Tap("Claim more");
                return;
            case "level lost":
                Show(LevelScreenStages.OutOfLives);
                break;
            default:
                AskAtHome(place);
                return;
        }
        App.Tap("Video");
    }

    private void Show(Stage stage)
    {
        stage.Show();
        App.Run(stage.LookAfter);
    }

    private void AskAtHome(string place)
    {
        Arrive(20, static data =>
        {
            OfferStages.KeepQuiet(data);
            data.PlayerData.live = Lives;
            data.SetUpHasCompletedTutorial(LiveOpsFeature.OnlineRewards);
        });
        App.Run(2); // the first video loads
        var button = "Video";
        switch (place)
        {
            case "chest":
                Panels.ShowPopupRewardGift([s_coins], ChestType.LevelChest);
                App.Run(5); // it opens by itself
                break;
            case "collection":
                var picture = Home.PageMain.Owner.Add(RewardView.Build());
                picture.Init(s_coins);
                Home.TweenFXManager.ShowPopupTweenReward(s_coins, picture.Owner, null, pCanX2: true, "collection");
                break;
            case "lives":
                Panels.ShowPanelBuyLive();
                break;
            case "power-up":
                PopupBuyPowerUp.Open(IDs.PowerUp.p_Wand);
                break;
            case "gift":
                App.Tap("OnlineRewardButton");
                button = "Video gift 1/Watch";
                break;
            case "shop":
                App.Tap("tab-shop");
                button = "Free gift/Watch";
                break;
        }
        App.Run(1);
        App.Tap(button);
    }
}

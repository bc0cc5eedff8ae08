/*
 * Checks that a reward for a video survives closing the game during the ad, and is paid only if
 * the video ran long enough. PaidAfter plays one whole round: a new game, a request at a named
 * place, some seconds of the ad, quitting and starting again. It returns how much the player's
 * goods have grown. AskForVideo and AskAtHome lead to the button of each place, so a new place
 * needs a case there and a line of test data.
 */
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
    /// <summary>
    /// Below the full five, so that the video for lives has something to refill: 5 - 2 = 3.
    /// </summary>
    private const int Lives = 2;
    private static readonly RewardConfig s_coins = RewardConfig.Coins(100);

    /// <summary>
    /// One sum over all kinds of goods lets the same check serve each place.
    /// </summary>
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
        // The two spans lie closely around the five seconds from which a video pays.
        Assert.Equal(0, PaidAfter(place, 4.9f));
        Assert.Equal(gain, PaidAfter(place, 5.1f));
    }

    [Fact]
    public void ItPaysInEveryFrameInWhichTheAdFades()
    {
        // The frame stands in both tuples only so that a failure names it.
        for (var frame = 0; frame < 15; frame++) Assert.Equal((frame, 40), (frame, PaidAfter("shop", 5.1f, frame)));
    }

    /// <summary>What a video has brought when the game is started again.</summary>
    /// <param name="place">Where the video is asked for.</param>
    /// <param name="seconds">How long it is watched.</param>
    /// <param name="fadingFrames">So long after a press on its cross the game is closed. Null without that press.</param>
    private int PaidAfter(string place, float seconds, int? fadingFrames = null)
    {
        StartAnew(Time.UtcNow);
        App.Step();
        StartServices();
        AskForVideo(place);
        App.RunUntil(() => Sees("Ad"));
        // Taken while the ad is up, so that nothing gained or spent on the way there counts.
        var before = Goods;
        App.Run(seconds);
        if (fadingFrames != null) App.Tap("Ad/Close");
        // Without a press on the cross fadingFrames is null, the comparison is false and no frame
        // passes.
        for (var frame = 0; frame < fadingFrames; frame++) App.Step();
        App.Quit();
        KillAndRestart();
        var paid = Goods - before;
        // A second start must change nothing. A reward that is handed out at each launch would
        // show here.
        KillAndRestart();
        Assert.Equal(paid, Goods - before);
        return paid;
    }

    private void AskForVideo(string place)
    {
        switch (place)
        {
            // The win screen has a button of its own and returns after tapping it, while the lost
            // level goes on to the shared tap on Video below.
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
        // The name most places share. The gift and the shop show several buttons and set a path
        // instead.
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

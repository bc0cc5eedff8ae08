/*
 * Plays the end of a won level with ads and checks that the player gets the pay and is not held
 * up. Win starts the services and shows the win screen with an interstitial due. From there
 * "Claim" leads through the interstitial to the home screen, and "Claim more" through a video to a
 * multiple of the pay. The tests disturb this path with lost, expired and early closed ads, then
 * compare the stored coins or the counter at home.
 */
using Desktop.Ads;
using LiveOps;
using LiveOps.UI;
using Pexa;
using Pexa.Advertisement.Max;
using Runtime.Gameplay.Manager;
using Stages;
using Vantle.UI;

namespace GameTests;

/// <summary>A won level with the services that the program plugs in.</summary>
public sealed class WinWithAdsTests : PlayerSession
{
    private const int StartCoins = 2450, Pay = 40;

    private static string ShownCoins => GameDirector.Instance.MainScreen.Frame.Find("Head/Coins")!.GetInChildren<Label>()!.Text;

    /// <summary>The pay is the player's at once; what is shown of it comes later.</summary>
    private void Win()
    {
        App.Step();
        StartServices();
        // Skips the interval that has to lie between ads; otherwise "Claim" would go home without
        // one.
        App.Skip(Data.RemoteConfig.AdsInterval);
        LevelScreenStages.WinReward.Show();
        App.Run(LevelScreenStages.WinReward.LookAfter);
        // 2490 coins are stored while the screen still says 2450.
        Assert.Equal((StartCoins + Pay, $"{StartCoins}"), (Data.PlayerData.coins, ShownCoins));
    }

    /// <summary>They fly at home, where the player goes from here.</summary>
    private static void AssertCoinsAreAtHome() =>
        Assert.Equal(StartCoins + Pay, HomeUIRoot.Instance!.TweenFXManager.GetCurrencyView(IDs.Currency.c_Coin)!.CurrentValue);

    [Fact]
    public void TheWayHomeBeginsAfterTheInterstitial()
    {
        Win();
        App.Tap("Claim");
        App.Run(1.5f);
        // The ad still covers the screen, so the counter must not have moved yet.
        Assert.Equal($"{StartCoins}", ShownCoins);
        App.Tap("Ad/Close");
        App.Run(3);
        AssertCoinsAreAtHome();
    }

    [Fact]
    public void AnInterstitialWhoseCloseIsNeverReportedLetsThePlayerGoOn()
    {
        Win();
        ((TestAds)IGlobalService<IAdMediation>.Global!).Market.LostCloseShare = 1;
        App.Tap("Claim");
        App.Run(1.5f);
        App.Tap("Ad/Close");
        App.Run(1);
        // The close of the ad was not reported, so the screen has to accept a second press.
        App.Tap("Claim", allowOthers: true);
        App.Run(3);
        AssertCoinsAreAtHome();
    }

    /// <summary>An ad that was ready may have expired whenever it is asked for again. Each way to claim stays open then.</summary>
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void AnAdThatExpiresInThatVeryMomentLetsThePlayerGoOn(int moment)
    {
        Win();
        var ads = (TestAds)IGlobalService<IAdMediation>.Global!;
        foreach (var button in (string[])["Claim more", "Claim"])
        {
            // The ad expires at the first, second, third or fourth question, counted anew for each
            // button. Whether an ad still appears depends on that, so it is closed only if it is
            // seen. A video closed this early pays nothing extra, and the sum at home stays at
            // 2490.
            ads.QuestionsUntilExpiry = moment;
            App.Tap(button);
            App.Run(1.5f);
            if (Sees("Ad/Close")) App.Tap("Ad/Close");
            App.Run(1);
        }
        App.Run(2);
        AssertCoinsAreAtHome();
    }

    [Fact]
    public void AVideoMultipliesThem()
    {
        Win();
        App.Tap("Claim more");
        App.Tap("Claim", allowOthers: true); // the video is on its way
        App.Run(6);
        App.Tap("Ad/Close");
        App.Run(1);
        // The press on "Claim" during the wait must not line up an interstitial behind the video.
        // Find throws when there is nothing to find.
        Assert.Throws<InvalidOperationException>(() => App.Find("Ad/Close"));
        // The multiple lies between 2 and 5 and includes the pay already given: 2530 to 2650
        // coins.
        Assert.InRange(Data.PlayerData.coins, StartCoins + 2 * Pay, StartCoins + 5 * Pay);
    }

    [Fact]
    public void APressInAnyFrameIsPaidWhatItsButtonSaidWhenTheFingerWentDown()
    {
        // The amount on the button keeps changing, so thirty neighbouring frames are tried, each
        // in a new game. While the finger is down the text must stand still. If it reads 120, the
        // player ends with 2450 + 120 = 2570, because the amount includes the first pay.
        for (var frame = 0; frame < 30; frame++)
        {
            StartAnew(Time.UtcNow);
            Win();
            for (var i = 0; i < frame; i++) App.Step();
            var button = App.Find("Claim more");
            var amount = button.Get<SimpleTextButton>()!.Label!;
            var seen = amount.Text;
            App.PressAndHold(button, .3f);
            Assert.Equal(seen, amount.Text);
            App.Run(7);
            App.Tap("Ad/Close");
            App.Run(.5f);
            Assert.Equal(StartCoins + int.Parse(seen), Data.PlayerData.coins);
        }
    }

    [Fact]
    public void AVideoThatWasLeftEarlyStillLetsThePlayerClaim()
    {
        Win();
        App.Tap("Claim more");
        App.Run(2);
        App.Tap("Ad/Close");
        App.Run(1);
        // Two seconds are not enough for the reward: the plain pay remains, and "Claim" must still
        // work.
        Assert.Equal(StartCoins + Pay, Data.PlayerData.coins);
        App.Tap("Claim");
        App.Run(1.5f);
        App.Tap("Ad/Close");
        App.Run(3);
        AssertCoinsAreAtHome();
    }
}

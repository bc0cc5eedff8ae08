/*
 * Checks how the answer of the attribution service decides a player's segment, and through it the
 * starting coins and the ad units, and how purchases and ads are reported as revenue. Launch plugs
 * in the local services, sets the campaign and whether the service stays silent, and then runs the
 * game so that the answer can arrive. Tests that need a second session restart and look at what
 * was kept.
 */
using Desktop.Services;
using LiveOps;
using LiveOps.Data;
using Pexa;
using Pexa.Adjust;
using static LiveOps.IDs;

namespace GameTests;

public sealed class SegmentTests : PlayerSession
{
    private static LocalAttribution Attribution => (LocalAttribution)IGlobalService<IAttributionClient>.Global!;
    private static (UserSegment Segment, int Coins) Player => (Data.PlayerData.UserSegmentation, Data.PlayerData.coins);

    private void Launch(string campaign, bool isSilent = false, float seconds = 1)
    {
        StartServices();
        // Set after StartServices, which plugs the service in, and before the run in which the
        // game acts on the answer.
        Attribution.Campaign = campaign;
        Attribution.IsSilent = isSilent;
        App.Run(seconds);
    }

    /// <summary>
    /// The name is matched in parts: the same hybrid campaign gives different segments for US and
    /// BR, "bld" beside "iap" gives a mixed one, and "Blended" wins over the "IAP" in the last row.
    /// </summary>
    [Theory]
    [InlineData("Organic", UserSegment.us_Ads)]
    [InlineData("gg_moloco", UserSegment.us_Moloco)]
    [InlineData("GG_Hybrid_US", UserSegment.us_GGHybrid)]
    [InlineData("GG_Hybrid_BR", UserSegment.us_Blended)]
    [InlineData("fb_bld_iap", UserSegment.us_BlendedIAP)]
    [InlineData("fb_iap", UserSegment.us_IAP)]
    [InlineData(" Blended (IAP 7)", UserSegment.us_Blended)]
    public void ACampaignLeadsToItsSegmentsRowAndItsStartingCoins(string campaign, UserSegment segment)
    {
        Launch(campaign);
        Assert.Equal(segment, Data.UserSegmentConfig.id);
        Assert.InRange(Player.Coins, 200, 500);
        KillAndRestart();
        // The coins equal the row's starting amount once, so the restart has not paid them again.
        Assert.Equal((segment, Data.UserSegmentConfig.start_coin), Player);
    }

    [Fact]
    public void CoinsAndAdsWaitForTheCampaignUntilTheQuestionsEndAndTheCoinsComeOnce()
    {
        Launch("fb_iap", isSilent: true, seconds: 110);
        // After 110 seconds of silence the game still waits; within the next 15 it gives up and
        // settles for the ads segment with 200 coins.
        Assert.Equal(0, Player.Coins);
        App.Run(15);
        Assert.Equal((UserSegment.us_Ads, 200), Player);
        App.RunUntil(static () => IGlobalService<IAdService>.Global!.IsRewardedVideoReady, limit: 3);

        // Emptied on purpose: if the second launch, which does get an answer, paid starting coins
        // again or changed the segment, it would show.
        Data.PlayerData.coins = 0;
        Data.PlayerModel.SetUserSegmentation(UserSegment.us_BldPurchaser, start: false);
        Data.SaveNow();
        KillAndRestart();
        Launch("fb_iap");
        Assert.Equal((UserSegment.us_BldPurchaser, 0), Player);
    }

    [Fact]
    public void ASilentServiceDoesNotHoldTheSplashScreenOfAGameWithAServerForEver()
    {
        Pexa.GameServer.GameClientApi.Setting.serverUrl = "http://localhost:1";
        OutsideServices.Plug();
        Attribution.IsSilent = true;
        GameScenes.Open();
        // The silent service must not block the start: the game has to be initialized within the
        // limit.
        App.RunUntil(static () => GameBoostrap.Instance is { Initialized: true }, limit: 25);
    }

    [Theory]
    [InlineData("Organic", "test-interstitial", "test-video")]
    [InlineData("gg", "inter-25", "video-40")]
    [InlineData("moloco", "inter-pool", "video-pool")]
    public void ASegmentsStrategyServesTheGamesAds(string campaign, string interstitialUnit, string videoUnit)
    {
        var units = new List<string>();
        var done = 0;
        // Listens before the launch, so that no impression is missed.
        new EventBinding<AdImpressionEvent>(shown => units.Add(shown.AdUnit)).Listen();
        Launch(campaign, seconds: 12);
        ((Desktop.Ads.TestAds)IGlobalService<Pexa.Advertisement.Max.IAdMediation>.Global!).Play = static (_, _) => Task.FromResult(true);
        // The video is started from the interstitial's callback, which fixes the order of the two
        // units and shows that both callbacks ran.
        AdsManager.ShowInterstitial(() => AdsManager.ShowRewardVideo(() => done++, "double"), "win", "", ignore_ads_interval: true);
        App.Run(2);
        Assert.Equal(1, done);
        Assert.Collection(units, unit => Assert.StartsWith(interstitialUnit, unit), unit => Assert.StartsWith(videoUnit, unit));
    }

    [Fact]
    public void ALateAnswerSetsTheSegmentBeforeTheCoins()
    {
        Launch("fb_iap", isSilent: true, seconds: 8);
        Attribution.IsSilent = false;
        App.Run(6);
        Assert.Equal((UserSegment.us_IAP, Data.UserSegmentConfig.start_coin), Player);
        // More than the 200 coins of the fallback, so the late answer came before the payment.
        Assert.True(Player.Coins > 200);
    }

    /// <summary>
    /// The change falls between seven and eight full days; the extra 60 seconds below keep each
    /// case clear of the exact boundary.
    /// </summary>
    [Theory]
    [InlineData(7, UserSegment.us_Blended)]
    [InlineData(8, UserSegment.us_BlendedAds)]
    public void ABlendedPlayerWhoDoesNotBuyMovesToTheAds(int days, UserSegment segment)
    {
        Launch("blended");
        KillAndRestart();
        Data.SaveNow(); // the days count from the second session
        KillAndRestart(days * 86400 + 60);
        Assert.Equal(segment, Player.Segment);
    }

    [Fact]
    public void APurchaseAndAnAdAreReportedAsRevenueAndTheReceiptStaysOutOfTheLog()
    {
        OutsideServices.Plug(Desktop.Store.TestStoreAnswer.Pay);
        GameScenes.Open();
        App.RunUntil(static () => GameBoostrap.Instance is { Initialized: true });
        App.RunUntil(static () => IGlobalService<IAdService>.Global!.IsInterstitialReady, limit: 5);
        const string pack = "coins_plate";
        var order = PendingIapOrder.For(LiveOps.Config.DataConfigCollection.Instance.GetShopItem(pack)!, IapGrantKind.ShopItem, "shop", 0);
        IapDeliveryService.Instance.BeginPurchase(order, static _ => { });
        App.Run(3);
        IGlobalService<IAdService>.Global!.ShowInterstitial("test", null);
        App.Run(1);

        var lines = File.ReadAllLines(Files.InData(LocalAttribution.RevenueFile));
        // One line for each revenue, in the order they happened: first the purchase, ending with
        // its product, then the ad.
        Assert.Collection(lines, line => Assert.EndsWith("USD  " + pack, line), static line => Assert.Contains("0.0120 USD", line));
        Assert.Contains("Verification status: success", Logged(LogLevel.Info));
        // Looks through both the log and the revenue file, as the receipt's token must appear in
        // neither.
        Assert.DoesNotContain(Logged(LogLevel.Info).Concat(lines), static line => line.Contains("token-"));
    }
}

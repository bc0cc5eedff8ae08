/*
 * Sells lives to a player with 1000 coins and checks what is paid and what is counted when the
 * state changes while the popup is open. Open arranges lives, coins and unlimited time before home
 * is built, then shows the popup and waits for it. GrowALife lets one life come back in the
 * meantime, which separates what the popup showed on opening from what holds when the button is
 * pressed.
 */
using LiveOps;
using LiveOps.UI;
using Runtime.UI;

namespace GameTests;

/// <summary>The popup that sells lives, at home.</summary>
public sealed class LivesPopupTests : HomeSession
{
    private PopupBuyLive Open(int lives, int unlimitedSeconds)
    {
        Arrive(4, data =>
        {
            data.PlayerData.live = lives;
            data.PlayerData.coins = 1000;
            data.PlayerModel.SetInfDuration(IDs.InfDuration.inf_Live, unlimitedSeconds, "");
        });
        Panels.ShowPanelBuyLive();
        return Await<PopupBuyLive>();
    }

    private void GrowALife()
    {
        // With one second left on the clock, two and a half bring back one life and no second one.
        Data.PlayerData.liveRegenTime = 1;
        App.Run(2.5f);
    }

    [Theory]
    [InlineData(0), InlineData(600)]
    public void MissingLivesAreSoldAlsoWhileLivesAreUnlimitedAndOneThatGrowsBackOnlyCounts(int unlimitedSeconds)
    {
        var popup = Open(lives: 2, unlimitedSeconds);
        GrowALife();
        // The new life raises the count from 2 to 3 without closing the popup; the purchase then
        // fills up to 5 at the full price.
        Assert.Equal((3, true), (Data.PlayerData.live, popup.Displayed));
        TapAndWait("Pay/Buy");
        var price = Data.RemoteConfig.coin_in_out_config.value.refillLivePrice;
        Assert.Equal(
            new { Live = 5, Coins = 1000 - price, Displayed = false },
            new { Live = Data.PlayerData.live, Coins, popup.Displayed });
    }

    [Fact]
    public void LivesThatGrewFullMeanwhileAreNotSold()
    {
        Open(lives: 4, unlimitedSeconds: 0);
        GrowALife();
        TapAndWait("Pay/Buy");
        // The fifth life came back by itself, so the button takes no coins.
        Assert.Equal((5, 1000), (Data.PlayerData.live, Coins));
    }

    [Fact]
    public void ThePlayerPaysThePriceOnTheButtonAlsoWhenPricesRiseMeanwhile()
    {
        Open(lives: 2, unlimitedSeconds: 0);
        // Read before the price doubles, since this is the amount that has to be paid.
        var shown = int.Parse(App.Find("Pay/Buy").GetInChildren<Label>()!.Text);
        Data.RemoteConfig.coin_in_out_config.value.refillLivePrice *= 2;
        TapAndWait("Pay/Buy");
        Assert.Equal((5, 1000 - shown), (Data.PlayerData.live, Coins));
    }

    [Fact]
    public void TheToastLeavesTheCounterFreeThatTheHeartsFlyTo()
    {
        Open(lives: 2, unlimitedSeconds: 0);
        TapAndWait("Pay/Buy");
        var toast = WorldPoint.ScreenArea(MessagesManager.Instance.Owner.Find("Toast")!.Rect);
        var counter = WorldPoint.ScreenArea(Scenes.FindAll<LiveView>().Single().Rect);
        // The centre plus half the height may reach counter.Y at most, so the toast ends where the
        // counter begins.
        Assert.InRange(toast.Center.Y, 0, counter.Y - toast.Height / 2);
    }

    [Fact]
    public void AClosedPopupCountsNoMore()
    {
        var popup = Open(lives: 2, unlimitedSeconds: 0);
        popup.Back();
        App.Run(1);
        // The clock must be found even if closing has made the popup inactive.
        var clock = popup.Owner.GetInChildren<TimeRemainElement>(includeInactive: true)!.Get<Label>()!;
        var shown = clock.Text;
        // Three seconds would change the text of a clock that still runs.
        App.Run(3);
        Assert.Equal(shown, clock.Text);
    }
}

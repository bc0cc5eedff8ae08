/*
 * Tests when the store model starts, ends and repeats offers, with no scene loaded. Configure
 * replaces the offer sheet and lets the model start what is due; the tests then move time with
 * Sleep or KillAndRestart, or change the level, and ask IsOnSale. Offers that have started are
 * part of the saved data, so a test that changes the sheet between two launches saves before it
 * restarts.
 */
using System.Globalization;
using LiveOps;
using LiveOps.Data;
using Vantle;
using static LiveOps.IDs.Offer;

namespace GameTests;

public sealed class StoreModelTests : ShopSession
{
    private static StoreModel Model => Data.Store;

    private static void Configure(params OfferConfig[] rows)
    {
        foreach (var row in rows) row.enabled = true;
        Data.RemoteConfig.special_offers.value = rows;
        // Starts the offers that are due under the new rows. Offers started under earlier rows
        // stay in the model and are checked against the new ones.
        Model.AutoActiveOffers();
    }

    /// <summary>
    /// An offer that has never started is null here and counts as not on sale.
    /// </summary>
    private static bool IsOnSale(IDs.Offer id) => Model.IsOfferAvailable(Model.GetOffer(id));

    private static string Describe(int time) =>
        time == 0 ? "open" : TimeHelper.UnixTimestampToDateTime(time).ToString("dd.MM HH:mm", CultureInfo.InvariantCulture);

    /// <summary>
    /// Without days, a window opens at launch. With days, it runs from the first to the last one
    /// listed within the week from Monday to Sunday, even if it began before the launch. "Friday
    /// Sunday" with 3600 seconds, launched on Sunday at 10:00, opens on Friday but ends at 11:00,
    /// as the duration counts from the launch. Week 5 of April begins on the 29th.
    /// </summary>
    [Theory]
    [InlineData("03-05", "", 0, 0, "05.03 10:00 - open")]
    [InlineData("03-05", "", 0, Day, "05.03 10:00 - 06.03 10:00")]
    [InlineData("03-05", "Saturday Sunday", 0, 0, "")]
    [InlineData("03-08", "sunday SATURDAY", 0, 0, "08.03 00:00 - 09.03 23:59")]
    [InlineData("03-09", "Saturday Sunday", 0, 0, "08.03 00:00 - 09.03 23:59")]
    [InlineData("03-09", "Friday Sunday", 0, 3600, "07.03 00:00 - 09.03 11:00")]
    [InlineData("03-05", "Every", 0, 0, "03.03 00:00 - 09.03 23:59")]
    [InlineData("03-05", "Funday", 0, 0, "")]
    [InlineData("03-05", "", 2, 0, "")]
    [InlineData("04-30", "", 5, 0, "29.04 00:00 - 30.04 23:59")]
    public void TheCalendarGivesTheWindow(string date, string days, int week, int duration, string window)
    {
        var then = DateTime.Parse($"2025-{date} 10:00:30", CultureInfo.InvariantCulture);
        // Restarts with the clock moved by the difference to the wanted date, which is read as
        // local time.
        KillAndRestart((then.ToUniversalTime() - Time.UtcNow).TotalSeconds);
        var calendar = new OfferConfig.Calendar
        {
            daysOfWeek = days.Split(' ', StringSplitOptions.RemoveEmptyEntries),
            weeksOfMonth = week > 0 ? [week] : [],
            duration = duration,
        };
        Configure(new OfferConfig { id = offer_Weekend, condition2 = calendar });
        Assert.Equal(window, Model.GetOffer(offer_Weekend) is { } offer ? $"{Describe(offer.startAt)} - {Describe(offer.endAt)}" : "");
        Assert.Equal(window.Length > 0, IsOnSale(offer_Weekend));
    }

    [Fact]
    public void AnOfferEndsCoolsDownAndReturnsUntilItsLimit()
    {
        Configure(new OfferConfig { id = offer_Booster, condition2 = { duration = 100 }, cooldown = 500, activationLimit = 2 });
        var seen = new List<bool>();
        // Seconds add up, apart from the little that Sleep itself adds. At 50 the offer is on
        // sale; at 110 it is over; at 510 it still cools down, until 600; at 610 it has started
        // again; at 720 it is over; at 1720 the limit of two starts keeps it away.
        foreach (var seconds in new[] { 50, 60, 400, 100, 110, 1000 })
        {
            Sleep(seconds);
            seen.Add(IsOnSale(offer_Booster));
        }
        Assert.Equal([true, false, false, true, false, false], seen);
    }

    /// <summary>One launch had a row without its days. A later one has the right row, and an offer that was kept out.</summary>
    [Theory]
    [InlineData("", 7 * Day, true)]
    [InlineData("", Day, false)]
    [InlineData("Thursday", 0, false)]
    [InlineData("", 0, true)]
    public void AnOfferWithoutAnEndGetsThatOfItsPresentRow(string day, int duration, bool goesOn)
    {
        Configure(new OfferConfig { id = offer_Booster, group = "deal" });
        Data.SaveNow();
        KillAndRestart(3 * Day);
        var calendar = new OfferConfig.Calendar { daysOfWeek = day.Length > 0 ? [day] : [], duration = duration };
        // Three days after the start, seven days of duration let the offer go on, while one day
        // has run out. Thursday has passed too, as it is now Saturday. Once it ends, the other
        // offer of the group takes its place.
        Configure(
            new() { id = offer_Booster, group = "deal", condition2 = calendar, activationLimit = 1 },
            new() { id = offer_KeepUp, group = "deal" });
        Assert.Equal((goesOn, !goesOn), (IsOnSale(offer_Booster), IsOnSale(offer_KeepUp)));
        // Eight days after the start the seven-day offer is over as well; only the one without any
        // end remains.
        Sleep(5 * Day);
        Model.AutoActiveOffers();
        Assert.Equal(duration == 0 && goesOn, IsOnSale(offer_Booster));
    }

    [Theory]
    [InlineData(0), InlineData(Day)]
    public void AnOfferThatAClockAheadHasStartedStartsAnewWhenTheClockIsRight(int duration)
    {
        Configure(new OfferConfig { id = offer_Booster, condition2 = { duration = duration } });
        Data.SaveNow();
        // The saved start now lies three days in the future. The offer must not wait for it, but
        // start at the present time.
        KillAndRestart(-3 * Day);
        Configure(new OfferConfig { id = offer_Booster, condition2 = { duration = Day } });
        Assert.True(IsOnSale(offer_Booster));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void AFollowUpComesOnALaterPlayDayAndOnlyToThoseWhoDidNotBuy(bool buys)
    {
        Configure(
            new() { id = offer_Beginner, condition2 = { duration = 100 }, activationLimit = 1 },
            new() { id = offer_Beginner_2, afterNotBuy = [offer_Beginner] });
        if (buys) Model.OnOfferPurchased(offer_Beginner, 11);
        Sleep(200);
        Model.AutoActiveOffers();
        // The first offer has run out, but it is still the same play day, so the follow-up hasn't
        // even been created.
        Assert.Null(Model.GetOffer(offer_Beginner_2));
        Sleep(Day);
        Model.AutoActiveOffers();
        Assert.Equal(!buys, IsOnSale(offer_Beginner_2));
    }

    [Fact]
    public void LevelsGroupsAndPurchasesLimitAnOffer()
    {
        Configure(
            new() { id = offer_KeepUp, group = "keep", levelUnlockPopup = 5, levelUnlockShopItem = 3, levelDuration = 4 },
            new() { id = offer_KeepUp_2, group = "keep", levelUnlockPopup = 4, sessionBuyLimit = 1 },
            new() { id = offer_NoAds, group = "NO_ADS_small", manualActive = true });
        Assert.Empty(Model.data.offers);
        Data.PlayerModel.SetLevel(3);
        // Started at level 3, where the shop may show it but its popup must wait for level 5. Its
        // four levels are 3 to 6, so at 7 it ends and the second offer of the group, held back
        // until then, starts.
        var first = Model.GetOffer(offer_KeepUp);
        Assert.Equal((true, false), (Model.IsSpecialShopItemAvailable(first), Model.IsSpecialPopupAvailable(first)));
        Data.PlayerModel.SetLevel(6);
        Assert.Equal((true, false), (IsOnSale(offer_KeepUp), IsOnSale(offer_KeepUp_2)));
        Data.PlayerModel.SetLevel(7);
        Assert.Equal((false, true), (IsOnSale(offer_KeepUp), IsOnSale(offer_KeepUp_2)));
        Model.OnOfferPurchased(offer_KeepUp_2, 13);
        Assert.False(IsOnSale(offer_KeepUp_2));

        // An offer marked manualActive wasn't started by Configure and needs this call.
        Model.ActiveOffer(offer_NoAds);
        Assert.True(IsOnSale(offer_NoAds));
        // Owning no ads ends the offer, whose group is written in capitals and with a suffix here.
        Data.SetUpHasBoughtRemoveAds();
        Assert.False(IsOnSale(offer_NoAds));
    }
}

/*
 * Checks how gains fly to the counters on the home screen. Give changes the player's data at once,
 * while the counter keeps its old value; a call such as TweenCoin then sends off what is not yet
 * shown, and returns null if there is nothing. Flights land in shares, each raising the counter,
 * and Settle waits until the manager has none left. The tests compare data, counters and the
 * objects in the scene at chosen moments of that path.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.UI;
using Vantle;

namespace GameTests;

public sealed class FlyInTests : PlayerSession
{
    private static TweenFXManager Flights => TweenFXManager.Instance!;
    private static CurrencyView CoinView => Flights.GetCurrencyView(IDs.Currency.c_Coin)!;

    /// <summary>
    /// The balances are set before the scene is built, so that the counters start at 100 coins and
    /// 1 life. The numbers expected below build on these two.
    /// </summary>
    public FlyInTests()
    {
        Data.PlayerData.coins = 100;
        Data.PlayerData.live = 1;
        GameScenes.Define();
        HomeScene.Build(Scenes.Active);
        App.Run(2);
    }

    /// <summary>
    /// The limit makes a flight that never ends fail the test.
    /// </summary>
    private void Settle() => App.RunUntil(static () => !Flights.Processing, limit: 6);
    private static void Give(IDs.Currency currency, int amount) => Data.PlayerModel.AddCurrency(currency, amount, "", "");

    [Fact]
    public void CoinsLandInSharesAndNothingFliesTwice()
    {
        var shown = new List<int>();
        // Notes the counter's value as each item of the flight finishes, which makes the size of
        // the shares visible.
        void Watch(TweenItemEntity? flight) => flight!.config.onFinished += _ => shown.Add(CoinView.CurrentValue);

        Give(IDs.Currency.c_Coin, 25);
        Watch(Flights.TweenCoin());
        // The 25 coins are already on their way, so a second call finds nothing left to send.
        Assert.Null(Flights.TweenCoin());
        Give(IDs.Currency.c_Coin, 2);
        Watch(Flights.TweenCoin());
        App.RunUntil(() => shown.Count == 10);
        // The first flight has landed and the two later coins are still to come. They count as
        // sent, although the counter is behind the data.
        Assert.Null(Flights.TweenCoin());
        Settle();
        // The 25 coins come as ten shares: nine of 2 lead from 100 to 118, and the last brings the
        // remaining 7. The two later coins come one by one.
        Assert.Equal([102, 104, 106, 108, 110, 112, 114, 116, 118, 125, 126, 127], shown);

        Assert.Equal("x7", Flights.TweenFakeCoin(null, null, 7)!.config.displayValue);
        // A flight without new coins first takes its amount off the counter, 127 - 7 = 120, and
        // gives it back on landing.
        Assert.Equal(120, CoinView.CurrentValue);
        Settle();
        Assert.Equal((127, 0), (CoinView.CurrentValue, CoinView.ProcessingValue));
    }

    [Fact]
    public void ACloneBringsAllItsLivesAtOnceAndLeavesNothingBehind()
    {
        var gift = Ui.Picture("icon-heart", 200).Owner.With(new CloneableItem());
        Scenes.Active.Add(Ui.Screen("Popup").With(gift));
        Give(IDs.Currency.c_Live, 3);
        Flights.TweenRewards([new(IDs.RwType.r_NoAds, 0, 1), null, new(IDs.RwType.r_Currency, IDs.c_Live, 3)],
            gift.Rect, gift.Rect, gift.Rect);
        App.Run(.2f);
        // The original and a single copy: neither the null entry nor the reward without ads makes
        // a copy of its picture.
        Assert.Equal((2, true), (Scenes.FindAll<CloneableItem>().Count, Flights.m_imgDarkBackground.Owner.ActiveSelf));
        Settle();
        Assert.Equal((4, 1), (Flights.LiveModule.LiveView!.CurrentValue, Scenes.FindAll<CloneableItem>().Count));
    }

    /// <summary>Coins of a win and a life that grew back come together, and so do the goods of one card, wherever it stands.</summary>
    [Theory]
    [InlineData(0), InlineData(420), InlineData(-420)]
    public void GiftsFromOneSpotStandSideBySideWithinTheWindow(float x)
    {
        RewardConfig[] gifts = [RewardConfig.Coins(1200), new(IDs.RwType.r_Currency, IDs.c_Live, 2),
            .. Enumerable.Range(1, 4).Select(static booster => new RewardConfig(IDs.RwType.r_Booster, booster, 3))];
        Data.RewardModel.ClaimRewards("", "", gifts);
        if (x == 0)
        {
            Flights.TweenCoin();
            Flights.TweenLive();
            Flights.TweenBooster(IDs.Booster.b_Magnet);
        }
        else Flights.TweenRewards(gifts, Flights.Owner.Add(Ui.Box("Card", 1, 1).At(x, 0)).Rect);

        // Keeps the largest number of amounts seen in one frame. Without it the checks below would
        // also pass if no label ever appeared.
        var most = 0;
        while (Flights.Processing)
        {
            App.Step();
            var amounts = Scenes.FindAll<TweenItem>().Select(static item => item.Owner.GetInChildren<Label>()).OfType<Label>()
                .Select(static label => (Middle: WorldPoint.ToScreen(label.Transform), Size: label.PreferredSize(400))).ToList();
            most = Math.Max(most, amounts.Count);
            // Half the label's width must fit on either side of its middle, so that no amount is
            // cut off at the edge.
            Assert.All(amounts, amount => Assert.InRange(amount.Middle.X, amount.Size.X / 2, Screen.Width - amount.Size.X / 2));
            // Two labels overlap if their middles are closer than half their summed sizes both
            // across and down; widths of 100 and 60 need 80 between them if they share a line.
            // Each label matches itself at distance zero, so a single match means that no other
            // one touches it.
            Assert.All(amounts, amount => Assert.Single(amounts, other =>
                Vector2.LessThanAll(Vector2.Abs(amount.Middle - other.Middle), (amount.Size + other.Size) / 2)));
        }
        Assert.Equal(x == 0 ? 2 : gifts.Length, most);
    }

    /// <summary>
    /// Half a minute rounds up: 1830 seconds are 30.5 minutes and give 31, while 1770 are 29.5 and
    /// give 30.
    /// </summary>
    [Theory]
    [InlineData(1800, "30m"), InlineData(1830, "31m"), InlineData(1770, "30m")]
    public void UnlimitedLivesNameTheirNearestMinute(int seconds, string text)
    {
        Data.PlayerModel.AddInfDuration(IDs.InfDuration.inf_Live, seconds, "");
        Assert.Equal(text, Flights.TweenInfLive(null, null, IDs.inf_Live, seconds)!.config.displayValue);
        Settle();
        // The time runs on during the flight, so the counter may be some seconds below the amount
        // given.
        Assert.InRange(Flights.LiveModule.LiveView!.CurInfLiveDuration, seconds - 8, seconds);
    }

    [Fact]
    public void OnlyBoostersThatNobodyHasShownYetFly()
    {
        Assert.Null(Flights.TweenBooster(IDs.Booster.b_Magnet));
        Data.PlayerModel.AddBooster(IDs.Booster.b_Magnet, 2, "", "");
        Assert.Equal("x2", Flights.TweenBooster(IDs.Booster.b_Magnet)!.config.displayValue);
        Assert.Null(Flights.TweenBooster(IDs.Booster.b_Magnet));
        Data.PlayerModel.AddPowerUp(IDs.PowerUp.p_Wand, 1, "", "");
        // The event reports the wand as already shown elsewhere, which leaves nothing to fly.
        EventDispatcher.Raise(new RefreshCurrentPowerUpEvent([IDs.PowerUp.p_Wand]));
        Assert.Null(Flights.TweenPowerUp(IDs.PowerUp.p_Wand));
    }

    [Fact]
    public void WithoutEffectsCountersJump()
    {
        Flights.deactivatedFX = true;
        Give(IDs.Currency.c_Coin, 25);
        Assert.Null(Flights.TweenCoin());
        // TweenCoin returns null here too, but it has brought the counter up to date first.
        Assert.Equal((125, false), (CoinView.CurrentValue, Flights.Processing));
    }

    [Fact]
    public void TheQueueWaitsForAFlightsConditionAndOthersPassIt()
    {
        var template = TweenItem.Build(new());
        var way = new TweenItem.MoveInfo(Flights.Transform, CoinView.Rect);
        var isFree = false;
        var ends = 0;
        Flights.onTweenItemEnd = () => ends++;
        Flights.QueueTweenItem(template, way, () => isFree);
        // Has no condition of its own, but stands behind the blocked flight and must wait with it.
        // The next one is not queued and may pass.
        var waiting = Flights.QueueTweenItem(template, way);
        var passing = Flights.QueueTweenItem(template, way, queued: false);
        App.Run(3);
        // A waiting flight has no instance yet, while the passing one has already landed and is
        // hidden.
        Assert.Equal((null, TweenItem.State.Hide), (waiting.instance, passing.instance!.CurState));
        isFree = true;
        Settle();
        // Three flights have ended but the callback ran once, so it does not report single
        // flights.
        Assert.Equal((TweenItem.State.Hide, 1), (waiting.instance!.CurState, ends));
    }

    /// <summary>
    /// Halfway from (100, 0) to (0, 100) the straight line is at (50, 50). The spherical path keeps
    /// its distance of 100 from the origin, which gives 70.7 on both axes, rounded to 71. The jump
    /// passes 71 above the straight line.
    /// </summary>
    [Theory]
    [InlineData(TweenMoveType.Liner, 50, 50), InlineData(TweenMoveType.SphericalLinear, 71, 71), InlineData(TweenMoveType.Jump, 50, 121)]
    public void EachKindOfFlightHasItsOwnMiddle(TweenMoveType type, float x, float y) =>
        Assert.Equal(new(x, y), Vector2.Round(new TweenItemSettings { moveType = type }.PlaceAt(new(100, 0), new(0, 100), .5f)));

    [Fact]
    public void OnlyLivesThatGrewBackShowWithoutAFlight()
    {
        var counter = Flights.LiveModule.LiveView!;
        Give(IDs.Currency.c_Live, 2);
        Data.PlayerData.liveRegenTime = 1;
        App.Run(3);
        // The player has 1 + 2 + 1 = 4 lives. The counter shows the first and the one that grew
        // back; the two that were given still wait for a flight.
        Assert.Equal((4, 2), (Data.PlayerData.live, counter.CurrentValue));

        Give(IDs.Currency.c_Live, 1);
        // The two waiting lives and the new one fly together.
        Assert.Equal("x3", Flights.TweenLive()!.config.displayValue);
        App.Run(1.1f);
        Assert.DoesNotContain(counter.Owner.GetAllInChildren<Label>(), static label => label.Text.EndsWith(":00"));
    }

    [Fact]
    public void ASecondCounterDoesNotMakeTheHeaderForgetWhatItShowed()
    {
        Give(IDs.Currency.c_Coin, 40);
        // The second counter exists before the header is destroyed and outlives it. It knows the
        // balance of 140, but the rebuilt header must still start at 100, or the 40 coins would
        // never be seen to arrive.
        var second = Scenes.Active.Add(Ui.Screen("Elsewhere").With(CurrencyView.Coins()));
        foreach (var root in Scenes.Active.Roots.Except([second]).ToArray()) root.Destroy();
        App.Step();
        second.Destroy();
        App.Step();
        HomeScene.Build(Scenes.Active);
        Assert.Equal(100, CoinView.CurrentValue);
    }

    [Fact]
    public void AFlightThatFailsStillBringsItsShareAndLeavesTheQueueAlive()
    {
        ExpectError("broken condition");
        ExpectError("broken start");
        var way = new TweenItem.MoveInfo(Flights.Transform, CoinView.Rect);
        // Stands at the head of the queue, so the coins behind it can start only if the failed
        // condition does not block them.
        Flights.QueueTweenItem(TweenItem.Build(new()), way, static () => throw new InvalidOperationException("broken condition"));
        Give(IDs.Currency.c_Coin, 25);
        Flights.TweenCoin()!.config.onStarted = static i =>
        {
            // One item of the flight fails at its start. Its share must still arrive, or the
            // counter would stop short of 125.
            if (i == 3) throw new InvalidOperationException("broken start");
        };
        Settle();
        Assert.Equal(125, CoinView.CurrentValue);
    }

    /// <summary>
    /// The avatar has no counter, so the coins remain the last reward that has one, and the
    /// background darkens. The magnet does have one and decides against it, although its amount of
    /// 0 sends nothing off.
    /// </summary>
    [Theory]
    [InlineData(IDs.RwType.r_Avatar, 4, 1, true)]
    [InlineData(IDs.RwType.r_Booster, IDs.b_Magnet, 0, false)]
    public void ARewardWithoutACounterDoesNotFlyAndTheLastCounterDecidesOnTheDarkness(IDs.RwType type, int id, int value, bool darkens)
    {
        RewardConfig[] rewards = [RewardConfig.Coins(30), new(type, id, value)];
        Give(IDs.Currency.c_Coin, 30);
        Flights.TweenRewards(rewards, Flights.Rect);
        App.Run(.1f);
        Assert.Single(Scenes.FindAll<TweenItem>());
        Assert.Equal(darkens, Flights.m_imgDarkBackground.Owner.ActiveSelf);
        Settle();
        Assert.Equal(130, CoinView.CurrentValue);
    }

    [Theory]
    [InlineData(IDs.RwType.r_Currency, IDs.c_Coin, true, 130)]
    [InlineData(IDs.RwType.r_Booster, IDs.b_Magnet, true, 100)]
    [InlineData(IDs.RwType.r_NoAds, 0, true, 100)]
    [InlineData(IDs.RwType.r_InfDuration, IDs.inf_Hammer, false, 100)]
    public void ACopyOnItsRouteCompletesOnceAlsoWithoutAPlaceToLand(IDs.RwType type, int id, bool flies, int coins)
    {
        var reward = new RewardConfig(type, id, 30);
        var picture = Flights.Owner.Add(RewardView.Build().At(200, 300));
        var completions = 0;
        Data.RewardModel.ClaimRewards("", "", reward);
        Flights.CloneAndTweenRewardOnWayPoint(picture.Owner, picture.Rect, reward, () => completions++);
        // The reward is already in the data, but the counter must not move before the copy lands.
        // The unlimited hammer starts no flight at all.
        Assert.Equal((flies, 100), (Flights.Processing, CoinView.CurrentValue));
        Settle();
        // One more frame, in which a second completion or a copy left behind would show.
        App.Step();
        Assert.Equal(
            new { Completions = 1, CurrentValue = coins, RewardViews = 1 },
            new { Completions = completions, CoinView.CurrentValue, RewardViews = Scenes.FindAll<RewardView>().Count });
        // The magnets that took the route count as shown and must not fly again.
        Assert.Null(Flights.TweenBooster(IDs.Booster.b_Magnet));
    }

    [Fact]
    public void AFloatUpCreditsAtOnceAndABurstFansOutAndFades()
    {
        RewardConfig[] rewards = [new(IDs.RwType.r_Currency, IDs.c_Coin, 30), new(IDs.RwType.r_Booster, IDs.b_Tray, 1)];
        var picture = Flights.Owner.Add(RewardView.Build());
        Data.RewardModel.ClaimRewards("", "", rewards);
        Flights.CloneAndTweenItemFloatUp(picture.Owner, picture.Rect, rewards);
        Flights.TweenSimpleRewards(rewards, picture.Rect);
        // Neither call counts as a flight in progress, and the coins are on the counter before a
        // frame has passed.
        Assert.Equal((130, false), (CoinView.CurrentValue, Flights.Processing));
        App.Run(1);
        // The two pictures of the burst stand 72 apart, evenly around the middle.
        Assert.Equal([-36, 36], Scenes.FindAll<TweenSimpleItem>().Select(static item => MathF.Round(item.Rect.AnchoredPosition.X)).Order());
        App.Run(3);
        Assert.Empty(Scenes.FindAll<TweenSimpleItem>());
        // The original picture is still there, while the copy that floated up has gone.
        Assert.Single(Scenes.FindAll<RewardView>());
    }
}

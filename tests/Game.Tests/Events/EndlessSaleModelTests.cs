/*
 * Drives the ladder of the endless sale through its data model, with no panel on screen. Open
 * starts the shop, switches the sale on, applies a test's own config and raises the player to the
 * unlock level; TakeCurrentStep then buys or claims whatever is next. In between, the tests move
 * the clock or kill and restart the game, then read step number, week index and coins back from
 * the model.
 */
using LiveOps;
using LiveOps.Data;
using Runtime;

namespace GameTests;

public sealed class EndlessSaleModelTests : ShopSession
{
    private static EndlessSaleModel Sale => Data.EndlessSaleModel;

    private void Open(Action<EndlessSaleOperationConfig>? tune = null)
    {
        StartShop();
        Sale.RemoteConfig!.enabled = true;
        tune?.Invoke(Sale.RemoteConfig);
        Data.PlayerModel.SetLevel(Sale.UnlockLevel);
        // Comes last, so that the sale's timer ticks once with config and level already in place.
        App.Run(1.1f);
    }

    private void TakeCurrentStep()
    {
        if (Sale.CurrentIapId is { } product) Buy(Order(product, IapGrantKind.EndlessSale));
        else Assert.NotNull(Sale.ClaimFreeStep());
    }

    [Fact]
    public void TheLadderIsWalkedToItsEndAndStartsAgainNextWeek()
    {
        Open();
        var before = Coins;
        Assert.True(Sale.ShouldForceShow);
        for (var i = 0; i < Sale.TotalSteps; i++) TakeCurrentStep();
        Assert.Equal((true, false, null), (Sale.IsLadderCompleted, Sale.IsActivated, Sale.ClaimFreeStep()));
        // Step 1 holds 60 coins, the paid step 3 holds 500, the free steps after it 100 and the
        // paid step 6 holds 1550; the whole ladder gives 5470.
        Assert.Equal(before + 60 + 500 + 100 + 1550 + 120 + 2900 + 240, Coins);

        Sleep(5 * Day);
        Assert.Equal(
            new { WeekIndex = 2, StepNumber = 1, TotalBuy = 3, ShouldForceShow = true },
            new { WeekIndex = Sale.data.weekIndex, Sale.StepNumber, TotalBuy = Sale.data.totalBuy, Sale.ShouldForceShow });
    }

    [Fact]
    public void BuyingAheadGivesTheFreeStepsOnTheWayButNotTheOtherPaidOnes()
    {
        Open();
        var before = Coins;
        // A store id with the sk_ prefix resolves to the step's own id, and an id of no step comes
        // back unchanged.
        Assert.Equal(("sale_step_2", "moon"), (Sale.ResolveStepIapId("sk_sale_step_2"), Sale.ResolveStepIapId("moon")));
        Buy(Order("sale_step_2", IapGrantKind.EndlessSale));
        // Paying for step 6 gives the coins of free steps 1 to 5 and its own 1550, but not the 500
        // of paid step 3, which can't be bought any more once passed.
        Assert.Equal(
            new { StepNumber = 7, Coins = before + 60 + 100 + 1550, IsStepPurchasable = false },
            new { Sale.StepNumber, Coins, IsStepPurchasable = Sale.IsStepPurchasable("sale_step_1") });
    }

    [Fact]
    public void AStepThatRunsOutRestartsTheLadderAndTheBuyLimitFreezesIt()
    {
        Open(static config =>
        {
            config.stepDuration = 3600;
            config.buyLimitPerWeek = 1;
        });
        TakeCurrentStep();
        // One second more than stepDuration, so step 2 runs out and the ladder falls back to step
        // 1.
        Sleep(3601);
        Assert.Equal(1, Sale.StepNumber);

        Buy(Order("sale_step_1", IapGrantKind.EndlessSale));
        Sleep(7200);
        // The one purchase allowed has moved the ladder to step 4. Two step durations later it is
        // still there, and neither the free step nor the next paid one can be had.
        Assert.Equal((4, null, false), (Sale.StepNumber, Sale.ClaimFreeStep(), Sale.IsStepPurchasable("sale_step_2")));
    }

    [Fact]
    public void AShortWeekClosesAndGoesOnAsItWasWhenTheClockIsSetBack()
    {
        Open(static config => config.durationDays = 3);
        TakeCurrentStep();
        Sleep(2 * Day);
        Assert.False(Sale.data.running);
        var before = Coins;
        // A payment that comes after the close still brings its 500 coins, but leaves the ladder
        // at step 2, as the check after the restart shows.
        Buy(Order("sale_step_1", IapGrantKind.EndlessSale));
        Assert.Equal(before + 500, Coins);

        KillAndRestart(-2 * Day);
        Open();
        Assert.Equal(
            new { IsActivated = true, StepNumber = 2, WeekIndex = 1 },
            new { Sale.IsActivated, Sale.StepNumber, WeekIndex = Sale.data.weekIndex });
        Sale.ForceStartWeek();
        Assert.Equal(
            new { IsActivated = true, StepNumber = 1, WeekIndex = 2 },
            new { Sale.IsActivated, Sale.StepNumber, WeekIndex = Sale.data.weekIndex });
    }

    /// <summary>The store answers before the timer has seen that the week is over.</summary>
    [Fact]
    public void APaymentInTheFirstSecondOfAWeekOpensThatWeeksSteps()
    {
        Open();
        App.Skip(Sale.WeekCountdown - 2);
        // Stops on the first frame of the new week, so that the payment gets in before the timer's
        // next tick.
        App.RunUntil(static () => Sale.WeekCountdown == 0);
        Buy(Order("sale_step_1", IapGrantKind.EndlessSale));
        App.Run(1.1f);
        Assert.Equal((2, 4, true), (Sale.data.weekIndex, Sale.StepNumber, Sale.ClaimFreeStep() != null));
    }

    /// <summary>They lie behind the paid step, and nobody else reaches them.</summary>
    [Fact]
    public void TheFreeStepsOfABuyerOutlastStartsInOtherWeeks()
    {
        Open();
        Buy(Order("sale_step_1", IapGrantKind.EndlessSale));
        // Six weeks forward and the same 42 days back end in the week of the purchase, where step
        // 4 must still be waiting.
        for (var week = 0; week < 6; week++) Restart(7 * Day);
        Restart(-6 * 7 * Day);
        Assert.Equal((4, true), (Sale.StepNumber, Sale.ClaimFreeStep() != null));

        void Restart(int seconds)
        {
            // The kill drops what isn't on disk, so each week's state is saved first.
            Data.SaveNow();
            KillAndRestart(seconds);
            Open();
        }
    }

    [Fact]
    public void TheDevelopersOptionsWalkResetAndTurnTheWeek()
    {
        Data.PlayerModel.SetLevel(30);
        var sale = Data.EndlessSaleModel;
        var options = new EndlessSaleOptions();
        options.SkipToNextPaidStep();
        options.ConsumeCurrentStep();
        Assert.Equal((4, 1), (sale.StepNumber, sale.data.totalBuy));
        options.ResetLadder();
        Assert.Equal((1, 0), (sale.StepNumber, sale.data.totalBuy));

        // Three turns of the week, the last by waiting out its 60 seconds, take the index from 1
        // to 4.
        options.EndWeekNow();
        options.ForceStartWeek();
        options.EndWeekIn60s();
        Sleep(61);
        Assert.Equal((4, true), (sale.data.weekIndex, sale.IsActivated));
        options.ConsumeCurrentStep();
        options.ResetAll();
        Assert.Equal(
            new { WeekIndex = 1, StepNumber = 1, IsActivated = true },
            new { WeekIndex = sale.data.weekIndex, sale.StepNumber, sale.IsActivated });
        Assert.Contains("Offer: FREE r_Currency #1", sale.GetStatusString());
    }

    [Fact]
    public void AClaimIsOnDiskBeforeItReturns()
    {
        Open();
        var before = Coins;
        // Nothing saves between this claim and the kill, so the coins and step 2 can only come
        // from what the claim wrote itself.
        Sale.ClaimFreeStep();
        KillAndRestart();
        Assert.Equal((before + 60, 2), (Coins, Sale.StepNumber));
    }
}

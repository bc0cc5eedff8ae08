/*
 * Tests what the game reports to analytics and how it fetches remote values. Start plugs in the
 * ReportBook, initialises the FirebaseManager and runs a frame, which already brings reports and
 * properties of its own; tests that look at later ones empty the book first. An Experiment takes
 * the place of the remote value service and has to be plugged in before the manager is
 * initialised.
 */
using Analytics;
using LiveOps;
using Vantle.Service;

namespace GameTests;

public sealed class ReportTests : PlayerSession
{
    /// <summary>Puts the player into an experiment at a later question.</summary>
    private sealed class Experiment(int question) : IRemoteValueService
    {
        public int Questions;

        public Task<bool> FetchAsync()
        {
            Questions++;
            return Task.FromResult(true);
        }

        public Task ActivateAsync() => Task.CompletedTask;
        /// <summary>
        /// For question 3 the answer is "false" after one or two fetches and "true" from the third
        /// on. Other keys have no value.
        /// </summary>
        public string? Find(string key) => key != "in_bucket" ? null : Questions < question ? "false" : "true";
        public IEnumerable<string> Keys => ["in_bucket"];
    }

    private readonly ReportBook _service = new();

    private void Start()
    {
        // The service has to be in place before Init, whose first reports would otherwise miss the
        // book.
        RFirebase.Service = _service;
        FirebaseManager.Instance.Init();
        App.Step();
    }

    [Fact]
    public void AReportHoldsWhatWasSetInItsOrder()
    {
        // The fields are set in another order than they are reported in. An empty placement is
        // still written, while the currency "NONE" and the fields left unset are not.
        var report = new Feature_HARD_CURRENCY
        {
            action_name = Feature_HARD_CURRENCY.ACTION_NAME._in,
            value = "40",
            placement = "",
            currency = "NONE",
        };
        Tracker.LogEvent(report); // dropped: nothing has started
        Data.PlayerData.level = 7;
        Start();
        Tracker.LogEvent(report);
        Assert.Equal(["login: ", "screen_track: screen_name=Loading First Open", "hard_currency: placement= action_name=_in value=40"],
            _service.Events);
        Assert.Equal("7", _service.Properties["unlock_level"]);
    }

    [Fact]
    public void BalancesAndSegmentsAreReportedWithTheirReasons()
    {
        Start();
        _service.Events.Clear();
        _service.Properties.Clear();
        // A change by zero is not reported: four calls lead to three events. Coins count as hard
        // currency and lives as soft.
        Data.AddCoins(0, "_gift", "chest");
        Data.AddCoins(50, "_gift", "chest");
        Data.DeductLife(3, "_in_game", "_lose_level");
        Data.PlayerModel.SetUserSegmentation(IDs.UserSegment.us_GGHybrid, start: false);
        Assert.Equal(
        [
            "hard_currency: progress= difficulty= point= placement=chest currency=c_Coin action_name=_in action_type=_action "
                + "group_placement=_gift value=50",
            "soft_currency: action_type=_action action_name=_out group_placement=_in_game value=3 placement=_lose_level currency=c_Live",
            "audience_track: action_name=_switch campaign_name= audience_name=GG Hybrid",
        ], _service.Events);
        // Nothing is removed after the Clear, so the keys stand in the order in which they were
        // first set.
        Assert.Equal(
            ["unlock_level", "hard_currency_current", "soft_currency_current", "status_internet", "device_ram",
                "device_chip", "device_capacity", "device_dpi"],
            _service.Properties.Keys);
    }

    [Fact]
    public void AFailingServiceCostsThePlayerNothing()
    {
        ExpectError("no room");
        Start();
        // It breaks after the start, so that the failure falls into AddCoins, which also sets a
        // property. The exception ends up in the log and the coins stay.
        _service.IsBroken = true;
        Data.AddCoins(40, "", "");
        Assert.Equal(40, Data.PlayerData.coins);
    }

    [Theory]
    [InlineData(5, "bucket_one"), InlineData(15, "bucket_two"), InlineData(25, "bucket_three"), InlineData(30, "bucket_one")]
    public void AnInstallationStaysInItsBucket(int bucket, string group)
    {
        // The number is stored before the start, so the manager finds it instead of having to
        // choose one. 30 lies past the third group and counts as bucket_one.
        Preferences.Set("ABBucket", bucket);
        Start();
        Assert.Equal(($"{bucket}", group), (_service.Properties["ab_bucket"], _service.Properties["ab_bucket_group"]));
    }

    [Fact]
    public void AScreenIsReportedOnceAndOnlyInTheFirstLevels()
    {
        Start();
        _service.Events.Clear();
        // Level 21 is too late for a report, and the silent call must not mark the shop as
        // reported: the first call at level 5 still counts, the second is a repetition.
        Data.PlayerData.level = 21;
        Show("Shop");
        Data.PlayerData.level = 5;
        Show("Shop");
        Show("Shop");
        Assert.Equal(["screen_track: screen_name=Shop"], _service.Events);

        static void Show(string screen) => Tracker.LogEventScreenTracking(new() { screen_name = screen });
    }

    [Fact]
    public void GivenRewardsAreReportedByNameAndWorth()
    {
        Start();
        _service.Events.Clear();
        // A booster is worth its price times the amount, so three magnets give 3 * price. Lives
        // and freedom from ads are reported with 0. Each reward becomes an event of its own, named
        // by its type and item together, and the duration 2.5 is written as 2.
        var price = Data.RemoteConfig.coin_in_out_config.value.GetBoosterPrice(IDs.Booster.b_Magnet);
        Tracker.LogEventLiveOpsRewards(
            [new(IDs.RwType.r_Booster, IDs.b_Magnet, 3), new(IDs.RwType.r_Currency, IDs.c_Live, 100), new(IDs.RwType.r_NoAds, 0, 1)],
            "LevelChest", "_milestone", "5", 1, 2.5f, 0);
        const string Given =
            "events_liveops_track: action_name=_claim_reward event_liveops_name=LevelChest is_qualified=0 config_id=ads progress_time=0 "
            + "event_duration=2 attempt_number=1 placement=_milestone placement_id=5 ";
        Assert.Equal(
            [$"{Given}reward_name=r_Boosterb_Magnet reward_value={3 * price}",
                Given + "reward_name=r_Currencyc_Live reward_value=0", Given + "reward_name=r_NoAds0 reward_value=0"],
            _service.Events);
    }

    [Theory]
    [InlineData(1, 1), InlineData(3, 3), InlineData(9, 4)]
    public void ValuesAreFetchedAgainUntilThePlayerIsInAnExperiment(int inFrom, int fetches)
    {
        var experiment = new Experiment(inFrom);
        RFirebaseRemote.Service = experiment;
        var told = 0;
        FirebaseManager.Instance.OnFetched += () => told++;
        Start();
        // Twenty seconds leave room for all repetitions. A player who gets in at the third
        // question causes three fetches; one who would get in at the ninth sees the manager give
        // up after four. Listeners hear of each fetch, also of those without success.
        App.Run(20);
        Assert.Equal((fetches, fetches), (experiment.Questions, told));
    }

    [Fact]
    public void WithoutAnalyticsNoValuesAreAskedForAndThoseOfTheLastRunStay()
    {
        Preferences.Set("RemoteConfig.BackUp", """{"ads_interval":77}""");
        Preferences.Save();
        // The first run reads the values stored above, the second what the first has left. Two
        // runs therefore show that a start without analytics does not wipe the backup.
        for (var run = 0; run < 2; run++)
        {
            KillAndRestart();
            Assert.Equal(77, Data.RemoteConfig.ads_interval);
            var values = new Experiment(1);
            RFirebaseRemote.Service = values;
            FirebaseManager.Instance.Init();
            FirebaseManager.Instance.GetRemoteConfigData("ad_provider_key", ""); // what is read is stored for the next run
            App.Run(6);
            // No analytics service is plugged in, so the remote service must not be asked, yet the
            // start has to count as finished or whoever waits for it would hang.
            Assert.Equal(
                new { Questions = 0, IsDataFetched = false, IsStartFinished = true },
                new { values.Questions, FirebaseManager.IsDataFetched, FirebaseManager.IsStartFinished });
            App.SetFocused(false);
        }
    }
}

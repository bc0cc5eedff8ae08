using Desktop.Store;
using LiveOps;
using Vantle.Service;

namespace GameTests;

/// <summary>Stops the program at every step between the tap on a price and the reward, and starts it again.</summary>
public sealed class InterruptedPurchaseTests : Shopper
{
    /// <summary>
    /// Copies the data folder whenever it has changed: what a kill at that moment would leave. It looks after every frame, and within
    /// a frame at every crash note and report, which lie before, inside and after the grant.
    /// </summary>
    private sealed class DiskWatch : ICrashService, IAnalyticsService
    {
        public readonly List<(bool IsPaid, Dictionary<string, byte[]> Files)> States = [];
        private bool _isPaid;

        public void Look()
        {
            _isPaid |= new TestStoreFile().Unconfirmed.Count > 0;
            var files = Directory.GetFiles(Files.DataFolder).Where(IsLasting).ToDictionary(static path => path, OpenFile.Read);
            if (States.Count == 0 || !AreEqual(files, States[^1].Files)) States.Add((_isPaid, files));
        }

        public void Log(string message) => Look();
        public void SetCustomKey(string key, string value) => Look();
        public void LogEvent(string name, IReadOnlyList<(string Name, object Value)> parameters) => Look();
        public Task<bool> StartAsync() => Task.FromResult(true);
        public Task<string> GetInstallationIdAsync() => Task.FromResult("id");
        public void SetUserProperty(string name, string property) { }
        public void SetUserId(string id) { }

        /// <summary>False for a lock, and for the journal's index: the next start makes both anew.</summary>
        private static bool IsLasting(string path) => !path.EndsWith("in-use") && !path.EndsWith("-shm");

        private static bool AreEqual(Dictionary<string, byte[]> a, Dictionary<string, byte[]> b) =>
            a.Count == b.Count && a.All(file => b.TryGetValue(file.Key, out var bytes) && bytes.AsSpan().SequenceEqual(file.Value));
    }

    private static (int Coins, int Trays, int OffersBought, int SaleStep) Goods => (
        Coins,
        Data.GetBoosters(IDs.Booster.b_Tray),
        Data.Store.data.offers.Sum(static offer => offer.totalBuy),
        Data.EndlessSaleModel.StepNumber);

    [Theory]
    [InlineData(10, "tab-shop", "Coins 1/Buy", 500, 0, 0, 0)]
    [InlineData(16, "Button offer_Beginner/Face", "Price/Buy", 900, 2, 1, 0)]
    [InlineData(30, "EndlessSaleButton/Face", "Step 3/Button/Pulse/Take", 560, 0, 0, 3)]
    public void TheGoodsAreThereExactlyOnceOrNothingWasPaid(
        int level, string way, string price, int coins, int trays, int offers, int steps)
    {
        ArriveAtHome(level);
        Tap(way);
        App.Run(1.5f);
        var before = Goods;
        var after = (before.Coins + coins, before.Trays + trays, before.OffersBought + offers, before.SaleStep + steps);
        Data.SaveNow();

        var watch = new DiskWatch();
        RFirebaseCrashlytics.Service = watch;
        RFirebase.Service = watch;
        watch.Look();
        App.Tap(price);
        WatchFrames(40);
        App.Tap("PAY");
        WatchFrames(240);
        Assert.Equal(after, Goods);
        // Nothing, the order; then the payment, the paid order, the goods, the confirmation.
        Assert.InRange(watch.States.Count(static state => !state.IsPaid), 2, 9);
        Assert.InRange(watch.States.Count(static state => state.IsPaid), 4, 19);

        foreach (var (isPaid, files) in watch.States)
        {
            KillAndRestart(meanwhile: () => Restore(files));
            for (var start = 0; start < 2; start++)
            {
                ArriveAtHome(level);
                Assert.Equal(isPaid ? after : before, Goods);
                Assert.Empty(new TestStoreFile().Unconfirmed);
                KillAndRestart();
            }
        }

        void WatchFrames(int count)
        {
            for (var frame = 0; frame < count; frame++)
            {
                App.Step();
                watch.Look();
            }
        }
    }

    [Fact]
    public void APaymentThatWasNeverShownIsShownAtTheNextArrival()
    {
        new TestStoreFile().TryAdd("t1", "kit_cook");
        ArriveAtHome(10);
        Assert.Equal("PopupReward", Panels.TopPanel?.Name);
    }

    private static void Restore(Dictionary<string, byte[]> files)
    {
        foreach (var path in Directory.GetFiles(Path.GetDirectoryName(files.Keys.First())!)) File.Delete(path);
        foreach (var (path, bytes) in files) File.WriteAllBytes(path, bytes);
    }
}

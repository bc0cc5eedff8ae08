/*
 * Starts a model collection through its manager and checks injection, record replacement, import,
 * delayed events and remote-config notices. Start puts a Store into the active scene, and Init
 * makes it load Models, which adds one bell model to those of the base class. TBell lets a test
 * swap in a model with an unfillable field. The Server stub completes its tasks at once and holds
 * no values, so only the notifications matter.
 */
using Vantle;
using Vantle.Data.JObject;
using Vantle.Service;

namespace VantleTests;

public sealed class ModelCollectionTests : IDisposable
{
    private sealed record Rang(int Times) : BaseEvent;
    private sealed class BellData : JObjectData { public int rings; }

    private class BellModel : JObjectModel<BellData>
    {
        public int Fetches;
        public override void OnRemoteConfigFetched() => Fetches++;
        /// <summary>
        /// The count rises at once, but the event waits .1 seconds, and a newer one replaces it in
        /// that time.
        /// </summary>
        public void Ring() => DispatchEvent(new Rang(++data.rings), .1f);
    }

    /// <summary>
    /// Nothing in the collection is an IDisposable that could fill this field, so starting with
    /// this model has to fail.
    /// </summary>
    private sealed class NeedyModel : BellModel { [Inject] public IDisposable missing = null!; }

    private sealed class Models<TBell> : JObjectModelCollection where TBell : BellModel, new()
    {
        public readonly TBell bell = new();

        public override void Load()
        {
            // The base call comes first and brings the session model, which is why SessionModel
            // precedes NeedyModel in the error text.
            base.Load();
            CreateModel(bell);
        }
    }

    private sealed class Store<TBell> : JObjectDBManagerV2<Models<TBell>> where TBell : BellModel, new();

    private sealed class Server : IRemoteValueService
    {
        public Task<bool> FetchAsync() => Task.FromResult(true);
        public Task ActivateAsync() => Task.CompletedTask;
        public string? Find(string key) => null;
        public IEnumerable<string> Keys => [];
    }

    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    private static Models<TBell> Start<TBell>() where TBell : BellModel, new()
    {
        var store = Scenes.Active.Add(new SceneObject()).Add<Store<TBell>>();
        store.Init();
        return store.DataCollection;
    }

    [Fact]
    public void AFieldThatNothingFitsStopsTheStartAndNamesAllModels()
    {
        // The failure must surface at the start, with the field and the known models in the
        // message, and not later as a null reference.
        var error = Assert.Throws<InvalidOperationException>(Start<NeedyModel>);
        Assert.Contains("'IDisposable' for 'NeedyModel.missing'", error.Message);
        Assert.EndsWith("SessionModel, NeedyModel", error.Message);
    }

    [Fact]
    public void AReplacedRecordIsFoundAndSavedUnderItsClassName()
    {
        var models = Start<BellModel>();
        Assert.Same(models.bell.data, models.Get<BellData>());
        // Import brings in another record, and lookup by type must then give its values, not those
        // of the record checked above.
        models.bell.Import(new BellData { rings = 3 });
        Assert.Equal(3, models.Get<BellData>()!.rings);
        models.Save();
        Assert.Equal("""{"rings":3}""", Preferences.GetText("BellData"));
    }

    /// <summary>
    /// Starting counts as session 1. A text with records starts session 2, even if one record is
    /// broken and falls back to 0 rings; "null" and an empty text leave the count at 1. The
    /// imported values stay in memory until a save.
    /// </summary>
    [Theory]
    [InlineData("""{"BellData":"{\"rings\":7}","EnabledLog":"1"}""", 7, 2)]
    [InlineData("""{"BellData":"{broken"}""", 0, 2)]
    [InlineData("null", 0, 1)]
    [InlineData("", 0, 1)]
    public void AnImportedTextStartsANewSessionUnlessItIsEmptyAndStoresNothing(string text, int rings, int sessions)
    {
        var models = Start<BellModel>();
        models.Import(text);
        Assert.Equal((rings, sessions), (models.bell.data.rings, models.session.SessionsTotal));
        Assert.False(Preferences.Has("BellData") || Preferences.Has("EnabledLog"));
    }

    [Fact]
    public void OnlyTheLastEventOfABurstArrivesAlsoWhileTheGameStandsStill()
    {
        var bell = Start<BellModel>().bell;
        List<int> heard = [];
        EventDispatcher.AddListener<Rang>(e => heard.Add(e.Times));
        // With game time frozen, the delay has to run on unscaled time.
        Time.Scale = 0;
        bell.Ring();
        _app.Run(.07f);
        bell.Ring();
        _app.Run(.07f);
        // At .14 seconds the first ring would be due, but the second one at .07 restarted the
        // wait, so nothing may have arrived. The later run delivers only the count 2.
        Assert.Empty(heard);
        _app.Run(.2f);
        Assert.Equal([2], heard);
    }

    [Fact]
    public void ModelsHearOfEveryActivation()
    {
        var bell = Start<BellModel>().bell;
        RFirebaseRemote.Service = new Server();
        _ = RFirebaseRemote.FetchDataAsync();
        // The second fetch must not be merged with the first, although no frame lies between them.
        _ = RFirebaseRemote.FetchDataAsync();
        _app.Step();
        Assert.Equal(2, bell.Fetches);
    }

    [Fact]
    public void ListenersThatThrowKeepFetchedValuesFromNobody()
    {
        ExpectError("broken listener");
        RFirebaseRemote.Service = new Server();
        // Added before the models start, so it stands ahead of any listener they add and would cut
        // them off if its exception spread.
        RFirebaseRemote.OnFetched += static () => throw new InvalidDataException("broken listener");
        var bell = Start<BellModel>().bell;
        _ = RFirebaseRemote.FetchDataAsync(static _ => throw new InvalidDataException("broken listener"));
        _app.Step();
        Assert.Equal((true, 1), (RFirebaseRemote.Fetched, bell.Fetches));
    }
}

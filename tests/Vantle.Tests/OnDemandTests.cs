/*
 * Checks on-demand loading of assets, components, sprites, texts, labels and scenes, both through
 * tasks and through callbacks. Content is registered under a name, a reference or name starts the
 * load, and the app must run frames before the result is there. Finish does this for tasks;
 * callback variants run the app themselves. A reference remembers its load, so the order of
 * loading, sharing and releasing matters.
 */
using Vantle;
using static Vantle.AddressableUtil;

namespace VantleTests;

public sealed class OnDemandTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    /// <summary>
    /// The factory builds a scene object with a SpriteRenderer and no Image, which the tests for
    /// missing components rely on.
    /// </summary>
    public OnDemandTests() => Assets.Register("Lamp", static () => new SceneObject("Lamp") { new SpriteRenderer() });

    public void Dispose() => _app.Dispose();

    private T Finish<T>(Task<T> task)
    {
        _app.Run(.2f);
        // Checked before the result is taken, since waiting on an unfinished task would block the
        // thread that has to run the frames.
        Assert.True(task.IsCompleted);
        // GetResult rethrows the exception itself, where Result would wrap it in an
        // AggregateException and defeat the Assert.Throws calls on exact types.
        return task.GetAwaiter().GetResult();
    }

    [Fact]
    public void AReferenceSharesItsLoadUntilThatIsReleased()
    {
        var lamp = new AssetReference<SceneObject>("Lamp");
        List<SceneObject?> given = [];
        var first = LoadAssetAsync(lamp, given.Add);
        // A second request on the same reference joins the running load, but its callback must
        // still be called.
        Assert.Same(first, LoadAssetAsync(lamp, given.Add, static progress => Assert.Equal(0, progress)));
        var renderer = Finish(LoadAssetAsync<SpriteRenderer>(lamp));
        Assert.Equal([renderer!.Owner, renderer.Owner], given);
        first.Release();
        // Release makes the reference forget its load, so the next request starts a new one.
        Assert.NotSame(first, LoadAssetAsync(lamp, null));
    }

    [Fact]
    public void PicturesAndLooksAreLoadedByTheirOwnReferences()
    {
        var coin = new Sprite("coin", new(8, 8));
        Assets.Register("Coin", () => coin);
        Assets.Register("Coins", () => new List<Sprite> { coin });
        Assets.Register("Loud", static () => TextStyle.Title);
        AssetReference<Sprite> picture = new("Coin");
        // All three run on one reference at the same time and must end with the same sprite.
        var loads = Task.WhenAll(LoadTextureAsync(picture), LoadTexture2DAsync(picture), LoadTexture3DAsync(picture));
        Assert.Equal([coin, coin, coin], Finish(loads));
        Assert.Same(coin, Assert.Single(Finish(LoadAssetAsync(new AssetRef_SpriteAtlas("Coins")))));
        Assert.Same(TextStyle.Title, Finish(LoadAssetAsync(new AssetRef_FontAsset("Loud"))));
    }

    [Fact]
    public void AFailedLoadThrowsOrLeavesAGapAndAThrowingCallbackRunsOnce()
    {
        AllowErrors();
        Assert.Throws<KeyNotFoundException>(() => Finish(LoadAssetAsync<SceneObject>("Gone")));
        var list = Finish(LoadAssetsAsync<SceneObject>(["Lamp", "Gone", "Lamp"]));
        // A failed entry becomes null in its own place, so results still line up with the
        // requested names.
        Assert.Equal(["Lamp", null, "Lamp"], list.Select(static entry => entry?.Name));
        var calls = 0;
        // The load fails and the callback throws on being told. That exception must not be taken
        // for another failure and reported to the same callback again.
        LoadAssetAsync<SceneObject>("Gone", _ => throw new InvalidOperationException($"Call {++calls}"), static _ => { });
        _app.Run(.2f);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void ALabelLeadsToInstancesAndOnlyShippedContentCanBeFetched()
    {
        ShippedContent.Label("lights", "Lamp", "Gone");
        var locations = Finish(LoadResourceLocationAsync("lights"));
        // The label also names "Gone", which is not registered, so only one instance appears. It
        // must be a copy and not the loaded template.
        Assert.NotSame(Assets.Load<SceneObject>("Lamp"), Assert.Single(Finish(InstantiateAsync(locations))));
        var known = DownloadDependenciesAsync(locations, true, null);
        var unknown = DownloadDependenciesAsync("Gone", true);
        _app.Run(.2f);
        Assert.Equal(
            new { Succeeded = true, IsValid = false, IsFaulted = true },
            new { known.Succeeded, known.IsValid, unknown.IsFaulted });
    }

    [Fact]
    public void AnAddedSceneCanBeUnloadedOnce()
    {
        AllowErrors();
        Scenes.Define("Porch", 1, static scene => scene.Add(new SceneObject("Door") { new SpriteRenderer() }));
        var porch = Finish(LoadSceneAsync("Porch", LoadSceneMode.Additive));
        Assert.NotNull(Scenes.FindFirst<SpriteRenderer>());
        List<bool> outcomes = [];
        for (var i = 0; i < 2; i++)
        {
            UnloadSceneAsync(porch, outcomes.Add);
            _app.Run(.2f);
        }
        // The second unload finds the scene already gone and reports false through its callback.
        Assert.Equal([true, false], outcomes);
        Assert.Null(Scenes.FindFirst<SpriteRenderer>());
    }

    [Fact]
    public void AComponentReferenceKeepsItsTemplateAndAMissingComponentIsNull()
    {
        var lamp = new ComponentRef<SpriteRenderer>("Lamp");
        Assert.NotNull(Finish(LoadTemplateAsync(lamp)));
        Assert.NotNull(lamp.asset);
        Assert.Null(Finish(LoadTemplateAsync(new ComponentRef<Image>("Lamp"))));
        var shelf = Scenes.Active.Add(new SceneObject("Shelf"));
        // The lamp has no Image, so the result is null, but the instance has been made and stays
        // under the shelf.
        Assert.Null(Finish(InstantiateAsync<AssetReference, Image>(new("Lamp"), shelf)));
        Assert.NotNull(shelf.GetInChildren<SpriteRenderer>());
    }

    [Theory]
    [InlineData("Cross", 1), InlineData("Crosses", 2)]
    public void AReferenceGivesAllItsSpritesAlsoWhenItHoldsOne(string name, int count)
    {
        var cross = new Sprite("Cross", Vector2.One);
        Assets.Register("Cross", () => cross);
        Assets.Register("Crosses", () => new[] { cross, cross });
        var reference = new AssetReference(name);
        // The second round asks a reference that already holds its load.
        for (var i = 0; i < 2; i++) Assert.Equal(count, Finish(LoadSpritesAsync(reference)).Count);
        var used = new AssetReference("Cross");
        // The reference is first loaded as a single sprite, and asking it for all sprites must
        // still work afterwards.
        Finish(LoadAssetAsync<Sprite>(used));
        Assert.Equal([cross], Finish(LoadSpritesAsync(used)));
        // Content that holds no sprites is an error, not an empty list.
        Assert.Throws<InvalidCastException>(() => Finish(LoadSpritesAsync(new AssetReference("Lamp"))));
    }

    [Fact]
    public void SpritesLoadInTurnUpToTheFirstFailureAndTextsComeFromFiles()
    {
        Assets.Register("Cross", static () => Art.Get("icon-close"));
        AssetReference<Sprite>[] references = [new("Cross"), new("Gone"), new("Cross")];
        Assert.Throws<KeyNotFoundException>(() => Finish(LoadSpriteAsync(references)));
        Assert.Same(Art.Get("icon-close"), Finish(LoadSpriteAsync(references[0])));
        // Loading goes one by one and stops at "Gone", so the third reference was never started.
        Assert.Null(references[2].Handle);
        Assert.Contains("keyValues", Finish(LoadTextAssetAsync("sheets/Configuration")));
    }

    [Theory, InlineData("Porch"), InlineData("Gone")]
    public void ASceneLoadReportsIntoTheNextSceneAndAFailedOneKeepsTheOld(string name)
    {
        var exists = name == "Porch";
        Debug.EnableForThisRun();
        if (!exists) ExpectError("Failed to load asset: ");
        Scenes.Define("Porch", 1, static _ => { });
        var old = Scenes.Active.Add(new SceneObject("Old"));
        List<string?> loaded = [];
        LoadSceneAsync(name, LoadSceneMode.Single, scene => loaded.Add(scene?.Name), static _ => { });
        _app.Run(.3f);
        // A successful single load replaces the old scene and hands over the new one. A failed
        // load hands over null and leaves the old object alive. In both cases the callback comes
        // exactly once.
        Assert.Equal((exists ? name : null, !exists), (Assert.Single(loaded), old.IsAlive()));
    }
}

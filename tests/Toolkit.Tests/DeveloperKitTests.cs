/*
 * Checks dependency injection, the event bus, the object pool and the hash and JSON services
 * against a headless app. The services keep their state behind static calls, so a test arranges
 * scene, assets and listeners first, then acts, then reads logs or objects. xUnit builds a new
 * instance for each test, which gives each its own app, and disposes it afterwards.
 */
using Runtime.Tool.Hash;
using Runtime.Tool.JsonConverter;
using tovik_sdk.Scripts.ConstantKeyNamespace;
using tovik_sdk.Scripts.Optimization.PoolingSystem;
using tovik_sdk.Scripts.SystemDesign.DependencyInjection;
using tovik_sdk.Scripts.SystemDesign.EventBus;

namespace ToolkitTests;

public sealed class DeveloperKitTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    private readonly record struct Ping : IEventDTO;

    public void Dispose() => _app.Dispose();

    [Fact]
    public void ConsumersAreInjectedBeforeTheyAreEnabledAndTheFirstProviderWins()
    {
        // The consumers stand before their providers and the injector comes last, so the expected
        // log can't come from the order of adding. The second Provider accounts for the two
        // warnings, and no service is initialised twice.
        Scenes.Active.Add(new SceneObject
        {
            new A(),
            new B(),
            new Provider(),
            new Provider(),
            new EnvironmentSystem(),
            new DependencyInjector(),
        });
        Assert.Equal(["ServiceA Init", "EnvironmentSystem Init", "FactoryA Init"], Logged(LogLevel.Info));
        Assert.Equal(2, Logged(LogLevel.Warning).Count(static line => line.Contains("Skipping duplicate")));

        // A fresh injector has met no provider, so the error must name the field and the type.
        var injector = new DependencyInjector();
        Assert.Contains("field _serviceA of A", Assert.Throws<InvalidOperationException>(() => injector.HandleInjecting(new A())).Message);
    }

    [Fact]
    public void ListenersRunByRisingPriorityPastOneThatThrows()
    {
        ExpectError("broken");
        var order = "";
        // Registered at 9 and at -1, then deregistered once. The result "tab" shows that the entry
        // at 9 went: losing the one at -1 would give "abt". Equal priorities keep their order of
        // registration, a before b.
        Action<Ping> twice = _ => order += "t";
        EventBus<Ping>.Register(_ => order += "a", 5);
        EventBus<Ping>.Register(static _ => throw new InvalidOperationException("broken"));
        EventBus<Ping>.Register(_ => order += "b", 5);
        EventBus<Ping>.Register(twice, 9);
        EventBus<Ping>.Register(twice, -1);
        EventBus<Ping>.Deregister(twice);
        EventBus<Ping>.Raise(new());
        Assert.Equal("tab", order);
    }

    [Fact]
    public void APoolHandsOutTheLastReturnedAndKeepsNoMoreThanItsLimit()
    {
        ExpectError("Creating pool for type: Separator");
        // Neither tag nor asset is registered yet. The failure must not stick, because the same
        // pool type has to work below.
        Assert.Throws<KeyNotFoundException>(Take);
        var shelf = Scenes.Active.Add(new SceneObject { Tag = ConstantKey.GAMEPLAY_POOL_PARENT_TAG });
        Assets.Register("Spark", static () => new SceneObject { new SpriteRenderer() });
        ConstantKey.ADRESSABLE_POOLING_KEY[PoolingType.Separator] = "Spark";

        // One more than the limit is taken, so the last one returned finds the pool full and is
        // destroyed. That leaves taken[^2] on top, and returning it twice must not store it twice.
        var taken = Enumerable.Range(0, ConstantKey.MAX_POOL_SIZE + 1).Select(_ => Take()).ToList();
        foreach (var spark in taken) ObjectPooler.ReturnToPool(PoolingType.Separator, spark);
        ObjectPooler.ReturnToPool(PoolingType.Separator, taken[^2]); // it is there already
        Assert.False(taken[^1].IsAlive());
        Assert.Equal(ConstantKey.MAX_POOL_SIZE, shelf.Children.Count);
        Assert.Same(taken[^2], Take());

        // A request for the wrong component fails without using up an object: taken[^3] is still
        // next. It would be taken[^2] again had the double return counted.
        Assert.Throws<InvalidCastException>(() => _app.Await(ObjectPooler.GetFromPool<Label>(PoolingType.Separator, default)));
        Assert.Same(taken[^3], Take());
        shelf.Destroy(); // as a change of scene does
        Assert.True(Take().IsAlive());

        SpriteRenderer Take() => _app.Await(ObjectPooler.GetFromPool<SpriteRenderer>(PoolingType.Separator, default));
    }

    [Fact]
    public void HashesAreLowerCaseAndVectorsGoAsPairs()
    {
        // The letter lies outside ASCII, so the digest also pins the text encoding.
        Assert.Equal("66ddcd97cfdeabb2f6fb8a999b4bc76f", new HashService().Hash(HashType.MD5, "é"));
        var json = new JsonService();
        Assert.Equal("[[1,-2]]", json.Serialize(json.Deserialize<List<Vector2Int>>("[[1, -2]]")));
    }
}

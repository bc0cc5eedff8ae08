/*
 * Tests how a service is looked up through nested locators, how a one-time binding ends and starts
 * again, how the event buses are cleared, and how long a remote value is waited for. Results are
 * read directly from the locator, the bus or the awaited task.
 */
using Pexa;

namespace PexaTests;

public sealed class LocatorAndBindingTests : SdkSession
{
    [Fact]
    public void TheNearestLocatorThatHasAServiceAnswers()
    {
        var user = new PexaGo();
        var near = new ServiceLocator();
        var ofScene = new ServiceLocator();
        // "near" sits on the parent of the user's object and "ofScene" on a separate one that
        // speaks for the scene. A locator without the wanted service is passed over, so each later
        // registration hides the one further away.
        Scenes.Active.Add(new SceneObject { near, new SceneObject { user } });
        Scenes.Active.Add(new SceneObject { ofScene, new ServiceLocatorScene() });
        ServiceLocator.Global.Register("global");
        Assert.Equal("global", ServiceLocator.For(user).Get<string>());
        ofScene.Register("scene");
        Assert.Equal("scene", ServiceLocator.For(user).Get<string>());
        near.Register("near");
        Assert.Equal("near", ServiceLocator.For(user).Get<string>());

        Assert.Throws<ArgumentException>(() => near.Get<Uri>());
        // A string is no Uri, so the mismatch is refused at registration and not left for a later
        // Get.
        Assert.Throws<ArgumentException>("service", () => near.Register(typeof(Uri), "no address"));
        // With the scene's locator destroyed, the search must not end at a dead object but fall
        // back to the global one.
        ofScene.Owner.DestroyNow();
        Assert.Same(ServiceLocator.Global, ServiceLocator.ForSceneOf(user));
    }

    [Fact]
    public void AOneTimeBindingLeavesAfterItsEventAndCanBeArmedAgain()
    {
        var health = 0;
        var binding = new OneTimeEventBinding<PlayerEvent>(e => health += e.health);
        binding.Listen();
        new PlayerEvent(1, 0).Raise();
        // Not heard, since the first event used the binding up: health stays 1. After Reset and
        // Listen the 100 is added, which makes 101.
        new PlayerEvent(10, 0).Raise();
        Assert.Equal((1, 0), (health, EventBus<PlayerEvent>.ListenerCount));

        binding.Reset();
        binding.Listen();
        new PlayerEvent(100, 0).Raise();
        Assert.Equal(101, health);
    }

    [Fact]
    public void AGenericEventDoesNotKeepTheOtherBusesFromBeingCleared()
    {
        // The first type still has an open parameter, so its members cannot be invoked. It stands
        // before the PlayerEvent bus so that a failure there would show as a listener left over.
        EventBusUtil.EventBusTypes = [typeof(EventBus<>).MakeGenericType(typeof(Changed<>)), typeof(EventBus<PlayerEvent>)];
        new EventBinding<PlayerEvent>(static _ => { }).Listen();
        EventBusUtil.ClearAllBuses();
        Assert.Equal(0, EventBus<PlayerEvent>.ListenerCount);
    }

    private readonly record struct Changed<T>(T Value) : IEvent;

    [Fact]
    public void ARemoteValueIsAwaitedUntilItsTimeIsUp()
    {
        ExpectError("timeout after 1.5 seconds");
        Game.IsDataFetched = false;
        Game.Values["key"] = "remote";
        // Starts waiting first, with ten seconds to spend. The shorter wait below uses 1.5 of
        // them, gives up with an error and returns the default, although the key already has a
        // value: until the data counts as fetched, it is not read.
        var patient = RemoteConfigUtility.GetRemoteConfigDataAsync("key", "default", 10);
        Assert.Equal("default", App.Await(RemoteConfigUtility.GetRemoteConfigDataAsync("key", "default", 1.5f)));
        Game.IsDataFetched = true;
        Assert.Equal("remote", App.Await(patient));
    }
}

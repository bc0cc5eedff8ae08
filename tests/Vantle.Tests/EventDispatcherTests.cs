/*
 * Checks that EventDispatcher passes an event to the listeners of its type. Listeners are added as
 * delegates, Raise calls them before it returns, and RaiseDeBounce waits until a burst is over.
 * The tests write what arrives into _heard and compare its order.
 */
using Vantle;

namespace VantleTests;

public sealed class EventDispatcherTests : IDisposable
{
    private record struct CoinsChanged(int Amount) : BaseEvent;
    /// <summary>
    /// A class rather than a struct, so a listener can write its answer into the object that the
    /// raiser holds.
    /// </summary>
    private record LevelAsked(int Level) : BaseEvent { public string? Answer; }
    private sealed record HardLevelAsked(int Level) : LevelAsked(Level);

    private readonly HeadlessApp _app = new();
    private readonly List<string> _heard = [];
    public void Dispose() => _app.Dispose();

    private void First(CoinsChanged e) => _heard.Add("first " + e.Amount);
    private void Second(CoinsChanged e) => _heard.Add("second " + e.Amount);

    [Fact]
    public void ListenersHearTheirExactTypeOnceAndInOrder()
    {
        EventDispatcher.AddListener<CoinsChanged>(First);
        EventDispatcher.AddListener<CoinsChanged>(Second);
        // Adding the same method again neither doubles its call nor moves it, so removing it once
        // is enough and the second removal does nothing.
        EventDispatcher.AddListener<CoinsChanged>(First);
        EventDispatcher.Raise(new CoinsChanged(5));
        EventDispatcher.RemoveListener<CoinsChanged>(First);
        EventDispatcher.RemoveListener<CoinsChanged>(First);
        EventDispatcher.Raise(new CoinsChanged(6));
        Assert.Equal(["first 5", "second 5", "second 6"], _heard);

        EventDispatcher.AddListener<LevelAsked>(e => e.Answer = "level " + e.Level);
        var plain = new LevelAsked(3);
        var derived = new HardLevelAsked(4);
        EventDispatcher.Raise(plain);
        // Listeners are found by exact type: the one for LevelAsked does not hear the derived
        // event.
        EventDispatcher.Raise(derived);
        Assert.Equal("level 3", plain.Answer);
        Assert.Null(derived.Answer);
    }

    [Fact]
    public void AListenerMayLeaveDuringTheRaise()
    {
        // The lambda removes itself and so needs the variable to be assigned before it is written.
        EventDispatcher.EventDelegate<CoinsChanged> once = null!;
        once = e =>
        {
            First(e);
            EventDispatcher.RemoveListener(once);
            // A listener that is added during a raise misses that event and hears the next, so
            // "second 1" is absent.
            EventDispatcher.AddListener<CoinsChanged>(Second);
        };
        EventDispatcher.AddListener(once);
        EventDispatcher.Raise(new CoinsChanged(1));
        EventDispatcher.Raise(new CoinsChanged(2));
        Assert.Equal(["first 1", "second 2"], _heard);
    }

    [Fact]
    public void OfABurstOnlyTheLastIsRaised()
    {
        EventDispatcher.AddListener<CoinsChanged>(First);
        foreach (var amount in (int[])[1, 2, 3])
        {
            // Each call starts the wait of 1 s anew. The last comes at .6 s and is due at 1.6 s:
            // nothing is heard at 1.5 s, and 3 arrives by 1.7 s.
            EventDispatcher.RaiseDeBounce(new CoinsChanged(amount), 1);
            _app.Run(.3f);
        }
        _app.Run(.6f);
        Assert.Empty(_heard);
        _app.Run(.2f);
        Assert.Equal(["first 3"], _heard);
    }
}

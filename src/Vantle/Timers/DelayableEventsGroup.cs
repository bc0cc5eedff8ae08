/*
 * Counts delays down by scaled frame time, then raises their events through the dispatcher.
 */
namespace Vantle;

/// <summary>The delayed dispatcher events of one runner.</summary>
internal sealed class DelayableEventsGroup : TimedEventsGroup<DelayableEvent>
{
    protected override void Advance(DelayableEvent waiting)
    {
        waiting.delay -= Time.Delta;
        // With 0.03 left and frames of 0.02, the second pass raises it.
        if (waiting.delay > 0) return;
        UnRegister(waiting);
        EventDispatcher.Raise(waiting.@event);
    }
}

namespace LiveOps.UI;

/// <summary>A flight that was asked for. Until it starts, callers may still add to its <see cref="config"/>.</summary>
/// <param name="template">How it looks.</param>
/// <param name="config">What flies where.</param>
/// <param name="endCondition">The flights behind it also wait for this.</param>
public sealed class TweenItemEntity(TweenItem template, TweenItem.MoveInfo config, Func<bool>? endCondition)
{
    public TweenItem template { get; } = template;
    public TweenItem.MoveInfo config { get; } = config with { };
    public Func<bool>? endCondition { get; } = endCondition;
    /// <summary>Null while it waits. After the landing, the item may serve another flight.</summary>
    public TweenItem? instance { get; internal set; }
    /// <summary>True once the last icon has arrived, or the flight has failed.</summary>
    public bool HasLanded { get; internal set; }

    internal bool IsPastHalf => HasLanded || instance?.CurState >= TweenItem.State.MoveOneHalf;

    /// <summary>A condition that throws is logged and counts as met.</summary>
    internal bool MeetsEndCondition()
    {
        try { return endCondition?.Invoke() ?? true; }
        catch (Exception error)
        {
            Log.Exception(error, nameof(TweenItemEntity));
            return true;
        }
    }
}

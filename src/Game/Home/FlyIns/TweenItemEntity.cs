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
    /// <summary>None while it waits.</summary>
    public TweenItem? instance { get; internal set; }
}

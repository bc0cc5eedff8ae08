namespace LiveOps.UI;

/// <summary>How the icons of a flight burst out of their place and travel. Lengths are picture units, times are seconds.</summary>
public sealed record TweenItemSettings
{
    /// <summary>How far several icons lie apart before they leave.</summary>
    public float randomPosRadius { get; init; } = 130;
    public float startYOffset { get; init; } = 40;
    public float scaleUpDuration { get; init; } = .25f;
    public float moveDelay { get; init; } = .35f;
    /// <summary>Picture units in a second; no way takes longer than one second.</summary>
    public float moveSpeed { get; init; } = 1500;
    /// <summary>Between two icons.</summary>
    public float emitDelay { get; init; } = .05f;

    // Shares of the way and sizes, over the share of the time. Both axes have their own, which bends the way.
    public Curve posXOverMoveTime { get; init; } = Curve.Smooth((0, 0), (.25f, -.05f), (1, 1));
    public Curve posYOverMoveTime { get; init; } = Curve.EaseInOut;
    public Curve scaleOverMoveTime { get; init; } = Curve.Smooth((0, 1), (.4f, 1.15f), (1, .85f));

    public static readonly TweenItemSettings Many = new();
    /// <summary>A single precious thing, which takes its time.</summary>
    public static readonly TweenItemSettings One = new() { randomPosRadius = 0, moveDelay = .6f, moveSpeed = 1100, scaleOverMoveTime = Curve.Smooth((0, 1), (.3f, 1.5f), (1, .8f)) };
}

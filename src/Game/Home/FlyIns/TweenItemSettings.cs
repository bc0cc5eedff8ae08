namespace LiveOps.UI;

/// <summary>The shape of a flight.</summary>
public enum TweenMoveType
{
    /// <summary>Straight, but for what the curves of the two axes make of it.</summary>
    Liner,
    /// <summary>Around the middle of the screen.</summary>
    SphericalLinear,
    /// <summary>Thrown in a high arc.</summary>
    Jump,
}

/// <summary>How the icons of a flight burst out of their place and travel. Lengths are picture units, times are seconds.</summary>
public sealed record TweenItemSettings
{
    private static readonly Curve s_even = Curve.Lines((0, 0), (1, 1)), s_steady = Curve.Lines((0, 1), (1, 1));

    /// <summary>How far several icons lie apart before they leave.</summary>
    public float randomPosRadius { get; init; }
    /// <summary>How far they rise while they fade in.</summary>
    public float startYOffset { get; init; }
    public float scaleUpDuration { get; init; } = .2f;
    public float fadeInDuration { get; init; } = .3f;
    /// <summary>The amount fades in and out, and does not just stand there.</summary>
    public bool enabledTextEffect { get; init; } = true;
    public TweenMoveType moveType { get; init; }
    /// <summary>Before they leave.</summary>
    public float moveDelay { get; init; } = .5f;
    /// <summary>They leave as soon as they are seen, also when the flight stands late in a queue.</summary>
    public bool leavesAtOnce { get; init; }
    /// <summary>Picture units in a second, whatever the frame rate; no way takes longer than one second.</summary>
    public float moveSpeed { get; init; } = 2000;
    /// <summary>Between two icons.</summary>
    public float emitDelay { get; init; } = .1f;

    // Shares of the way and sizes, over the share of the time. Both axes have their own, which bends the way.
    public Curve posXOverMoveTime { get; init; } = s_even;
    public Curve posYOverMoveTime { get; init; } = s_even;
    public Curve scaleXOverMoveTime { get; init; } = s_steady;
    public Curve scaleYOverMoveTime { get; init; } = s_steady;

    public float DurationOf(float distance) => Math.Clamp(distance / moveSpeed, .05f, 1);
    public Vector3 ScaleAt(float progress) => new(scaleXOverMoveTime.Evaluate(progress), scaleYOverMoveTime.Evaluate(progress), 1);

    /// <summary>Where an icon is after this share of its time. All places count from the middle of the screen.</summary>
    public Vector2 PlaceAt(Vector2 start, Vector2 end, float progress) =>
        new(OnPath(start, end, posXOverMoveTime.Evaluate(progress)).X, OnPath(start, end, posYOverMoveTime.Evaluate(progress)).Y);

    private Vector2 OnPath(Vector2 start, Vector2 end, float share) => moveType switch
    {
        TweenMoveType.SphericalLinear => Swing(start, end, share),
        TweenMoveType.Jump => Throw(start, end, Math.Clamp(share, 0, 1)),
        _ => Vector2.Lerp(start, end, share),
    };

    private static Vector2 Swing(Vector2 start, Vector2 end, float share)
    {
        var turn = MathF.Atan2(end.X * start.Y - end.Y * start.X, Vector2.Dot(start, end));
        var (sin, cos) = MathF.SinCos(MathF.Atan2(end.Y, end.X) + turn * (1 - share));
        return new Vector2(cos, sin) * float.Lerp(start.Length(), end.Length(), share);
    }

    private static Vector2 Throw(Vector2 start, Vector2 end, float share)
    {
        var peak = (start + end) / 2 + new Vector2(0, Vector2.Distance(start, end));
        return Vector2.Lerp(Vector2.Lerp(start, peak, share), Vector2.Lerp(peak, end, share), share);
    }
}

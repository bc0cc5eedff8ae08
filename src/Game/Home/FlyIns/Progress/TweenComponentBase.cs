namespace LiveOps.UI;

/// <summary>Flies a feature's new points into the <see cref="ITweenTarget"/> on the same object or on a parent.</summary>
/// <example><code>
/// protected override TweenItemEntity? CreateTweenEntity() => PlayProgressTweenTemplate(round.score, valuePerUnit: 1);
/// </code></example>
public abstract class TweenComponentBase : Component
{
    private static readonly Curve s_swelling = Curve.Smooth((0, .8f), (.4f, .9f), (1, .55f));

    /// <summary>How the points fly.</summary>
    protected TweenItem m_tweenTemplate { get; set; } = TweenItem.Build(new()
    {
        randomPosRadius = 50,
        startYOffset = 30,
        scaleUpDuration = .08f,
        fadeInDuration = .08f,
        leavesAtOnce = true, // however many features count a win, each flight leaves as soon as it is seen
        moveSpeed = 700,
        emitDelay = .025f,
        moveType = TweenMoveType.Jump,
        scaleXOverMoveTime = s_swelling,
        scaleYOverMoveTime = s_swelling,
    });

    protected ITweenTarget? m_target => Owner.GetInParents<ITweenTarget>();
    protected static TweenFXManager? m_manager => TweenFXManager.Instance;

    /// <summary>Ends when the flight has landed, or at once when nothing flies.</summary>
    public virtual async Task PlayTween()
    {
        if (CreateTweenEntity() is { } flight) await Frames.Until(() => flight.HasLanded, Owner.DestroyToken);
    }

    /// <summary>Queues the flight to the saved value; null when nothing flies.</summary>
    protected abstract TweenItemEntity? CreateTweenEntity();

    /// <summary>Flies what the target lacks of a value, one icon for so many points. A value that has fallen is shown at once.</summary>
    public TweenItemEntity? PlayProgressTweenTemplate(int newValue, int valuePerUnit)
    {
        if (m_manager is not { } manager || m_target is not { } target) return null;
        var gain = newValue - (target.ProcessingValue > 0 ? target.ProcessingValue : target.CurrentValue);
        if (gain == 0) return null;
        target.ProcessingValue = newValue;
        if (gain < 0 || manager.deactivatedFX || !Owner.ActiveInHierarchy)
        {
            target.SetValue(newValue);
            return null;
        }

        var count = (int)MathF.Ceiling(gain / (float)Math.Max(1, valuePerUnit));
        return manager.QueueTweenItem(m_tweenTemplate, new(target.TweenVFXMoveFrom ?? manager.GetDefaultStartPoint(), target.TweenVFXMoveTo)
        {
            count = count,
            displayValue = $"x{gain}",
            icon = target.GetTweenItemIcon(),
            onFinished = i =>
            {
                if (i == count - 1) target.SetValue(newValue);
                else target.AddValue(valuePerUnit);
                manager.ReachTarget(target.TweenVFXMoveTo, SfxIDs.Sfx.sfx_tap_item);
            },
        });
    }
}

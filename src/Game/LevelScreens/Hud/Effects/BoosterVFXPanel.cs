using Runtime.Manager.Pool;

namespace Runtime.UI;

/// <summary>
/// Shows a booster at work over the board. Each time it is switched on it grows, plays its clip, shrinks and goes back to its
/// pool. The player cannot tap meanwhile.
/// </summary>
public abstract class BoosterVFXPanel : Component, INeedsRect
{
    /// <summary>Seconds in which it grows, and in which it shrinks.</summary>
    protected const float ScaleTime = .25f;

    [NotCopied] protected readonly List<TimedEventTrigger> _eventTriggers = [];
    private float _delayBeforeDisappear, _elapsedTime;
    [NotCopied] private IDisposable? _hold;
    [NotCopied] private CancellationTokenRegistration _levelEnd;
    private CancellationTokenSource? _run;

    /// <summary>Builds a template.</summary>
    /// <param name="panel">Its component.</param>
    /// <param name="clip">Moves the parts, by their names.</param>
    /// <param name="stay">Seconds between growing and shrinking.</param>
    /// <param name="parts">What it shows.</param>
    protected static SceneObject Build(BoosterVFXPanel panel, AnimationClip clip, float stay, params ReadOnlySpan<UiPart> parts)
    {
        panel._delayBeforeDisappear = stay;
        var show = Ui.Box("Show", 1, 1).With([new Animator { Clips = [clip], DefaultClip = clip.Name }]).With(parts);
        return Ui.Box(panel.GetType().Name, 1, 1).With([panel, show]);
    }

    protected static SceneObject Burst(ParticleStyle style) => Ui.Particles(style).Owner;

    /// <summary>Switches a part on at a moment of each run.</summary>
    protected void ShowAt(float seconds, SceneObject part) =>
        _eventTriggers.Add(new(seconds) { onTriggerBoundEvent = () => part.SetActive(true) });

    protected override void OnEnabled()
    {
        _elapsedTime = 0;
        foreach (var trigger in _eventTriggers) trigger.Reset();
        _run = new();
        if (GameDirector.Current is { } director)
        {
            _hold = director.HoldInteraction();
            _levelEnd = director.Flow.Register(ReturnToPool);
        }
        Run(_run.Token).Forget(ToString());
    }

    private async Task Run(CancellationToken token)
    {
        Transform.LocalScale = Vector3.Zero;
        await Transform.TweenScale(1, ScaleTime).Wait(token);
        await WaitForAnimationAsync(token);
    }

    protected virtual async Task WaitForAnimationAsync(CancellationToken token)
    {
        await Frames.Seconds(_delayBeforeDisappear, token);
        await Transform.TweenScale(0, ScaleTime).Wait(token);
        ReturnToPool();
    }

    private void ReturnToPool() => PoolManager.Instance.Return(Owner);

    protected override void OnFrame()
    {
        _elapsedTime += Time.Delta;
        foreach (var trigger in _eventTriggers)
            if (!trigger.HasTriggered && trigger.triggerTime <= _elapsedTime) trigger.Trigger();
    }

    protected override void OnDisabled()
    {
        _run?.Cancel();
        _levelEnd.Unregister();
        _hold?.Dispose();
        Tween.KillAll(Owner);
    }

    protected override void OnDestroyed() => _eventTriggers.Clear();
}

/// <summary>Something that happens once in each run of an effect, so many seconds after it began.</summary>
public sealed class TimedEventTrigger(float triggerTime, Action? triggerCallback = null)
{
    /// <summary>For code that listens.</summary>
    public event Action? onTrigger = triggerCallback;

    public float triggerTime { get; } = triggerTime;
    public bool HasTriggered { get; private set; }
    /// <summary>For the effect's own parts; called after <see cref="onTrigger"/>.</summary>
    public Action? onTriggerBoundEvent { get; init; }

    public void Trigger()
    {
        HasTriggered = true;
        onTrigger?.Invoke();
        onTriggerBoundEvent?.Invoke();
    }

    public void Reset() => HasTriggered = false;
}

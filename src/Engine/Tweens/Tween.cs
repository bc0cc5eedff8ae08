using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Animates a value. Defaults: one run, no delay, scaled time, out-quad. The start value is read after the delay. A tween goes on while
/// its object is inactive, and is killed without callbacks when that is destroyed.
/// </summary>
public abstract class Tween : INotCopied
{
    private double _elapsed;
    private int _loop, _loops = 1;
    private bool _begun, _paused;
    private TaskCompletionSource? _ended;
    private Action? _onStart, _onUpdate, _onComplete;
    private Func<float, float>? _curve;
    private Ease _ease = Ease.OutQuad;
    private float _overshoot = Eases.UsualOvershoot;

    public float Duration { get; protected set; }
    public float Delay { get; private set; }
    public bool IsUnscaled { get; private set; }
    internal object? Tag { get; private set; }
    internal object? Target { get; private protected set; }
    /// <summary>True while the tween is running, waiting or paused. Inside a sequence it stays true: ask the sequence.</summary>
    public bool IsActive { get; private set; } = true;
    private protected bool Backwards { get; private set; }
    /// <summary>An ended tween stays in the list until all have moved; restarted before that, it must not enter twice.</summary>
    internal bool IsListed { get; set; }
    internal bool HasLostTarget =>
        Target is SceneObject { IsDestroyed: true } or Component { Dead: true } or Component { Owner.IsDestroyed: true };
    internal bool IsLooping => _loops < 0;
    internal float TotalDuration => Duration * Math.Max(1, _loops);

    public Tween SetDelay(float seconds) { Delay = seconds; return this; }

    public Tween SetEase(Ease ease, float overshoot = Eases.UsualOvershoot)
    {
        _ease = ease;
        _overshoot = overshoot;
        _curve = null;
        return this;
    }

    public Tween SetEase(Curve curve) { _curve = curve.Evaluate; return this; }

    /// <summary>Repeats the tween so many times, or for ever with −1. Going back and forth, one pass is one loop.</summary>
    public Tween SetLoops(int loops, bool backAndForth = false)
    {
        _loops = loops;
        Backwards = backAndForth;
        return this;
    }

    public Tween SetUnscaled(bool unscaled = true) { IsUnscaled = unscaled; return this; }
    /// <summary>An int, text or object to kill it by. A new tween never replaces one with its tag by itself.</summary>
    public Tween SetTag(object tag) { Tag = tag; return this; }
    /// <summary>The object or component with which the tween ends.</summary>
    public Tween SetTarget(object target) { Target = target; return this; }
    public Tween OnStart(Action call) { _onStart += call; return this; }
    public Tween OnUpdate(Action call) { _onUpdate += call; return this; }
    public Tween OnComplete(Action call) { _onComplete += call; return this; }

    public void Pause() => _paused = true;
    public void Resume() => _paused = false;

    /// <summary>Rewinds the tween and plays it again.</summary>
    public void Restart()
    {
        Rewind();
        _paused = false;
        if (IsActive) return;
        IsActive = true;
        _ended = null;
        Tweens.Add(this);
    }

    /// <summary>Ends it where it stands, without callbacks, or completes it first (end value set, callbacks run).</summary>
    public void Kill(bool complete = false)
    {
        if (!IsActive) return;
        if (complete)
        {
            if (!IsLooping) Seek(TotalDuration);
            else Begin();
            if (!IsActive) return;
            IsActive = false;
            Call(_onComplete);
        }
        IsActive = false;
        _ended?.TrySetResult();
    }

    public void Complete() => Kill(complete: true);

    /// <summary>
    /// Ends when the tween does, also when it is killed. Cancelling kills it. Inside a sequence a tween never ends this: wait for the
    /// sequence.
    /// </summary>
    public async Task Wait(CancellationToken token = default)
    {
        if (!IsActive) return;
        _ended ??= new();
        await using var registration = token.Register(() => Kill());
        await _ended.Task;
        token.ThrowIfCancellationRequested();
    }

    public TaskAwaiter GetAwaiter() => Wait().GetAwaiter();

    /// <summary>Reads the start value.</summary>
    private protected abstract void Capture();
    /// <summary>Sets the target to this share of the way.</summary>
    private protected abstract void Apply(float share);
    private protected virtual void LoopAgain() { }

    private protected virtual float Shape(float share) => _curve != null ? _curve(share) : Eases.Apply(_ease, share, _overshoot);

    internal void Advance(float seconds)
    {
        if (HasLostTarget) Kill(); // also while paused, or the tween would keep its destroyed scene alive
        if (!IsActive || _paused || seconds <= 0) return; // at time scale 0 scaled tweens stand
        _elapsed += seconds;
        var time = _elapsed - Delay;
        if (time < 0) return;
        Seek(time);
        if (IsActive) Call(_onUpdate);
        if (IsActive && !IsLooping && time >= TotalDuration - 1e-6f)
        {
            IsActive = false;
            Call(_onComplete);
            if (!IsActive) _ended?.TrySetResult();
        }
    }

    /// <summary>Moves to a time counted from the end of the delay. A sequence calls this for its parts.</summary>
    internal void Seek(double time)
    {
        Begin();
        if (!IsActive) return;
        var passes = Duration <= 0 ? _loops < 0 ? 0 : _loops : (int)Math.Min((time + 1e-6) / Duration, int.MaxValue);
        if (_loops > 0) passes = Math.Min(passes, _loops);
        for (; _loop < passes && IsActive; _loop++)
        {
            Apply(Shape(Backwards && _loop % 2 == 1 ? 0 : 1));
            if (_loop + 1 != _loops && !Backwards) LoopAgain();
        }
        if (!IsActive || _loop == _loops) return;
        var share = Duration <= 0 ? 1 : (float)Math.Clamp(time / Duration - _loop, 0, 1);
        Apply(Shape(Backwards && _loop % 2 == 1 ? 1 - share : share));
    }

    private void Begin()
    {
        if (_begun) return;
        _begun = true;
        Capture();
        Call(_onStart);
    }

    /// <summary>Back to the start value, ready to run again from there.</summary>
    internal void Rewind()
    {
        if (_begun) Apply(Shape(0));
        _elapsed = 0;
        _loop = 0;
    }

    internal void Finish() => Call(_onComplete);

    private void Call(Action? callback)
    {
        if (callback != null) Guard.Run(callback, Target);
    }

    /// <summary>Kills every tween with this tag or target.</summary>
    public static int KillAll(object tagOrTarget, bool complete = false) => Tweens.KillAll(tagOrTarget, complete);
    public static bool IsTweening(object tagOrTarget) => Tweens.Any(tagOrTarget);

    /// <summary>Changes a value through its getter and setter.</summary>
    public static Tween To(Func<float> get, Action<float> set, float end, float seconds) =>
        Tweens.Add(new ValueTween<float>(get, set, end, seconds, float.Lerp));
    public static Tween To(Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) =>
        Tweens.Add(new ValueTween<Vector2>(get, set, end, seconds, Vector2.Lerp));
    public static Tween To(Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) =>
        Tweens.Add(new ValueTween<Vector3>(get, set, end, seconds, Vector3.Lerp));
    public static Tween To(Func<Color> get, Action<Color> set, Color end, float seconds) =>
        Tweens.Add(new ValueTween<Color>(get, set, end, seconds, Color.Lerp));

    /// <summary>Calls back with the eased share of the way, 0 to 1 (some eases leave that range).</summary>
    public static Tween Share(float seconds, Action<float> apply) =>
        Tweens.Add(new ValueTween<float>(static () => 0, apply, 1, seconds, float.Lerp));

    /// <summary>Lets the tween start from this value: the target jumps there now, also before a delay.</summary>
    public Tween From<T>(T value)
    {
        ((ValueTween<T>)this).StartFrom(value);
        return this;
    }
}

internal sealed class ValueTween<T> : Tween
{
    private readonly Func<T> _get;
    private readonly Action<T> _set;
    private readonly Func<T, T, float, T> _mix;
    private readonly T _end;
    private T _start = default!;
    private bool _fixedStart;

    public ValueTween(Func<T> get, Action<T> set, T end, float seconds, Func<T, T, float, T> mix)
    {
        _get = get;
        _set = set;
        _end = end;
        _mix = mix;
        Duration = seconds;
        Target = set.Target as Component ?? set.Target as object;
    }

    public void StartFrom(T value)
    {
        _start = value;
        _fixedStart = true;
        _set(value);
    }

    private protected override void Capture()
    {
        if (!_fixedStart) _start = _get();
    }

    // Vector2.Lerp and the like mix exactly at 0 and 1, so a finished tween stands on its end value.
    private protected override void Apply(float share) => _set(share == 1 ? _end : _mix(_start, _end, share));
}

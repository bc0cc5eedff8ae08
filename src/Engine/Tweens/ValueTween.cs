/*
 * Moves a value of any type from a start to a fixed end, through a getter, a setter and a mixing
 * function. The base class calls Capture once, before the first Apply of a run.
 */
namespace Engine;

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
        // The object the setter is bound to, such as a component or a closure, until SetTarget
        // replaces it.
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
        // A start given by StartFrom wins, and the getter is then not called.
        if (!_fixedStart) _start = _get();
    }

    // Vector2.Lerp and the like mix exactly at 0 and 1, so a finished tween stands on its end value.
    private protected override void Apply(float share) => _set(share == 1 ? _end : _mix(_start, _end, share));
}

namespace Engine;

internal sealed class ValueTween<T> : Tween
{
    private readonly Func<T> _get;
    private readonly Action<T> _set;
    private readonly Func<T, T, float, T> _mix;
    private readonly Func<T, T, T> _add;
    private T _start = default!, _end;
    private bool _fixedStart, _relative;

    public ValueTween(Func<T> get, Action<T> set, T end, float seconds, Func<T, T, float, T> mix, Func<T, T, T> add)
    {
        _get = get;
        _set = set;
        _end = end;
        _mix = mix;
        _add = add;
        Duration = seconds;
        Target = set.Target as Component ?? set.Target as object;
    }

    public void StartFrom(T value)
    {
        _start = value;
        _fixedStart = true;
        _set(value);
    }

    public override Tween Relative()
    {
        _relative = true;
        return this;
    }

    private protected override void Capture()
    {
        if (!_fixedStart) _start = _get();
        if (_relative) _end = _add(_start, _end);
    }

    // Vector2.Lerp and the like mix exactly at 0 and 1, so a finished tween stands on its end value.
    private protected override void Apply(float share) => _set(share == 1 ? _end : _mix(_start, _end, share));
}

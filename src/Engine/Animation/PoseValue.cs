/*
 * Lays animated values over one channel of a transform without losing the value beneath. Apply
 * compares the present value with the one it left last time; a difference means that other code
 * wrote it, and the resting value is worked out anew. Positions and angles are added to the rest,
 * scales and alpha multiply it, and Active replaces it. Rest takes the animation's share out
 * again.
 */
namespace Engine;

/// <summary>
/// One moved value of one object. Whatever else changes the value meanwhile, such as a layout or a tween, counts as a new
/// resting place, so that clips and code can share an object.
/// </summary>
internal sealed class PoseValue : ICopiedWithOwner
{
    private readonly Transform _target;
    private readonly ClipChannel _channel;
    /// <summary>
    /// NaN marks that nothing was applied yet; it differs from every number, so the first Apply
    /// always takes a rest.
    /// </summary>
    private float _rest, _shown = float.NaN, _applied;

    private PoseValue() => _target = null!;

    public PoseValue(Transform target, ClipChannel channel)
    {
        _target = target;
        _channel = channel;
        _applied = Neutral;
    }

    private bool IsFactor => _channel is ClipChannel.ScaleX or ClipChannel.ScaleY or ClipChannel.Alpha;
    private float Neutral => IsFactor ? 1 : 0;

    public bool Is(Transform target, ClipChannel channel) => _target == target && _channel == channel;

    public void Apply(float value)
    {
        if (_target.Owner.IsDestroyed) return;
        var now = Value;
        if (_channel == ClipChannel.Active)
        {
            // Only the first call takes the rest here, so later switches by other code do not
            // change it.
            if (float.IsNaN(_shown)) _rest = now;
            Value = value;
        }
        else
        {
            // Takes the last applied share out of the new value: with 5 applied and 15 shown, a
            // move to 35 gives a rest of 30. A factor of 0 cannot be divided out, so the present
            // value itself becomes the rest.
            if (now != _shown) _rest = !IsFactor ? now - _applied : _applied != 0 ? now / _applied : now;
            Value = IsFactor ? _rest * value : _rest + value;
        }
        _applied = value;
        // Read back, not computed, because the setter may store something else: Alpha without a
        // component to take it stays 1.
        _shown = Value;
    }

    /// <summary>Back to the built place.</summary>
    public void Rest()
    {
        // Before any Apply the rest is still 0, which would switch off the object of an Active
        // channel.
        if (float.IsNaN(_shown)) return;
        Apply(_channel == ClipChannel.Active ? _rest : Neutral);
    }

    private float Value
    {
        get => _channel switch
        {
            ClipChannel.X => _target is UiRect rect ? rect.AnchoredPosition.X : _target.LocalPosition.X,
            ClipChannel.Y => _target is UiRect rect ? rect.AnchoredPosition.Y : _target.LocalPosition.Y,
            ClipChannel.Angle => _target.LocalAngle,
            ClipChannel.ScaleX => _target.LocalScale.X,
            ClipChannel.ScaleY => _target.LocalScale.Y,
            ClipChannel.Alpha => _target.Owner.Get<IFaded>()?.Alpha ?? _target.Owner.Get<ITinted>()?.Color.A ?? 1,
            ClipChannel.Active => _target.Owner.ActiveSelf ? 1 : 0,
        };
        set
        {
            switch (_channel)
            {
                // The cases for UiRect must come before the plain ones, and match what the getter
                // reads.
                case ClipChannel.X when _target is UiRect rect: rect.AnchoredPosition = rect.AnchoredPosition with { X = value }; break;
                case ClipChannel.Y when _target is UiRect rect: rect.AnchoredPosition = rect.AnchoredPosition with { Y = value }; break;
                case ClipChannel.X: _target.LocalPosition = _target.LocalPosition with { X = value }; break;
                case ClipChannel.Y: _target.LocalPosition = _target.LocalPosition with { Y = value }; break;
                case ClipChannel.Angle: _target.LocalAngle = value; break;
                case ClipChannel.ScaleX: _target.LocalScale = _target.LocalScale with { X = value }; break;
                case ClipChannel.ScaleY: _target.LocalScale = _target.LocalScale with { Y = value }; break;
                case ClipChannel.Alpha when _target.Owner.Get<IFaded>() is { } group: group.Alpha = value; break;
                case ClipChannel.Alpha when _target.Owner.Get<ITinted>() is { } picture:
                    picture.Color =
                    picture.Color.WithAlpha(value); break;
                case ClipChannel.Active: _target.Owner.SetActive(value >= .5f); break;
            }
        }
    }
}

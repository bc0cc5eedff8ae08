namespace Runtime.Gameplay;

/// <summary>
/// Lets one free box place after the other hop, now and then, while nothing flies and a box is for sale. It sits on the row of places.
/// </summary>
public sealed class RestlessOffers : Component
{
    private const float Pause = 8, HopTime = .3f;
    private static readonly Curve s_height = Curve.Smooth((0, 0), (.45f, 8 / 48f), (.85f, -.02f), (1, 0));

    private float _since;
    private int _next;
    private Transform? _hopping;

    // Animated in the frame hook, because tweens would allocate all the time.
    protected override void OnFrame()
    {
        _since += Time.Delta;
        if (_hopping != null)
        {
            var share = MathF.Min(1, _since / HopTime);
            if (_hopping.Owner.IsDestroyed) _hopping = null;
            else _hopping.LocalPosition = new(0, s_height.Evaluate(share), 0);
            if (share >= 1) _hopping = null;
        }
        else if (_since >= Pause && GameDirector.Current is { IsAnimationInProgress: false })
        {
            _hopping = NextOffer();
            _since = 0;
        }
    }

    private Transform? NextOffer()
    {
        if (!GameDirector.Instance.BoxesContainer.WouldFillNewSlot) return null;
        for (var i = 0; i < Owner.Children.Count; i++)
        {
            _next = (_next + 1) % Owner.Children.Count;
            if (Owner.Children[_next].Get<BoxSlot>() is { IsUnlocked: false, AdsGroupVisibility: true } slot)
                return slot.containerAds.Transform;
        }
        return null;
    }
}

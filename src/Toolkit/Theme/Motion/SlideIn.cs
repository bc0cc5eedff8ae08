namespace Toolkit;

/// <summary>Slides to its place with a bounce whenever it is enabled, also at time scale 0.</summary>
public sealed class SlideIn : Component, INeedsRect
{
    private Vector2 _offset;

    /// <summary>Where it starts, counted from its place.</summary>
    public Vector2 From { get; set; }
    public float Seconds { get; set; } = PopIn.Seconds;
    public float Delay { get; set; }

    protected override void OnEnabled()
    {
        SetOffset(From);
        Tween.Share(Seconds, share => SetOffset(From * (1 - share))).SetDelay(Delay).SetEase(Ease.OutBack).SetUnscaled().SetTarget(this);
    }

    protected override void OnDisabled()
    {
        Tween.KillAll(this);
        SetOffset(Vector2.Zero);
    }

    private void SetOffset(Vector2 offset)
    {
        Rect.AnchoredPosition += offset - _offset;
        _offset = offset;
    }
}

namespace Toolkit;

/// <summary>Lets its child pictures burst in turn, each in its own stripe of the rectangle.</summary>
public sealed class Fireworks : Component, INeedsRect
{
    private const float Period = 2, GrowSeconds = .5f, FadeSeconds = 1.3f;

    private readonly RandomSource _chance = new(11);
    private Image? _burning;
    private float _time = Period;
    private int _turn;

    protected override void OnFrame()
    {
        _time += Time.UnscaledDelta;
        if (_time >= Period) Launch();
        var grown = MathF.Min(1, _time / GrowSeconds);
        _burning!.Scale(float.Lerp(.2f, 1, grown * (2 - grown)));
        _burning!.SetAlpha(Math.Clamp(1 - (_time - GrowSeconds) / FadeSeconds, 0, 1));
    }

    private void Launch()
    {
        _time = 0;
        _burning?.SetActive(false);
        var stripes = Owner.Children.Count;
        var stripe = _turn++ % stripes;
        var across = (stripe + _chance.Range(.1f, .9f)) / stripes - .5f;
        _burning = Owner.Children[stripe].Get<Image>()!.At(across * Rect.Width, _chance.Range(-.5f, .5f) * Rect.Height);
        _burning.SetActive(true);
    }
}

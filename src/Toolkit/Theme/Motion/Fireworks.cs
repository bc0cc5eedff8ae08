namespace Toolkit;

/// <summary>Lets its one or two child pictures burst in turn, left and right of the middle. One still glows as the other goes up.</summary>
public sealed class Fireworks : Component, INeedsRect
{
    private const float Period = 2.4f, GrowSeconds = .5f, GlowSeconds = .6f, FadeSeconds = 1;

    private readonly RandomSource _chance = new(11);
    private float _time;

    protected override void OnFrame()
    {
        _time += Time.UnscaledDelta;
        for (var i = 0; i < Owner.Children.Count; i++)
            Burn(Owner.Children[i].Get<Image>()!, side: 2 * i - 1, (_time - i * Period / 2) % Period);
    }

    private void Burn(Image firework, int side, float age)
    {
        var burns = age is >= 0 and < GrowSeconds + GlowSeconds + FadeSeconds;
        if (burns && !firework.Owner.ActiveSelf)
            firework.At(side * _chance.Range(.24f, .46f) * Rect.Width, _chance.Range(-.5f, .5f) * Rect.Height);
        firework.SetActive(burns);
        if (!burns) return;
        var grown = MathF.Min(1, age / GrowSeconds);
        firework.Scale(float.Lerp(.2f, 1, grown * (2 - grown)));
        firework.SetAlpha(Math.Clamp(1 - (age - GrowSeconds - GlowSeconds) / FadeSeconds, 0, 1));
    }
}

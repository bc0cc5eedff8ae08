namespace Toolkit;

/// <summary>Floats up and down about its place. Others may move it meanwhile.</summary>
public sealed class Bobbing : Component, INeedsRect
{
    public const float UsualPeriod = 1.6f;
    private float _lift;

    public float Height { get; set; } = 6;
    public float Period { get; set; } = UsualPeriod;
    /// <summary>Seconds by which it follows others of the same period.</summary>
    public float Lag { get; set; }

    protected override void OnFrame()
    {
        var lift = Height * (float)Math.Sin((Time.UnscaledNow - Lag) / Period * MathF.Tau);
        Rect.AnchoredPosition += new Vector2(0, lift - _lift);
        _lift = lift;
    }
}

public static class Counting
{
    /// <summary>Lets a number run up or down to its new value, with a small pulse at the end.</summary>
    public static Tween CountTo(this Label label, int from, int to, float seconds = .6f)
    {
        Tween.KillAll(label.InstanceId);
        return Tween.Share(seconds, share => label.Text = $"{(int)MathF.Round(float.Lerp(from, to, share))}")
            .SetEase(Ease.OutCubic).SetUnscaled().SetTag(label.InstanceId).SetTarget(label)
            .OnComplete(() => label.Transform.Pulse(.15f).SetUnscaled().SetTag(label.InstanceId));
    }
}

/// <summary>Fades its subtree in whenever it is enabled, also at time scale 0.</summary>
public sealed class FadeIn : Component, INeedsRect
{
    public const float UsualSeconds = .2f;

    public float Seconds { get; set; } = UsualSeconds;
    public float Delay { get; set; }

    protected override void OnEnabled()
    {
        var group = Owner.GetOrAdd<CanvasGroup>();
        Tween.KillAll(group);
        group.Alpha = 0;
        group.TweenAlpha(1, Seconds).SetDelay(Delay).SetUnscaled();
    }
}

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

/// <summary>Pulses gently to invite a press. It rests while the button on its object is pressed.</summary>
public sealed class IdlePulse : Component
{
    private const float Period = 1.6f;
    private Vector3 _scale = Vector3.One;
    private float _time;

    public float Strength { get; set; } = .03f;

    protected override void OnCreated() => _scale = Transform.LocalScale;

    protected override void OnFrame()
    {
        if (Get<JustButton>() is { IsMoving: true })
        {
            _time = 0;
            return;
        }
        _time = (_time + Time.UnscaledDelta) % Period;
        Transform.LocalScale = _scale * (1 + Strength * (.5f - .5f * MathF.Cos(_time / Period * MathF.Tau)));
    }
}

/// <summary>Grows with a bounce whenever it is enabled, also at time scale 0. Parts that follow each other start 0.05 s apart.</summary>
public sealed class PopIn : Component, INeedsRect
{
    public const float Seconds = .35f;
    private Vector3 _scale = Vector3.One;

    public float Delay { get; set; }
    /// <summary>The share of its size that it begins with.</summary>
    public float From { get; set; }

    protected override void OnCreated() => _scale = Transform.LocalScale;

    protected override void OnEnabled()
    {
        Transform.LocalScale = _scale * From;
        Transform.TweenScale(_scale, Seconds).SetDelay(Delay).SetEase(Ease.OutBack).SetUnscaled().SetTag(InstanceId);
    }

    protected override void OnDisabled()
    {
        Tween.KillAll(InstanceId);
        Transform.LocalScale = _scale;
    }
}

public static class PopIns
{
    /// <summary>Makes a part of a popup pop in after so many others: the frame, the ribbon, the prize, the buttons.</summary>
    public static T Follows<T>(this T part, int others) where T : IPlaced
    {
        part.Rect.Owner.Add(new PopIn { Delay = .05f * others });
        return part;
    }
}

/// <summary>The swells with which a part appears, or answers a change.</summary>
public static class Pulsing
{
    /// <summary>Swells once from the normal size, by this share of it.</summary>
    public static Tween Pulse(this Transform part, float strength, float seconds = .3f)
    {
        part.LocalScale = Vector3.One;
        return part.TweenPunchScale(new(strength, strength, 0), seconds, vibrations: 1, elasticity: 0);
    }

    /// <summary>Grows from nothing to a little beyond this scale and settles there, as the cards of a feature's rules do.</summary>
    public static Tween SwellIn(this Transform part, Vector3 scale)
    {
        part.LocalScale = Vector3.Zero;
        return Sequence.Create()
            .Append(part.TweenScale(scale * 1.1f, .5f).SetEase(Ease.InOutQuad))
            .Append(part.TweenScale(scale, .2f).SetEase(Ease.InOutQuad))
            .SetTarget(part.Owner);
    }
}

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

/// <summary>Rocks gently about its pivot.</summary>
public sealed class Swaying : Component
{
    public float Degrees { get; set; } = 3;
    /// <summary>Seconds for one swing there and back.</summary>
    public float Period { get; set; } = 2.6f;
    /// <summary>Seconds by which it follows others of the same period.</summary>
    public float Lag { get; set; }

    protected override void OnFrame() => Transform.LocalAngle = Degrees * (float)Math.Sin((Time.UnscaledNow - Lag) / Period * MathF.Tau);
}

/// <summary>Turns slowly and for ever.</summary>
public sealed class Turning : Component
{
    public float DegreesPerSecond { get; set; } = 30;
    protected override void OnFrame() => Transform.LocalAngle -= DegreesPerSecond * Time.UnscaledDelta;
}

/// <summary>Shakes briefly now and then, as something does that wants to be opened.</summary>
public sealed class Wiggling : Component
{
    private const float Seconds = .5f, Swings = 3;

    public float Degrees { get; set; } = 5;
    /// <summary>Seconds from one shake to the next.</summary>
    public float Period { get; set; } = 1.5f;

    protected override void OnFrame()
    {
        var share = (float)(Time.UnscaledNow % Period) / Seconds;
        Transform.LocalAngle = share < 1 ? Degrees * MathF.Sin(share * Swings * MathF.Tau) * MathF.Sin(share * MathF.PI) : 0;
    }

    protected override void OnDisabled() => Transform.LocalAngle = 0;
}

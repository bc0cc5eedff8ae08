namespace Engine;

/// <summary>What both kinds of particle effects have: one for the world, one for canvases.</summary>
public interface IParticles
{
    ParticleCloud Cloud { get; }
}

public static class ParticlesExtensions
{
    public static void Play(this IParticles effect) => effect.Cloud.Play();
    public static void Stop(this IParticles effect) => effect.Cloud.Stop();
    public static void Clear(this IParticles effect) => effect.Cloud.Clear();

    /// <summary>Starts all effects of an object and its children anew.</summary>
    public static void PlayEffects(this SceneObject o)
    {
        foreach (var effect in o.GetAllInChildren<IParticles>())
        {
            effect.Clear();
            effect.Play();
        }
    }

    /// <summary>Lets the live particles of an object and its children finish.</summary>
    public static void StopEffects(this SceneObject o)
    {
        foreach (var effect in o.GetAllInChildren<IParticles>(includeInactive: true)) effect.Stop();
    }
}

/// <summary>A particle effect in the world, sorted like a sprite.</summary>
public sealed class Particles : Visual, IParticles, IAnimated
{
    private const float Unit = 1 / 100f;
    [NotCopied] private Vector3? _last;

    public Particles() { }
    public Particles(ParticleStyle style) => Cloud.Style = style;

    public ParticleCloud Cloud { get; private set; } = new();
    public bool PlaysWhenShown { get; set; } = true;
    /// <summary>Live ones stay behind when the object moves, as smoke does.</summary>
    public bool StaysBehind { get; set; }
    public bool Unscaled { get; set; }
    public override Area Bounds => Transform.WorldBounds(new(-Cloud.Style.Box.X * Unit / 2, -Cloud.Style.Box.Y * Unit / 2, Cloud.Style.Box.X * Unit, Cloud.Style.Box.Y * Unit));

    protected internal override void OnEnabled()
    {
        _last = null;
        if (PlaysWhenShown) Cloud.Play();
    }

    protected internal override void OnDisabled() => ParticlePainter.End(Cloud);
    void IAnimated.Animate() => ParticlePainter.Advance(Cloud, Transform, StaysBehind, ref _last, 1 / Unit, Unscaled);
    protected internal override void Draw(DrawContext context) => ParticlePainter.Draw(context, Cloud, Unit, Color);
}

/// <summary>A particle effect on a canvas, drawn in the order of the tree from its rectangle's pivot.</summary>
public sealed class UiParticles : Graphic, IParticles, IAnimated
{
    [NotCopied] private Vector3? _last;

    public UiParticles() { }
    public UiParticles(ParticleStyle style) => Cloud.Style = style;

    public ParticleCloud Cloud { get; private set; } = new();
    public bool PlaysWhenShown { get; set; } = true;
    /// <summary>Live ones stay behind when the object moves, as smoke does.</summary>
    public bool StaysBehind { get; set; }
    public bool Unscaled { get; set; } = true;

    protected internal override void OnEnabled()
    {
        _last = null;
        if (PlaysWhenShown) Cloud.Play();
    }

    protected internal override void OnDisabled() => ParticlePainter.End(Cloud);
    void IAnimated.Animate() => ParticlePainter.Advance(Cloud, Transform, StaysBehind, ref _last, 1, Unscaled);
    protected internal override void Draw(DrawContext context) => ParticlePainter.Draw(context, Cloud, 1, Color);
}

/*
 * Plays a particle cloud at an object's place in the world. Enabling can start the cloud, and
 * disabling ends it. In between, ParticlePainter advances and draws it, given the scale between
 * the cloud's picture units and world units.
 */
namespace Engine;

/// <summary>A particle effect in the world, sorted like a sprite.</summary>
public sealed class Particles : Visual, IParticles, IAnimated
{
    private const float Unit = 1 / 100f;
    [NotCopied] private Vector3? _last;

    public Particles() { }
    public Particles(ParticleStyle style) => Cloud.Style = style;

    public ParticleCloud Cloud { get; private set; } = new();
    public bool PlaysWhenShown { get; set; } = true;
    /// <summary>True leaves live particles where they are when the object moves, as with smoke.</summary>
    public bool StaysBehind { get; set; }
    public bool Unscaled { get; set; }
    /// <summary>
    /// Centred on the object: a Box of (200, 100) gives a local area from (-1, -0.5), 2 wide and 1
    /// high.
    /// </summary>
    public override Area Bounds =>
        Transform.WorldBounds(
            new(-Cloud.Style.Box.X * Unit / 2, -Cloud.Style.Box.Y * Unit / 2, Cloud.Style.Box.X * Unit, Cloud.Style.Box.Y * Unit));

    public Vector2 ToCloud(Vector3 world) => Transform.ToLocal(world).XY() / Unit;

    protected internal override void OnEnabled()
    {
        // A place kept from before the object was disabled must not reach the next Advance.
        _last = null;
        if (PlaysWhenShown) Cloud.Play();
    }

    protected internal override void OnDisabled() => ParticlePainter.End(Cloud);
    void IAnimated.Animate() => ParticlePainter.Advance(Cloud, Transform, StaysBehind, ref _last, 1 / Unit, Unscaled);
    protected internal override void Draw(DrawContext context) => ParticlePainter.Draw(context, Cloud, Unit, Color);
}

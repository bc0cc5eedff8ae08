namespace Engine;

/// <summary>A particle effect on a canvas, drawn in the order of the tree from its rectangle's pivot.</summary>
public sealed class UiParticles : Graphic, IParticles, IAnimated
{
    [NotCopied] private Vector3? _last;

    public UiParticles() { }
    public UiParticles(ParticleStyle style) => Cloud.Style = style;

    public ParticleCloud Cloud { get; private set; } = new();
    public bool PlaysWhenShown { get; set; } = true;
    /// <summary>True leaves live particles where they are when the object moves, as with smoke.</summary>
    public bool StaysBehind { get; set; }
    public bool Unscaled { get; set; } = true;

    public Vector2 ToCloud(Vector3 world) => Transform.ToLocal(world).XY();

    protected internal override void OnEnabled()
    {
        _last = null;
        if (PlaysWhenShown) Cloud.Play();
    }

    protected internal override void OnDisabled() => ParticlePainter.End(Cloud);
    void IAnimated.Animate() => ParticlePainter.Advance(Cloud, Transform, StaysBehind, ref _last, 1, Unscaled);
    protected internal override void Draw(DrawContext context) => ParticlePainter.Draw(context, Cloud, 1, Color);
}

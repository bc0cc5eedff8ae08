namespace Engine;

/// <summary>The particles of one effect: their birth, motion and end. A steady one allocates nothing.</summary>
public sealed class ParticleCloud : ICopiedWithOwner
{
    // Particles have their own random source, so that effects never change the game's random sequence.
    private static readonly PerRun<RandomSource> s_random = new(() => new(7));
    [NotCopied] private Particle[] _particles = [];
    [NotCopied] private float _time, _owed;

    public ParticleStyle Style { get; set; } = new();
    /// <summary>False stops new particles; live ones go on.</summary>
    public bool Emits { get; set; } = true;
    public float Speed { get; set; } = 1;

    [field: NotCopied] public int Count { get; private set; }
    /// <summary>True while new particles are still to come.</summary>
    [field: NotCopied] public bool IsEmitting { get; private set; }
    /// <summary>True while a particle is alive or still to come.</summary>
    public bool IsPlaying => IsEmitting || Count > 0;
    internal ReadOnlySpan<Particle> Live => _particles.AsSpan(0, Count);

    /// <summary>Starts emitting from the beginning of the duration. Live particles stay.</summary>
    public void Play()
    {
        IsEmitting = true;
        _time = 0;
        _owed = 0;
        if (!Style.Prewarmed) return;
        for (var passed = 0f; passed < Style.Life.Max; passed += .05f) Step(.05f);
    }

    /// <summary>Stops emitting. Live particles finish.</summary>
    public void Stop() => IsEmitting = false;

    /// <summary>Removes all live particles.</summary>
    public void Clear() => Count = 0;

    /// <summary>A copy of the live particles.</summary>
    public Particle[] GetParticles() => Live.ToArray();

    /// <summary>Replaces the live particles.</summary>
    public void SetParticles(ReadOnlySpan<Particle> particles)
    {
        if (particles.Length > _particles.Length) _particles = new Particle[particles.Length];
        particles.CopyTo(_particles);
        Count = particles.Length;
    }

    internal void Advance(float seconds)
    {
        if (IsPlaying) Step(seconds * Speed);
    }

    /// <summary>Compensates for a move of the emitter, so that live particles stay where they are.</summary>
    internal void Shift(Vector2 by)
    {
        for (var i = 0; i < Count; i++) _particles[i].Position += by;
    }

    private void Step(float seconds)
    {
        var slow = Style.Drag > 0 ? MathF.Exp(-Style.Drag * seconds) : 1;
        for (var i = 0; i < Count; i++)
        {
            ref var p = ref _particles[i];
            p.Age += seconds;
            if (p.Age >= p.Life)
            {
                p = _particles[--Count];
                i--;
                continue;
            }
            p.Velocity = (p.Velocity + Style.Pull * seconds) * slow;
            p.Position += p.Velocity * seconds;
            p.Angle += p.Spin * seconds;
        }
        if (IsEmitting) Emit(seconds);
    }

    private void Emit(float seconds)
    {
        var from = _time;
        var to = MathF.Min(_time + seconds, Style.Duration);
        foreach (var (time, count) in Style.Bursts)
            if (time >= from && time < to || time == to && to == Style.Duration) Add(count);
        _owed += Style.Rate * (to - from);
        Add((int)_owed);
        _owed -= (int)_owed;
        _time += seconds;
        if (_time < Style.Duration) return;
        if (Style.Loops) _time = 0;
        else IsEmitting = false;
    }

    private void Add(int count)
    {
        if (!Emits || count <= 0) return;
        if (Count + count > _particles.Length) Array.Resize(ref _particles, Math.Max(Count + count, _particles.Length * 2));
        for (var i = 0; i < count; i++) _particles[Count++] = Born();
    }

    private Color PickColor()
    {
        var colors = Style.Colors;
        if (colors.Length == 0) return Color.White;
        if (Style.ColorPick == ColorPick.OneOf) return colors[Random.Range(0, colors.Length)];
        return ParticlePainter.Along(colors, Random.Range(0, ParticlePainter.ColorSteps + 1) / (float)ParticlePainter.ColorSteps);
    }

    private Particle Born()
    {
        var s = Style;
        var way = float.DegreesToRadians(s.Direction + s.Spread * (Random.Value - .5f));
        return new()
        {
            Position = s.Box * new Vector2(Random.Value - .5f, Random.Value - .5f),
            Velocity = new Vector2(MathF.Cos(way), MathF.Sin(way)) * s.Speed.Draw(Random),
            Life = MathF.Max(s.Life.Draw(Random), .001f),
            Size = s.Size.Draw(Random),
            Angle = s.Angle.Draw(Random),
            Spin = s.Spin.Draw(Random),
            Flutter = s.Flutter.Draw(Random),
            Phase = Random.Value * MathF.Tau,
            Color = PickColor(),
            Art = Random.Range(0, s.Art.Count),
        };
    }

    private static RandomSource Random => s_random.Value;
}

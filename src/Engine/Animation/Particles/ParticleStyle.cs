namespace Engine;

/// <summary>A range from which each particle draws a random value.</summary>
public readonly record struct FloatRange(float Min, float Max)
{
    public static implicit operator FloatRange(float value) => new(value, value);
    public static implicit operator FloatRange((float Min, float Max) range) => new(range.Min, range.Max);
    internal float Draw(RandomSource random) => Min == Max ? Min : random.Range(Min, Max);
}

/// <summary>
/// How particles begin and live. Lengths are picture units, also in the world, so that one style serves both; y is up and
/// 90° points up.
/// </summary>
public sealed record ParticleStyle
{
    /// <summary>Names of sprites, of which each particle takes one. An empty list draws small squares.</summary>
    public IReadOnlyList<string> Art { get; init; } = [];

    /// <summary>Seconds of emission; a looping one begins again.</summary>
    public float Duration { get; init; } = 1;
    public bool Loops { get; init; }
    /// <summary>Particles emitted per second.</summary>
    public float Rate { get; init; }
    /// <summary>Times at which many particles are emitted at once.</summary>
    public (float Time, int Count)[] Bursts { get; init; } = [];
    /// <summary>Begins as if it had been playing for long.</summary>
    public bool Prewarmed { get; init; }

    public FloatRange Life { get; init; } = 1;
    public FloatRange Speed { get; init; }
    public float Direction { get; init; } = 90;
    /// <summary>Degrees around the direction: 360 is all round.</summary>
    public float Spread { get; init; } = 360;
    /// <summary>The size of the box in which particles are born.</summary>
    public Vector2 Box { get; init; }
    /// <summary>Factor of the picture's own size.</summary>
    public FloatRange Size { get; init; } = 1;
    public FloatRange Angle { get; init; }

    /// <summary>Change of velocity in a second: gravity is (0, −2000).</summary>
    public Vector2 Pull { get; init; }
    /// <summary>Air resistance: 0 is none, 5 stops a particle almost at once.</summary>
    public float Drag { get; init; }
    /// <summary>Degrees a second.</summary>
    public FloatRange Spin { get; init; }
    /// <summary>How often a particle flips over per second, like confetti.</summary>
    public FloatRange Flutter { get; init; }
    /// <summary>How far particles drift from side to side.</summary>
    public float Sway { get; init; }

    /// <summary>Each particle takes one of these colours at random.</summary>
    public Color[] Colors { get; init; } = [Color.White];
    public ColorPick ColorPick { get; init; }
    /// <summary>A gradient that multiplies a particle's colour over its life.</summary>
    public Color[] ColorsOverLife { get; init; } = [];
    /// <summary>A factor of the size over a particle's life, from 0 to 1.</summary>
    public Curve SizeOverLife { get; init; } = new(new CurveKey(0, 1));
    public Curve AlphaOverLife { get; init; } = Curve.Lines((0, 1), (.7f, 1), (1, 0));
}

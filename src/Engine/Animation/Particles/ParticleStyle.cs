namespace Engine;

/// <summary>A number that is drawn anew for each particle.</summary>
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
    /// <summary>Names of pictures, one of which each particle takes; none draws small squares.</summary>
    public IReadOnlyList<string> Art { get; init; } = [];

    /// <summary>Seconds of emission; a looping one begins again.</summary>
    public float Duration { get; init; } = 1;
    public bool Loops { get; init; }
    /// <summary>New ones a second.</summary>
    public float Rate { get; init; }
    /// <summary>New ones all at once.</summary>
    public (float Time, int Count)[] Bursts { get; init; } = [];
    /// <summary>Begins as if it had been playing for long.</summary>
    public bool Prewarmed { get; init; }

    public FloatRange Life { get; init; } = 1;
    public FloatRange Speed { get; init; }
    public float Direction { get; init; } = 90;
    /// <summary>Degrees around the direction: 360 is all round.</summary>
    public float Spread { get; init; } = 360;
    /// <summary>They begin anywhere in a box of this size.</summary>
    public Vector2 Box { get; init; }
    /// <summary>Factor of the picture's own size.</summary>
    public FloatRange Size { get; init; } = 1;
    public FloatRange Angle { get; init; }

    /// <summary>Change of velocity in a second: gravity is (0, −2000).</summary>
    public Vector2 Pull { get; init; }
    /// <summary>How fast the air slows them down; 0 not at all, 5 within a blink.</summary>
    public float Drag { get; init; }
    /// <summary>Degrees a second.</summary>
    public FloatRange Spin { get; init; }
    /// <summary>Paper that turns over: times a second.</summary>
    public FloatRange Flutter { get; init; }
    /// <summary>They drift to both sides by this much on their way.</summary>
    public float Sway { get; init; }
    /// <summary>Their right side leads: sparks, trails.</summary>
    public bool FacesMotion { get; init; }

    /// <summary>One of them for each particle.</summary>
    public Color[] Colors { get; init; } = [Color.White];
    /// <summary>Passed through during its life, on top of its own colour.</summary>
    public Color[] ColorsOverLife { get; init; } = [];
    /// <summary>Factors over the share of its life, 0 to 1.</summary>
    public Curve SizeOverLife { get; init; } = new(new CurveKey(0, 1));
    public Curve AlphaOverLife { get; init; } = Curve.Lines((0, 1), (.7f, 1), (1, 0));
}

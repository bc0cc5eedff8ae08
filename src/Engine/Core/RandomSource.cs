namespace Engine;

/// <summary>
/// A seeded generator whose draws are the same on every machine (PCG32). The game shares <see cref="Dice"/>;
/// whatever must not disturb that sequence makes a source of its own.
/// </summary>
public sealed class RandomSource(int seed)
{
    private const ulong Multiplier = 6364136223846793005;

    /// <summary>The whole inner state: keep it and put it back to repeat the draws that followed.</summary>
    public ulong State { get; set; } = (uint)seed * Multiplier + 1442695040888963407;

    public uint NextBits()
    {
        var old = State;
        State = old * Multiplier + 1442695040888963407;
        var mixed = (uint)(((old >> 18) ^ old) >> 27);
        var turn = (int)(old >> 59);
        return (mixed >> turn) | (mixed << (-turn & 31));
    }

    /// <summary>A whole number in [from, to), and from when the range is empty.</summary>
    public int Range(int from, int to) =>
        to <= from ? from : (int)(from + (long)(((ulong)NextBits() * (ulong)((long)to - from)) >> 32));

    /// <summary>A number in [from, to], both ends included; the ends may be reversed.</summary>
    public float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>A number in [0, 1].</summary>
    public float Value => (NextBits() >> 8) / (float)0xFFFFFF;

    public Vector2 InsideCircle()
    {
        var angle = Value * MathF.Tau;
        return new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * MathF.Sqrt(Value);
    }

    public Vector3 OnSphere()
    {
        var z = Range(-1f, 1f);
        var angle = Value * MathF.Tau;
        var r = MathF.Sqrt(1 - z * z);
        return new(r * MathF.Cos(angle), r * MathF.Sin(angle), z);
    }
}

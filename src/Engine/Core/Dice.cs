namespace Engine;

/// <summary>The shared random generator of the game's rules. The engine never draws from it, for that would change levels.</summary>
public static class Dice
{
    private static RandomSource s_seeds = new(0);
    public static RandomSource Source { get; private set; } = new(0);

    internal static void Start(int seed)
    {
        Source = new(seed);
        s_seeds = new(~seed);
    }

    public static void Seed(int seed) => Source = new(seed);

    /// <summary>Draws come from this seed until the result is disposed; then the shared sequence goes on where it was.</summary>
    /// <example><code>using var seeded = Dice.Seeded(round.randomSeed);</code></example>
    public static SeededScope Seeded(int seed)
    {
        var scope = new SeededScope(Source);
        Seed(seed);
        return scope;
    }

    /// <summary>Puts the shared sequence back when it is disposed.</summary>
    public readonly struct SeededScope(RandomSource shared) : IDisposable
    {
        public void Dispose() => Source = shared;
    }

    /// <summary>
    /// A seed for a <see cref="RandomSource"/> of one's own. It does not disturb the shared sequence, and is repeatable with the app's
    /// seed.
    /// </summary>
    public static int NewSeed() => (int)s_seeds.NextBits();
    public static ulong State { get => Source.State; set => Source.State = value; }
    public static int Range(int from, int to) => Source.Range(from, to);
    public static float Range(float from, float to) => Source.Range(from, to);
    public static float Value => Source.Value;
    public static Vector2 InsideCircle() => Source.InsideCircle();
    public static Vector3 OnSphere() => Source.OnSphere();
}

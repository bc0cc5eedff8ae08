namespace SoundSmith;

/// <summary>
/// The background music: one evening on the night market. The tune asks and is answered, its refrain comes home, and between them lie
/// lights, rain, kitchens and a river, so that over four minutes pass before anything returns unchanged. All of it sits in C, like the
/// effects, but for the kitchens in F.
/// </summary>
public static partial class NightMarket
{
    public const int BeatsPerMinute = 96;

    private static readonly Band Players = new(BeatsPerMinute, swing: 0.57);

    /// <summary>The sections by name, in the order in which they are played.</summary>
    public static IReadOnlyList<(string Name, Section Section)> Order =>
    [
        (nameof(Stroll), Stroll), (nameof(StrollWithLute), StrollWithLute), (nameof(Homeward), Homeward),
        (nameof(Lanterns), Lanterns), (nameof(Teahouse), Teahouse), (nameof(Umbrellas), Umbrellas),
        (nameof(Woks), Woks), (nameof(Cooks), Cooks),
        (nameof(StrollTogether), StrollTogether), (nameof(HomewardTogether), HomewardTogether),
        (nameof(River), River), (nameof(FarBank), FarBank), (nameof(Embers), Embers),
    ];

    public static double Seconds => Players.Seconds(Sections);

    private static Section[] Sections => [.. Order.Select(place => place.Section)];

    public static (double[] Left, double[] Right) Play() => Players.Play(Sections);
}

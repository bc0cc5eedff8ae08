using static SoundSmith.Struck;

namespace SoundSmith;

/// <summary>One voice of the band: how it sounds for a pitch, a force and a length in seconds, and where it stands in the room.</summary>
/// <param name="Pan">From -1, left, to 1, right.</param>
/// <param name="Echo">How much of the room is heard on it.</param>
public sealed record Player(string Name, Func<Pitch, double, double, Sound> Voice, double Level, double Pan, double Echo)
{
    /// <summary>A thumb piano whose overtones ring on: it stays clear where it plays alone.</summary>
    private static readonly Struck s_tongues = new(0.7, 900,
        new(1, 0.8, 1.5), new(2, 0.2, 0.7), new(3, 0.1, 0.5), new(5.4, 0.2, 0.45), new(11, 0.06, 0.08));

    public static readonly Player LeadMarimba = new("marimba", (pitch, force, _) =>
        Marimba.Hit(pitch, 1.15 * force).Bright(), 0.44, -0.15, 0.35);

    /// <summary>A second marimba further back, for patterns under somebody else's tune.</summary>
    public static readonly Player BackMarimba = new("back marimba", (pitch, force, _) =>
        Marimba.Hit(pitch, 0.9 * force), 0.33, -0.5, 0.5);

    public static readonly Player ThumbPiano = new("thumb piano", (pitch, force, _) =>
        s_tongues.Hit(pitch, force).Bright(), 0.45, 0.25, 0.5);

    public static readonly Player Lute = new("lute", (pitch, force, _) => Plucked.Pluck(pitch, force).Bright(), 0.72, 0.2, 0.4);

    /// <summary>The same lute further back, for the chords.</summary>
    public static readonly Player Strummer = new("strummed lute", (pitch, force, _) =>
        Plucked.Pluck(pitch, 0.8 * force, 1.2).Bright(), 0.9, -0.6, 0.35);

    /// <summary>A soft bass; its overtones let small speakers hint at it.</summary>
    public static readonly Player Bass = new("bass", (pitch, force, seconds) =>
        Tone.Play(seconds + 0.08, pitch, 1, 0.5, 0.4, 0.25, 0.12).LowPass(t => 500 + 700 * Math.Exp(-t * 9))
            .Shape(Envelope.Hit(3.2, 0.008)).Shape(Envelope.Hold(seconds + 0.08, 0.004, 0.08)) * force, 0.28, 0, 0.04);

    /// <summary>
    /// Warm air under the chords, hardly noticed until it is missing. It stays out of the room, which howls on notes that are held.
    /// </summary>
    public static readonly Player Pad = new("pad", (pitch, force, seconds) =>
        (Tone.Play(seconds + 0.4, pitch.Up(0.05), 1, 0.4, 0.2, 0.08) + Tone.Play(seconds + 0.4, pitch.Up(-0.05), 1, 0.3, 0.1))
            .Shape(Envelope.Hold(seconds + 0.4, 0.25, 0.4)) * force, 0.028, 0, 0.1);

    public static readonly Player Shaker = new("shaker", (_, force, _) =>
        Noise.Hiss(0.12, (int)(force * 1000)).BandPass(6200, 1.1).Shape(Envelope.Swell(0.028, 0.1)) * force, 0.26, 0.5, 0.15);

    /// <summary>The flat hand in the middle of a box drum.</summary>
    public static readonly Player Drum = new("drum", (_, force, _) =>
        (Tone.Play(0.35, Pitch.Slide(118, 68, 0.07), 1, 0.25).Shape(Envelope.Hit(0.3, 0.003)) + Wood.Hit(330, 0.5) * 1.5) * force,
        0.6, 0, 0.1);

    /// <summary>Fingers on its edge.</summary>
    public static readonly Player Rim = new("drum edge", (_, force, _) =>
        (Noise.Hiss(0.12, 12).BandPass(1900, 0.8).Shape(Envelope.Hit(0.1, 0.002)) + Wood.Hit(430, 0.5) * 0.6) * force, 1.1, -0.15, 0.3);

    /// <summary>A pair of small hand drums, tuned to the scale.</summary>
    public static readonly Player Bongo = new("hand drums", (pitch, force, _) =>
        (Tone.Play(0.25, Pitch.Slide(pitch.Up(2), pitch, 0.03), 1, 0.2, 0.1).Shape(Envelope.Hit(0.2)) + Wood.Hit(900, 0.4) * 0.2) * force,
        0.38, -0.45, 0.3);

    public static readonly Player Woodblock = new("woodblock", (pitch, force, _) => Wood.Hit(pitch, 0.6 * force), 0.9, 0.65, 0.4);
}

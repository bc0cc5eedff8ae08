using static SoundSmith.Struck;

namespace SoundSmith;

/// <summary>Skewers on the move: heard with nearly every tap, so short, soft and wooden.</summary>
public static class BoardSounds
{
    /// <summary>A skewer is picked: a soft wooden pop that rises a touch.</summary>
    public static Sound TapItem() =>
        Tone.Play(0.16, Pitch.Slide(400, 540, 0.06), 1, 0.12).Shape(Envelope.Hit(0.13))
        + Wood.Hit(1050, 0.5) * 0.35;

    /// <summary>A skewer drops into its box: plop, like a pebble into a bowl of soup. It rises, for this is good.</summary>
    public static Sound BoxReceive() =>
        (Tone.Play(0.1, Pitch.Slide(210, 120, 0.05)).Shape(Envelope.Hit(0.09)) * 0.32
        + Tone.Play(0.3, Pitch.Slide("G4", "G5", 0.05), 1, 0.15).Shape(Envelope.Hit(0.3, 0.005)).At(0.022)
        + Wood.Hit(700, 0.5) * 0.25).InRoom(0.06, 0.3);

    /// <summary>A skewer lands on the wooden tray and settles with one small bounce. It is low, for it costs a place.</summary>
    public static Sound TrayReceive() =>
        (Wood.Hit(330, 0.8) + Tone.Play(0.12, Pitch.Slide(180, 130, 0.05)).Shape(Envelope.Hit(0.11)) * 0.3
        + Wood.Hit(392, 0.5).At(0.085) * 0.4).LowPass(4200).InRoom(0.06, 0.3);

    /// <summary>Fresh food meets the hot grill: a hiss that settles, with fat spitting in it.</summary>
    public static Sound Sizzle()
    {
        var flutter = Noise.Hiss(1.3, 5).LowPass(14);
        var hiss = Noise.Hiss(1.3, 2).BandPass(Pitch.Slide(6500, 3600, 0.9), 0.7)
            .Shape(t => 1 + 9 * flutter.Samples[Sound.Count(t)])
            .Shape(Envelope.Hit(1.7, 0.03)).Shape(Envelope.Hold(1.3, 0.01, 0.5));
        var spits = Noise.Scatter(1.1, 70, 3, random =>
            Noise.Hiss(0.02, random.Next()).BandPass(1500 + 4500 * random.NextDouble(), 3)
                .Shape(Envelope.Hit(0.012, 0.0005)) * (0.5 + 2.5 * Math.Pow(random.NextDouble(), 3)), lean: 1.5);
        return hiss * 0.5 + spits.Shape(Envelope.Hit(2.5)) * 2;
    }
}

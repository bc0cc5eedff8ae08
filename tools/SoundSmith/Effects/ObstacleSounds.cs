using static SoundSmith.Struck;

namespace SoundSmith;

/// <summary>What holds food back gives way: ice, foil, chains, glass, the covered stove and the grill below.</summary>
public static class ObstacleSounds
{
    /// <summary>Ice cracks: a dull knock, a bright crack and a few shards.</summary>
    public static Sound IceHit()
    {
        var shards = Noise.Scatter(0.2, 9, 4, random => Glass.Hit(2100 + 2600 * random.NextDouble(), 0.5) * random.NextDouble(), lean: 2);
        return (Wood.Hit(480, 0.8) * 0.6 + Noise.Hiss(0.06, 7).BandPass(3200, 0.8).Shape(Envelope.Hit(0.05, 0.0008)) * 0.8
            + Glass.Hit(1560, 0.7) * 0.35 + shards * 0.3).InRoom(0.1, 0.4);
    }

    /// <summary>Foil tears open: many tiny crackles that run upwards, then a last flick.</summary>
    public static Sound TearFoil()
    {
        var run = Noise.Scatter(0.34, 150, 9, random =>
            Noise.Hiss(0.012, random.Next()).BandPass(2200 + 5000 * random.NextDouble(), 2.5)
                .Shape(Envelope.Hit(0.009, 0.0004)) * (0.3 + random.NextDouble()));
        var sheet = Noise.Hiss(0.36, 3).BandPass(Pitch.Slide(1800, 5200, 0.34), 1.4);
        var flick = Noise.Hiss(0.08, 8).BandPass(3400, 1).Shape(Envelope.Hit(0.07)) + Metal.Hit(1900, 0.4) * 0.12;
        return ((run * 0.9 + sheet * 0.35).Shape(Envelope.Hold(0.37, 0.015, 0.08)).Shape(t => 0.45 + 1.6 * t) + flick.At(0.32) * 0.6)
            .InRoom(0.06, 0.3);
    }

    /// <summary>The ordered stove shakes for half a second, then its lid comes off in a puff of steam.</summary>
    public static Sound UnlockStove()
    {
        var rattle = new Sound([]);
        for (var i = 0; i < 6; i++) rattle += Metal.Hit(i % 2 == 0 ? 620 : 700, 0.35 + 0.06 * i).Shape(Envelope.Hit(0.12)).At(i * 0.078);
        var steam = Noise.Hiss(0.5, 6).BandPass(Pitch.Slide(1800, 4200, 0.4), 0.7).Shape(Envelope.Swell(0.07, 0.5));
        var open = Metal.Hit(880, 0.7) * 0.3 + Marimba.Hit("G4") + Marimba.Hit("C5").At(0.07) + Kalimba.Hit("E5").At(0.14);
        return (rattle * 0.6 + (steam * 0.35 + open * 0.7).At(0.48)).InRoom(0.12, 0.6);
    }

    /// <summary>A chain snaps: a hard clank, and links that jingle after it.</summary>
    public static Sound ChainSnap()
    {
        var links = Noise.Scatter(0.22, 7, 12, random =>
            Metal.Hit(1500 + 1400 * random.NextDouble(), 0.4).Shape(Envelope.Hit(0.09)), lean: 2);
        return (Wood.Hit(330, 0.9) * 0.5 + Metal.Hit(784, 0.9).Shape(Envelope.Hit(0.2)) + links.At(0.03) * 0.35).InRoom(0.06, 0.3);
    }

    /// <summary>The pane of a locked grill bursts, and two rising notes say that it is open.</summary>
    public static Sound GlassBreak()
    {
        var burst = Noise.Hiss(0.16, 5).BandPass(4200, 0.7).Shape(Envelope.Hit(0.14, 0.0008));
        var shards = Noise.Scatter(0.42, 22, 15, random =>
            Glass.Hit(1900 + 3400 * random.NextDouble(), 0.5) * random.NextDouble(), lean: 2);
        var open = Marimba.Hit("G4") + Kalimba.Hit("C5").At(0.08);
        return (burst * 0.8 + shards * 0.3 + open.At(0.1) * 0.6).InRoom(0.12, 0.5);
    }

    /// <summary>A wooden grill drops on the one below it and bounces once.</summary>
    public static Sound ShelfLand() => Wood.Hit(196, 1) * 0.5 + Wood.Hit(392, 1) * 0.6 + Wood.Hit(294, 0.5).At(0.09) * 0.35;
}

namespace SoundSmith;

/// <summary>Plays sections in a row as one loop whose end flows into its beginning, ringing notes and echoes included.</summary>
public sealed class Band(double beatsPerMinute, double swing)
{
    /// <summary>How loud music is: well below the effects, which must stay clear.</summary>
    public const double Lufs = -24;

    private const int BeatsPerBar = 4;
    private const int StepsPerBar = 16;
    private const double RoomSeconds = 1.8;

    // The file begins a breath before the first beat, so that the encoder's seam never falls into a stroke.
    private const double Breath = 0.06;

    private readonly double _barSeconds = BeatsPerBar * 60 / beatsPerMinute;

    public double Seconds(params Section[] sections) => sections.Sum(s => s.Bars) * _barSeconds;

    public (double[] Left, double[] Right) Play(params Section[] sections)
    {
        var length = Sound.Count(Seconds(sections));
        double[] left = new double[length], right = new double[length], room = new double[length];
        var hands = new Random(7);
        var firstBar = 0;
        foreach (var section in sections)
        {
            foreach (var (player, note) in section.Read())
            {
                // The first and third beats carry the bar, and nobody hits one to the sample, or twice with the same force.
                var accent = note.Start % 0.5 == 0 ? 1.1 : 0.9;
                var start = Breath + Swing(firstBar + note.Start) + 0.016 * (hands.NextDouble() - 0.5);
                var sound = player.Voice(note.Pitch, note.Force * accent * (0.9 + 0.2 * hands.NextDouble()), note.Length * _barSeconds);
                var angle = (player.Pan + 1) * Math.PI / 4;
                Add(left, sound, start, player.Level * Math.Cos(angle));
                Add(right, sound, start, player.Level * Math.Sin(angle));
                Add(room, sound, start, player.Level * player.Echo);
            }
            firstBar += section.Bars;
        }
        var (echoLeft, echoRight) = Room.Echo(new Sound(room), RoomSeconds, 3200);
        Add(left, echoLeft, 0, 0.55);
        Add(right, echoRight, 0, 0.55);

        var gain = Math.Pow(10, (Lufs - Loudness.Overall(left, right)) / 20);
        return ((new Sound(left) * gain).Limit().Samples, (new Sound(right) * gain).Limit().Samples);
    }

    /// <summary>Adds a sound to a loop; what rings past the end goes on at the beginning.</summary>
    private static void Add(double[] loop, Sound sound, double start, double gain)
    {
        var at = Sound.Count(start) % loop.Length;
        foreach (var sample in sound.Samples)
        {
            loop[at] += sample * gain;
            if (++at == loop.Length) at = 0;
        }
    }

    /// <summary>Swing: in each pair of sixteenths the first lasts a little longer than the second.</summary>
    private double Swing(double bars)
    {
        var pairs = bars * StepsPerBar / 2;
        var pair = Math.Floor(pairs + 1e-9);
        var within = pairs - pair;
        var swung = within < 0.5 ? within * 2 * swing : swing + (within - 0.5) * 2 * (1 - swing);
        return (pair + swung) * 2 / StepsPerBar * _barSeconds;
    }
}

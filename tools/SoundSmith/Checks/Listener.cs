/*
 * Measures the finished sound files and the simulated game, prints the numbers and turns each
 * broken limit into a complaint. Check drives it all: the effects first, whose spectra it keeps,
 * then the music, then simulated play, and last the comparisons between clips and the state of the
 * folder. Effects and music both pass through Describe for the limits they share. Expect gathers
 * the complaints in one list, and Check succeeds only if that list is empty.
 */
namespace SoundSmith;

/// <summary>Listens to the finished files by numbers, prints what it hears and complains about what a player would notice.</summary>
public sealed class Listener(SoundFolder folder)
{
    /// <summary>
    /// Full scale is 0 dB, so a peak of -1 dB is a sample of about 0.89.
    /// </summary>
    private const double LoudestPeak = -1, Tolerance = 1;
    private const double LongestEffect = 3;
    /// <summary>
    /// These are plain sample values, not decibels: 0.01 lies 40 dB below full scale.
    /// </summary>
    private const double ClickLevel = 0.01, Offset = 0.002;
    private const long LargestFolder = 4_000_000;
    private const double Muffled = -10;
    // Small speakers play little below this; an effect made of it drowns in the music.
    private const double LaptopHz = 250, LostOnLaptops = 5;
    private const double PlayedLufs = -18.5, LoudestPile = Finish.Lufs + 3;
    // The good landing must not be taken for the one that costs a place.
    private const double Apart = 1.5;

    // Boxes that follow each other quickly must be heard to climb.
    private static readonly string[] s_climbing =
        ["sfx_box_complete", "sfx_box_combo2", "sfx_box_combo3", "sfx_box_combo4", "sfx_box_combo5", "sfx_box_combo6"];

    private readonly List<string> _faults = [];

    /// <summary>Checks everything; true when nothing is wrong.</summary>
    public bool Check()
    {
        Console.WriteLine(
            $"{"clip",-32} {"seconds",8} {"peak dB",8} {"LUFS",7} {"centre Hz",9} {"tone Hz",8} {"start",7} {"end",7} {"offset",8}");
        // The dictionary is filled at once, so the rows of the effects appear here, right under
        // the heading. The spectra stay at hand by name for the comparisons below.
        var clips = Effect.All.ToDictionary(effect => effect.Name, CheckEffect);
        CheckMusic();
        CheckPlay();

        // Six names give five pairs. Each step must exceed 5 percent, a little less than a
        // semitone: after a peak of 1000 Hz the next must lie above 1050.
        foreach (var (last, next) in s_climbing.Zip(s_climbing.Skip(1)))
            Expect(clips[next].Peak > clips[last].Peak * 1.05, next, $"is not higher than {last}");
        Expect(clips["sfx_box_receive"].Centroid > clips["sfx_cache_receive"].Centroid * Apart, "sfx_box_receive", "sounds like the tray");
        Expect(folder.ListIsCurrent, "clips.json", "does not fit the effects: run \"make\"");
        Expect(folder.Bytes < LargestFolder, "the folder", $"holds {folder.Bytes} bytes, more than {LargestFolder}");

        Console.WriteLine($"{folder.Bytes / 1000} kB in all");
        foreach (var fault in _faults) Console.WriteLine("FAULT: " + fault);
        return _faults.Count == 0;
    }

    private Spectrum CheckEffect(Effect effect)
    {
        var clip = folder.Read(effect.Name);
        var loudness = Loudness.Loudest(clip);
        var spectrum = Describe(effect.Name, clip, loudness);
        Expect(clip.Length == 1, effect.Name, "is not mono");
        Expect(clip[0].Length < Sound.Count(LongestEffect), effect.Name, "is too long");
        // The target is Finish.Lufs less effect.Softer: with Softer at 3, an effect that measures
        // 3 below Finish.Lufs gives 0.
        Expect(Math.Abs(loudness - Finish.Lufs + effect.Softer) < Tolerance, effect.Name, "is not as loud as the others");
        // Filtering twice cuts the lows more steeply. The loss counts, not the level that is left:
        // from -16 to -20 LUFS is 4 and passes.
        var onLaptops = Loudness.Loudest(new Sound(clip[0]).HighPass(LaptopHz).HighPass(LaptopHz).Samples);
        Expect(loudness - onLaptops < LostOnLaptops, effect.Name, $"falls to {onLaptops:f1} LUFS on laptops");
        // A first or last sample far from zero is a sudden jump from or to silence, which is heard
        // as a click.
        Expect(Math.Abs(clip[0][0]) < ClickLevel && Math.Abs(clip[0][^1]) < ClickLevel, effect.Name, "clicks at its start or end");
        return spectrum;
    }

    private void CheckMusic()
    {
        var clip = folder.Read(SoundFolder.Music);
        var loudness = Loudness.Overall(clip);
        var spectrum = Describe(SoundFolder.Music, clip, loudness);
        Expect(Math.Abs(loudness - Band.Lufs) < Tolerance, SoundFolder.Music, "has the wrong loudness");
        // There is no tolerance here: a single sample more or less is already a fault.
        Expect(clip[0].Length == Sound.Count(NightMarket.Seconds), SoundFolder.Music, "has lost or gained samples, so its loop stumbles");
        foreach (var channel in clip)
        {
            var seam = new Seam(channel);
            Console.WriteLine($"  loop seam: edge {seam.Edge:f2} of its surroundings, level {seam.Step:+0.0;-0.0} dB across");
            Expect(seam.IsSmooth, SoundFolder.Music, "is heard to start over");
        }
        var highs = spectrum.Octave(2000) - spectrum.Octave(500);
        Console.WriteLine($"  octave at 2 kHz: {highs:f0} dB against 500 Hz");
        Expect(highs > Muffled, SoundFolder.Music, "is muffled");
        Expect(folder.ScoreIsCurrent, "the score", "does not fit the music: run \"make\"");
        foreach (var fault in new Harmony(NightMarket.Order, NightMarket.Seconds).Faults()) Expect(false, SoundFolder.Music, fault);
    }

    /// <summary>What players hear: one minute of a level, and the worst that may fall together.</summary>
    private void CheckPlay()
    {
        var music = Loudness.Overall(PlayedGame.FirstMinute(withMusic: true, withEffects: false));
        var effects = Loudness.Overall(PlayedGame.FirstMinute(withMusic: false, withEffects: true));
        var all = Loudness.Overall(PlayedGame.FirstMinute(withMusic: true, withEffects: true));
        Console.WriteLine($"a played minute: music {music:f1}, effects {effects:f1}, together {all:f1} LUFS");
        // Twice the tolerance lets the mix lie between -20.5 and -16.5 LUFS, ends excluded.
        Expect(Math.Abs(all - PlayedLufs) < 2 * Tolerance, "a played minute", "has the wrong loudness");
        Expect(effects - music is > 2 and < 6, "a played minute", "has lost the balance of music and effects");
        foreach (var (name, heard) in PlayedGame.PileUps())
        {
            var loudness = Loudness.Loudest(heard);
            Console.WriteLine($"{name}: {loudness:f1} LUFS");
            Expect(loudness < LoudestPile, name, "are louder together than a win");
        }
    }

    /// <summary>
    /// The caller brings the loudness, because effects are judged by their loudest moment and music
    /// as a whole. The spectrum comes from the first channel alone.
    /// </summary>
    private Spectrum Describe(string name, double[][] clip, double loudness)
    {
        // The largest swing to either side in any channel, in decibels: 0.5 gives about -6.
        var peak = 20 * Math.Log10(clip.Max(channel => channel.Max(Math.Abs)));
        var offset = clip.Max(channel => Math.Abs(channel.Average()));
        var spectrum = new Spectrum(clip[0]);
        Console.WriteLine($"{name,-32} {(double)clip[0].Length / Sound.Rate,8:f3} {peak,8:f1} {loudness,7:f1} {spectrum.Centroid,9:f0} "
            + $"{spectrum.Peak,8:f0} {clip[0][0],7:f4} {clip[0][^1],7:f4} {offset,8:f5}");
        Expect(peak <= LoudestPeak, name, "peaks too high");
        Expect(offset < Offset, name, "does not swing around zero");
        return spectrum;
    }

    /// <summary>
    /// Only notes the fault and returns, so one run reports all that is wrong.
    /// </summary>
    private void Expect(bool good, string name, string fault)
    {
        if (!good) _faults.Add($"{name} {fault}");
    }
}

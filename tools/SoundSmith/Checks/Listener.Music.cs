/*
 * Judges the finished music, then the sound of simulated play. CheckMusic measures the clip from
 * the folder and has Harmony read the score it was written from, while CheckPlay measures what the
 * headless game puts out. Both print their numbers and hand each verdict to Expect, so a failed
 * check does not stop the ones after it.
 */
namespace SoundSmith;

// The music by itself, and the game as it is heard in play.
public sealed partial class Listener
{
    private const double Muffled = -10;
    private const double PlayedLufs = -18.5, LoudestPile = Finish.Lufs + 2;

    private void CheckMusic()
    {
        var clip = folder.Read(SoundFolder.Music);
        var loudness = Loudness.Overall(clip);
        var spectrum = Describe(SoundFolder.Music, clip, loudness);
        Expect(Math.Abs(loudness - Band.Lufs) < Tolerance, SoundFolder.Music, "has the wrong loudness");
        Expect(clip[0].Length == Sound.Count(NightMarket.Seconds), SoundFolder.Music, "has lost or gained samples, so its loop stumbles");
        foreach (var channel in clip)
        {
            var seam = new Seam(channel);
            Console.WriteLine($"  loop seam: edge {seam.Edge:f2} of its surroundings, level {seam.Step:+0.0;-0.0} dB across");
            Expect(seam.IsSmooth, SoundFolder.Music, "is heard to start over");
        }
        // Both octaves come from the same clip, so its overall level cancels out: -30 dB against
        // -22 dB gives -8, which passes the limit of -10.
        var highs = spectrum.Octave(2000) - spectrum.Octave(500);
        Console.WriteLine($"  octave at 2 kHz: {highs:f0} dB against 500 Hz");
        Expect(highs > Muffled, SoundFolder.Music, "is muffled");
        Expect(folder.ScoreIsCurrent, "the score", "does not fit the music: run \"make\"");
        foreach (var fault in new Harmony(NightMarket.Order, NightMarket.Seconds).Faults()) Expect(false, SoundFolder.Music, fault);
    }

    /// <summary>What players hear: one minute of a level, and the worst that may fall together.</summary>
    private void CheckPlay()
    {
        // Each call plays the level afresh in its own headless game, and only the two switches
        // differ, so the three numbers can be compared.
        var music = Loudness.Overall(PlayedGame.FirstMinute(withMusic: true, withEffects: false));
        var effects = Loudness.Overall(PlayedGame.FirstMinute(withMusic: false, withEffects: true));
        var all = Loudness.Overall(PlayedGame.FirstMinute(withMusic: true, withEffects: true));
        Console.WriteLine($"a played minute: music {music:f1}, effects {effects:f1}, together {all:f1} LUFS");
        Expect(Math.Abs(all - PlayedLufs) < 2 * Tolerance, "a played minute", "has the wrong loudness");
        // Effects must stand out without covering the tune: -20 against -24 LUFS gives 4 and
        // passes.
        Expect(effects - music is > 2 and < 6, "a played minute", "has lost the balance of music and effects");
        foreach (var (name, heard) in PlayedGame.PileUps())
        {
            var loudness = Loudness.Loudest(heard);
            Console.WriteLine($"{name}: {loudness:f1} LUFS");
            Expect(loudness < LoudestPile, name, "are louder together than a win");
        }
    }
}

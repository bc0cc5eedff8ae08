/*
 * Plays generated sine tones through an AudioSource and checks what the Mixer puts out. Tone
 * writes a wave file below the assets' folder and loads it as a clip, Hear pulls samples from the
 * mixer, and Loudness reduces them to their peak. A test lets time pass either with the app's Run
 * or with Hear, which asks for sound without a frame of the app. The static Assets.Folder points
 * to a temporary folder during a test, and Dispose puts it back.
 */
using System.Text;

namespace EngineTests;

public sealed class SoundTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    /// <summary>
    /// Initializers run in textual order and before the constructor's body, so the app exists
    /// before the scene is touched, and the old folder is read before it is replaced.
    /// </summary>
    private readonly string _shipped = Assets.Folder, _folder = Directory.CreateTempSubdirectory("sounds").FullName;
    private readonly AudioSource _source = Scenes.Active.Add(new SceneObject("source") { new AudioSource() }).Get<AudioSource>()!;

    public SoundTests() => Assets.Folder = _folder;

    public void Dispose()
    {
        Assets.Folder = _shipped;
        Directory.Delete(_folder, true);
        _app.Dispose();
    }

    /// <summary>A tone that ends where it began, from the assets' folder.</summary>
    internal static AudioClip Tone(float seconds, int rate = 48000, int channels = 1)
    {
        // Clips are found again by name, so a fresh name gives a clip of its own.
        var name = "tone-" + Guid.NewGuid();
        var sounds = Directory.CreateDirectory(Path.Combine(Assets.Folder, "sounds")).FullName;
        using (var file = new BinaryWriter(File.Create(Path.Combine(sounds, name + ".wav"))))
        {
            var frames = (int)(seconds * rate);
            file.Write(Encoding.ASCII.GetBytes("RIFF....WAVEfmt "));
            file.Write(16);
            // BinaryWriter writes as many bytes as the argument's type has, so the casts keep
            // these header fields at two bytes.
            file.Write((short)1);
            file.Write((short)channels);
            file.Write(rate);
            file.Write(rate * channels * 2);
            file.Write((short)(channels * 2));
            file.Write((short)16);
            file.Write(Encoding.ASCII.GetBytes("data"));
            file.Write(frames * channels * 2);
            // A wave of 100 Hz closes after .01 s, so a length in whole hundredths loops smoothly.
            // The integer division gives the channels of a frame the same value. The peak is 16000
            // / 32768, about .49.
            for (var i = 0; i < frames * channels; i++) file.Write((short)(16000 * MathF.Sin(i / channels * MathF.Tau * 100 / rate)));
        }
        return AudioClip.Get(name)!;
    }

    private static float[] Hear(float seconds)
    {
        var output = new float[(int)(seconds * Mixer.Rate) * 2];
        // Two floats make a frame, so a request is for 480 frames at most; the last one may be
        // shorter.
        for (var at = 0; at < output.Length; at += 960) Mixer.Fill(output.AsSpan(at, Math.Min(960, output.Length - at)));
        return output;
    }

    private static float Loudness(float[] output) => output.Max(MathF.Abs);

    [Fact]
    public void OneSourceServesManyOneShots()
    {
        var first = Tone(.2f);
        var second = Tone(.5f);
        Assert.Same(first, AudioClip.Get(first.Name));
        Assert.Equal(.2f, first.Length, 3);
        _source.Clip = first;
        _source.PlayOneShot(first);
        _source.PlayOneShot(second);
        _source.Clip = null;
        Time.Scale = 0;
        // Time stands still for the game but not for sound: after .3 s the tone of .2 s is over
        // and that of .5 s is not.
        _app.Run(.3f);
        Assert.True(_source.IsPlaying);
        _app.Run(.3f);
        Assert.False(_source.IsPlaying);

        _source.Clip = first;
        _source.Loop = true;
        _source.Play();
        _app.Run(1);
        Assert.True(_source.IsPlaying);
        _source.Owner.SetActive(false);
        Assert.False(_source.IsPlaying);
        Assert.Null(AudioClip.Get("no such sound"));
    }

    [Fact]
    public void MusicLoopsWithoutASeamAndVolumesActAtOnce()
    {
        _source.Clip = Tone(.1f, rate: 32000, channels: 2);
        _source.Loop = true;
        _source.Play();
        var heard = Hear(.35f);
        Assert.InRange(Loudness(heard), .45f, .5f);
        // The step of two stays within one channel. The .1 s clip starts over three times in .35
        // s, and a jump there would break the bound.
        for (var i = 4; i < heard.Length; i++) // the bend of a sine wave is small everywhere
            Assert.InRange(heard[i] - 2 * heard[i - 2] + heard[i - 4], -.002f, .002f);

        _source.Volume = .5f;
        // These 10 ms are thrown away, so a short glide to the new volume is allowed. Then the
        // peak is .5 * .49, about .24.
        Hear(.01f);
        Assert.InRange(Loudness(Hear(.1f)), .2f, .25f);
        _source.Mute = true;
        Hear(.01f);
        Assert.Equal(0, Loudness(Hear(.1f)));
    }

    [Fact]
    public void MusicStartsAmongAllTheSoundsThatCanPlayAtOnce()
    {
        for (var i = 0; i < 100; i++) _source.PlayOneShot(Tone(1));
        var music = Scenes.Active.Add(new SceneObject("music") { new AudioSource { Clip = Tone(1), Loop = true } }).Get<AudioSource>()!;
        music.Play();
        Assert.True(music.IsPlaying);
    }

    /// <summary>Together they would be as loud as the device can be.</summary>
    [Fact]
    public void OfEqualSoundsThatBeginTogetherOneIsHeardAndAllCount()
    {
        var chain = Tone(1);
        AudioSource[] sources = [_source, AddSource("second"), AddSource("third")];
        _source.PlayOneShot(chain);
        _source.Stop(); // leaves its place to the next one
        foreach (var source in sources[1..]) source.PlayOneShot(chain);
        _source.After(0, () => _source.PlayOneShot(chain)); // the device takes the sounds of several frames together
        _app.Step();
        // Two of these tones added up would already reach .98.
        Assert.InRange(Loudness(Hear(.5f)), .45f, .5f);
        Assert.All(sources, static source => Assert.True(source.IsPlaying));
        Hear(.51f);
        Assert.All(sources, static source => Assert.False(source.IsPlaying));

        for (var i = 0; i < 2; i++) // in a long frame the second may begin when the first has ended
        {
            _source.PlayOneShot(chain);
            // Hear outlasts the tone without a step of the app, so both rounds fall into one
            // frame.
            Assert.InRange(Loudness(Hear(1.01f)), .45f, .5f);
        }
    }

    [Theory]
    [InlineData("higher")]
    [InlineData("louder")]
    [InlineData("later")]
    [InlineData("loop")]
    public void AnotherSoundIsHeardBesideTheFirst(string which)
    {
        var clip = Tone(1);
        var other = AddSource(which);
        _source.Volume = .3f;
        _source.PlayOneShot(clip);
        if (which == "later") _app.Run(.1f);
        other.Volume = which == "louder" ? .5f : .3f;
        other.Pitch = which == "higher" ? 2 : 1;
        other.Loop = which == "loop";
        other.Clip = clip;
        if (other.Loop) other.Play();
        else other.PlayOneShot(clip);
        // At volume .3 one tone peaks at .15, which fails. Two equal ones give .29, the louder
        // pair .39 and the pair with doubled pitch .26.
        Assert.InRange(Loudness(Hear(.1f)), .25f, .4f);
    }

    private static AudioSource AddSource(string name) => Scenes.Active.Add(new SceneObject(name) { new AudioSource() }).Get<AudioSource>()!;

    [Fact]
    public void APauseFadesTheMusicAndLetsItGoOnWhereItWas()
    {
        _source.Clip = Tone(1);
        _source.Play();
        Hear(.1f);
        _app.SetPaused(true);
        Assert.InRange(Loudness(Hear(.02f)), .4f, .5f);
        Hear(.25f);
        // Two silent seconds are longer than the tone, so it must have stood still to be heard
        // again below.
        Assert.Equal(0, Loudness(Hear(2)));
        _app.SetPaused(false);
        Assert.InRange(Loudness(Hear(.02f)), .001f, .05f);
        Assert.InRange(Loudness(Hear(.4f)), .45f, .5f);
    }

    [Fact]
    public void ManyLoudSoundsStayInRangeAndPitchShortensThem()
    {
        _source.Pitch = 2;
        for (var i = 0; i < 20; i++) _source.PlayOneShot(Tone(.2f));
        // Twenty separate clips would add up to nearly 10, yet the output may not pass 1. At
        // double pitch .2 s last .1 s, so the next Hear crosses their end.
        Assert.InRange(Loudness(Hear(.09f)), .8f, 1);
        Hear(.02f);
        Assert.Equal(0, Loudness(Hear(.05f)));
        Assert.False(_source.IsPlaying);
    }
}

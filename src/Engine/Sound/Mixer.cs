namespace Engine;

/// <summary>
/// Mixes all voices. A sound device calls <see cref="Fill"/> from its own thread; without one, the frames advance the voices, so that
/// sounds end at the same times.
/// </summary>
public static class Mixer
{
    /// <summary>Frames a second that <see cref="Fill"/> gives.</summary>
    public const int Rate = 48000;
    /// <summary>Voices that single sounds leave free, so that music can always start.</summary>
    private const int KeptForMusic = 8;
    private const float FadeSeconds = .25f;

    // Only the game's thread puts voices in and takes them out, only the sound thread plays them: no lock is needed.
    private static readonly Voice?[] s_voices = new Voice?[64];
    /// <summary>Fades to 0 in a pause, where everything then stands still, and back to 1.</summary>
    private static volatile float s_loudness = 1;
    private static volatile bool s_fadesOut;

    /// <summary>Set by the host whose device calls <see cref="Fill"/>.</summary>
    internal static bool HasOutput { get; set; }

    internal static Voice? Play(Voice voice)
    {
        var places = voice.IsMain ? s_voices.Length : s_voices.Length - KeptForMusic;
        for (var i = 0; i < places; i++)
        {
            if (s_voices[i] is { HasEnded: false }) continue;
            voice.IsCovered = Array.Exists(s_voices, earlier => earlier?.Covers(voice) == true);
            Volatile.Write(ref s_voices[i], voice);
            return voice;
        }
        return null; // nobody would hear one more
    }

    internal static bool IsPlaying(AudioSource source)
    {
        foreach (var voice in s_voices)
            if (voice is { IsPlaying: true } && voice.Source == source) return true;
        return false;
    }

    internal static void StopAll(AudioSource source)
    {
        foreach (var voice in s_voices)
            if (voice?.Source == source) voice.Stop();
    }

    /// <summary>Advances and removes voices, once a frame.</summary>
    internal static void Step()
    {
        for (var i = 0; i < s_voices.Length; i++)
        {
            if (s_voices[i] is not { } voice) continue;
            if (HasOutput) voice.Prepare();
            else voice.Skip(Time.UnscaledDelta);
            if (voice.HasEnded) s_voices[i] = null;
        }
    }

    /// <summary>Whether no voice waits for samples that the next call of <see cref="Fill"/> needs.</summary>
    internal static bool IsReady(int frames) =>
        Array.TrueForAll(s_voices, voice => voice is not { IsPlaying: true } || voice.IsReady(frames, Rate));

    /// <summary>Ends all sounds softly, also those that begin later, until <see cref="Clear"/>.</summary>
    internal static void FadeOut() => s_fadesOut = true;
    internal static bool IsSilent => s_loudness == 0;

    /// <summary>Writes the next samples, as interleaved stereo between −1 and 1. Never blocks and never allocates.</summary>
    public static void Fill(Span<float> output)
    {
        output.Clear();
        var loudness = Application.IsPaused || s_fadesOut ? 0 : 1;
        if (loudness == 0 && s_loudness == 0) return;
        for (var i = 0; i < s_voices.Length; i++)
            if (Volatile.Read(ref s_voices[i]) is { HasEnded: false } voice) voice.Mix(output, Rate);
        foreach (ref var sample in output) sample = Soften(sample);
        if (loudness != s_loudness) FadeTo(loudness, output);
    }

    private static void FadeTo(float loudness, Span<float> output)
    {
        const float Step = 1 / (FadeSeconds * Rate);
        for (var i = 0; i < output.Length; i += 2)
        {
            s_loudness += Math.Clamp(loudness - s_loudness, -Step, Step);
            output[i] *= s_loudness;
            output[i + 1] *= s_loudness;
        }
    }

    /// <summary>Compresses loud samples instead of clipping them.</summary>
    private static float Soften(float x)
    {
        const float Knee = .75f;
        var loud = MathF.Abs(x);
        return loud <= Knee ? x : MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((loud - Knee) / (1 - Knee)), x);
    }

    internal static void Clear()
    {
        Array.Clear(s_voices);
        s_loudness = 1;
        s_fadesOut = false;
    }
}

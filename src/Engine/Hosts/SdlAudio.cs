using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Plays what the <see cref="Mixer"/> gives on the system's usual sound device, also when that changes.</summary>
internal sealed unsafe class SdlAudio : IDisposable
{
    private readonly SDL_AudioStream* _stream;

    private SdlAudio(SDL_AudioStream* stream) => _stream = stream;

    /// <summary>Opens the sound device; call it before the first scene. Null when there is none, and the game runs silently.</summary>
    public static SdlAudio? Open()
    {
        AlsaSilence.Keep();
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
            Mixer.HasOutput = true;
            var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec, &Refill, 0);
            if (stream != null && SDL_ResumeAudioStreamDevice(stream)) return new(stream);
            if (stream != null) SDL_DestroyAudioStream(stream);
            Mixer.HasOutput = false;
        }
        Log.Warning("The game plays without sound: " + SDL_GetError());
        return null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Refill(nint _, SDL_AudioStream* stream, int wanted, int total)
    {
        const int Part = 512;
        var buffer = stackalloc float[Part * 2];
        for (var frames = wanted / (2 * sizeof(float)); frames > 0; frames -= Part)
        {
            var span = new Span<float>(buffer, Math.Min(frames, Part) * 2);
            try { Mixer.Fill(span); }
            catch (Exception error) { MainThread.Post(() => Log.Exception(error, "Sound")); }
            SDL_PutAudioStreamData(stream, (nint)buffer, span.Length * sizeof(float));
        }
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(_stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        Mixer.HasOutput = false;
    }
}

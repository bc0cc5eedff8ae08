using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Plays what the <see cref="Mixer"/> gives on the system's usual sound device, also when that changes. Without one the game runs silently
/// until one appears.
/// </summary>
internal sealed unsafe class SdlAudio : IDisposable
{
    /// <summary>The device's buffer. SDL's own 1,024 run out while other programs are busy; more would delay the sound of a tap.</summary>
    private const string FramesOnLinux = "2048";

    private SDL_AudioStream* _stream;

    /// <summary>Create it before the first scene.</summary>
    public SdlAudio()
    {
        AlsaSilence.Keep();
        if (OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, FramesOnLinux);
        Connect();
        if (_stream == null) Log.Warning("The game plays without sound for now: " + SDL_GetError());
    }

    /// <summary>Looks for a sound system again, unless one plays already: nobody tells that one has started, or has come back.</summary>
    public void Restart()
    {
        if (_stream != null && HasDevice) return;
        Dispose();
        Connect();
    }

    /// <summary>False also when the sound system itself has ended.</summary>
    private static bool HasDevice
    {
        get
        {
            using var devices = SDL_GetAudioPlaybackDevices();
            return devices is { Count: > 0 };
        }
    }

    /// <summary>Opens the sound device if that has not been possible yet.</summary>
    public void Connect()
    {
        if (_stream != null) return;
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) == 0 && !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return;
        var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        Mixer.HasOutput = true;
        _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec, &Refill, 0);
        if (_stream == null) Mixer.HasOutput = false;
        else SDL_ResumeAudioStreamDevice(_stream);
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
        if (_stream != null) SDL_DestroyAudioStream(_stream);
        _stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        Mixer.HasOutput = false;
    }
}

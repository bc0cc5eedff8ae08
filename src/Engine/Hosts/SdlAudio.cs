using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Plays what the <see cref="Mixer"/> gives on the system's usual sound device, also when that changes. Without one the game runs silently
/// until one appears. A sound system that hangs would keep the game waiting for half a minute or for ever, so other threads ask it.
/// </summary>
internal sealed unsafe class SdlAudio : IDisposable
{
    /// <summary>The device's buffer. SDL's own 1,024 run out while other programs are busy; more would delay the sound of a tap.</summary>
    private const string FramesOnLinux = "2048";

    /// <summary>A device usually opens in a tenth of this.</summary>
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(.5);
    private static readonly TimeSpan s_longestEnd = TimeSpan.FromSeconds(2);
    /// <summary>Seconds after which a device that asks for no more samples is dead.</summary>
    private const float LongestSilence = 2;
    /// <summary>The same for its first request, which PulseAudio alone lets wait for up to two.</summary>
    private const float LongestStart = 10;

    /// <summary>True when the device has asked for samples since the last frame.</summary>
    private static volatile bool s_isAsking;
    /// <summary>True when the player has come back and the device has asked for no samples since.</summary>
    private static volatile bool s_isMissed;

    private readonly ManualResetEventSlim _hasSystem = new();
    /// <summary>Gives null or an error. While it runs, <see cref="_stream"/> is its own.</summary>
    private Task<string?>? _opening;
    private long _openingSince;
    /// <summary>What was asked for during an opening, and is done when that fails.</summary>
    private Action? _next;
    private SDL_AudioStream* _stream;
    private bool _hasTried;
    /// <summary>Seconds without a request. Frames count them, for the whole game may stand still, and the device with it.</summary>
    private float _silence;

    /// <summary>Create it before the first scene.</summary>
    public SdlAudio()
    {
        AlsaSilence.Keep();
        if (OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, FramesOnLinux);
        Begin(afresh: false);
    }

    /// <summary>True when the device could not be closed in time. SDL's own end would wait for it.</summary>
    public static bool Hangs { get; private set; }

    /// <summary>Looks for a sound system again, unless one plays already: nobody tells that one has started, or has come back.</summary>
    public void Restart()
    {
        s_isMissed = true;
        if (_opening != null) _next = Restart;
        if (_opening != null || (_stream != null && HasDevice)) return;
        Begin(afresh: true);
        Follow();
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
        Follow();
        if (_opening != null) _next ??= Connect;
        if (_opening != null || _stream != null) return;
        Begin(afresh: false);
        Follow();
    }

    private void Begin(bool afresh)
    {
        Mixer.HasOutput = true; // sounds wait for the device
        _openingSince = Stopwatch.GetTimestamp();
        _hasSystem.Reset();
        _opening = Task.Factory.StartNew(() => Open(afresh), TaskCreationOptions.LongRunning);
    }

    /// <summary>Runs on a thread of its own.</summary>
    private string? Open(bool afresh)
    {
        try
        {
            if (afresh) Close();
            if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) == 0 && !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return SDL_GetError();
        }
        finally { _hasSystem.Set(); }
        var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec, &Refill, 0);
        return _stream == null ? SDL_GetError() : null;
    }

    /// <summary>Opens a dead device anew when the player comes back. SDL goes on listing it after PipeWire has ended.</summary>
    private void FollowDevice()
    {
        _silence = s_isAsking ? 0 : _silence + Time.UnscaledDelta;
        s_isAsking = false;
        Mixer.HasOutput = _silence < LongestSilence;
        if (s_isMissed && !Mixer.HasOutput) Begin(afresh: true);
    }

    /// <summary>Lets the device play once it is open. Call it before each frame, and before SDL is asked for events.</summary>
    public void Follow()
    {
        if (_opening == null && _stream != null) FollowDevice();
        if (_opening == null) return;
        var patience = s_patience - Stopwatch.GetElapsedTime(_openingSince);
        // SDL's events look at the sound system too, and should not find it half started.
        if (patience > TimeSpan.Zero) _hasSystem.Wait(patience);
        if (!_opening.IsCompleted)
        {
            // From then on sounds pass unheard. Else all would be heard at once when the device opens at last.
            if (patience <= TimeSpan.Zero) Mixer.HasOutput = false;
            return;
        }
        var error = _opening.Result;
        _opening = null;
        Mixer.HasOutput = _stream != null;
        if (_stream != null) Resume();
        else if (!_hasTried) Log.Warning("The game plays without sound for now: " + error);
        _hasTried = true;
        var next = _next;
        _next = null;
        if (_stream == null) next?.Invoke();
    }

    private void Resume()
    {
        s_isAsking = false;
        s_isMissed = false;
        _silence = LongestSilence - LongestStart;
        SDL_ResumeAudioStreamDevice(_stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Refill(nint _, SDL_AudioStream* stream, int wanted, int total)
    {
        const int Part = 512;
        s_isAsking = true;
        s_isMissed = false;
        var buffer = stackalloc float[Part * 2];
        for (var frames = wanted / (2 * sizeof(float)); frames > 0; frames -= Part)
        {
            var span = new Span<float>(buffer, Math.Min(frames, Part) * 2);
            try { if (Mixer.HasOutput) Mixer.Fill(span); } // else the frames advance the voices
            catch (Exception error) { MainThread.Post(() => Log.Exception(error, "Sound")); }
            SDL_PutAudioStreamData(stream, (nint)buffer, span.Length * sizeof(float));
        }
    }

    private void Close()
    {
        if (_stream != null) SDL_DestroyAudioStream(_stream);
        _stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Returns when <see cref="Mixer.FadeOut"/> has ended all sounds and the device is closed, unless that hangs.</summary>
    public void Dispose()
    {
        var opening = _opening;
        var closing = Task.Factory.StartNew(() =>
        {
            if (opening != null) opening.Wait();
            else if (_stream != null) SpinWait.SpinUntil(static () => Mixer.IsSilent, s_patience);
            Close();
        }, TaskCreationOptions.LongRunning);
        Hangs = !closing.Wait(s_longestEnd);
        Mixer.HasOutput = false;
    }
}

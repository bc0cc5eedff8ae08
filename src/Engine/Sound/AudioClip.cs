namespace Engine;

/// <summary>
/// A sound from <c>assets/sounds</c> (.ogg or .wav). Its length is known at once; its samples arrive from another thread,
/// and playing may begin with the first of them.
/// </summary>
public sealed class AudioClip
{
    /// <summary>Seconds from which on a sound is decoded while it plays, by a <see cref="SoundStream"/>.</summary>
    private const int Long = 30;

    private static readonly Dictionary<string, AudioClip?> s_clips = [];

    internal AudioClip(string name, int channels, int rate, int frames)
    {
        Name = name;
        Channels = channels;
        Rate = rate;
        Frames = frames;
        Samples = [];
    }

    /// <summary>The cached clip of this file name without extension. Null, with one warning, when it is missing.</summary>
    public static AudioClip? Get(string name)
    {
        if (s_clips.TryGetValue(name, out var clip)) return clip;
        clip = SoundFile.Open(Path.Combine(Assets.Folder, "sounds", name));
        if (clip == null) Log.Warning("There is no readable sound called " + name);
        return s_clips[name] = clip;
    }

    public string Name { get; }
    /// <summary>Seconds at normal pitch.</summary>
    public float Length => Frames / (float)Rate;
    internal int Channels { get; }
    internal int Rate { get; }
    internal int Frames { get; }

    /// <summary>The interleaved samples of the whole sound. Only the first <see cref="ReadyFrames"/> frames are decoded yet.</summary>
    internal short[] Samples { get; set; }
    internal volatile int ReadyFrames;

    /// <summary>The file, until it is decoded. A long one stays, for each voice decodes it anew.</summary>
    internal byte[]? Encoded { get; set; }
    internal bool IsStreamed => Encoded != null && Length > Long;

    /// <summary>Has the samples decoded as soon as somebody can hear them.</summary>
    internal void Prepare()
    {
        if (!Mixer.HasOutput || IsStreamed || Encoded is not { } file) return;
        Encoded = null;
        Task.Run(() => SoundFile.Decode(file, this));
    }

    public override string ToString() => Name;
}

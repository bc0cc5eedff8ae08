namespace Engine;

/// <summary>
/// Plays sounds. One source serves many overlapping one-shots; volume and mute act on all of them at once, and a new clip cuts none of
/// them off.
/// </summary>
public sealed class AudioSource : Component
{
    [NotCopied] private Voice? _main;

    public AudioClip? Clip { get; set; }
    public float Volume { get; set; } = 1;
    /// <summary>The playback speed: 2 is an octave up. A one-shot keeps the pitch that it began with.</summary>
    public float Pitch { get; set; } = 1;
    public bool Mute { get; set; }
    /// <summary>True makes <see cref="Play"/> loop. One-shots never loop.</summary>
    public bool Loop { get; set; }

    /// <summary>Whether anything of it still sounds, one-shots included.</summary>
    public bool IsPlaying => Mixer.IsPlaying(this);

    /// <summary>Plays the clip from its start, in place of an earlier play.</summary>
    public void Play()
    {
        _main?.Stop();
        _main = Start(Clip, isMain: true);
    }

    /// <summary>Plays a clip once over whatever else sounds here.</summary>
    public void PlayOneShot(AudioClip? clip) => Start(clip, isMain: false);

    /// <summary>Ends all that it plays.</summary>
    public void Stop() => Mixer.StopAll(this);

    private Voice? Start(AudioClip? clip, bool isMain)
    {
        if (clip == null || !IsActiveAndEnabled) return null;
        App.Host?.NoticeSound(clip);
        return Mixer.Play(new Voice(this, clip, isMain));
    }

    protected internal override void OnDisabled() => Stop();
}

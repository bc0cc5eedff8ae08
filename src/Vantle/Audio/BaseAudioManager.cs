namespace Vantle.Audio;

/// <summary>Plays a game's music and sound effects, and obeys the player's two switches.</summary>
public abstract class BaseAudioManager : Component
{
    // Pitches have their own random source, so that sounds never change the game's random sequence.
    private static readonly RandomSource s_pitches = new(5);

    [NotCopied] private readonly AudioSource m_musicSource = new(), m_sfxSourceUnlimited = new();
    [NotCopied] private readonly Dictionary<AudioClip, List<AudioSource>> m_sfxSources = [];

    public AudioCollection audioCollection { get; set; } = new([], []);
    public bool EnabledSFX { get; private set; } = true;
    public bool EnabledMusic { get; private set; } = true;

    protected override void OnCreated()
    {
        Owner.Add(m_musicSource);
        Owner.Add(m_sfxSourceUnlimited);
    }

    public void EnableSFX(bool pValue)
    {
        EnabledSFX = pValue;
        m_sfxSourceUnlimited.Mute = !pValue;
        foreach (var source in m_sfxSources.Values.SelectMany(static s => s)) source.Mute = !pValue;
    }

    public void EnableMusic(bool pValue)
    {
        EnabledMusic = pValue;
        m_musicSource.Mute = !pValue;
    }

    public AudioSource? PlaySFX(int pIndex, int limitNumber = 0, bool pLoop = false, float pPitchRandomMultiplier = 1) =>
        PlaySFX(audioCollection.GetSFXClip(pIndex), limitNumber, pLoop, pPitchRandomMultiplier);

    public AudioSource? PlaySFX(string pFileName, int limitNumber = 0, bool pLoop = false, float pPitchRandomMultiplier = 1) =>
        PlaySFX(audioCollection.GetSFXClip(pFileName), limitNumber, pLoop, pPitchRandomMultiplier);

    /// <param name="pClip">None plays nothing.</param>
    /// <param name="limitNumber">How many of this clip may sound at once; 0 is no limit. A loop plays once at most.</param>
    /// <param name="pLoop">Plays until the returned source is stopped.</param>
    /// <param name="pPitchRandomMultiplier">2 plays up to an octave higher or lower.</param>
    /// <returns>Where it sounds, or none when it does not.</returns>
    public AudioSource? PlaySFX(AudioClip? pClip, int limitNumber = 0, bool pLoop = false, float pPitchRandomMultiplier = 1)
    {
        if (!EnabledSFX || pClip == null) return null;
        var source = pLoop ? LoopSource(pClip) : limitNumber < 1 ? m_sfxSourceUnlimited : FreeSource(pClip, limitNumber);
        if (source == null) return null;
        source.Pitch = pPitchRandomMultiplier == 1 ? 1 : MathF.Pow(pPitchRandomMultiplier, s_pitches.Range(-1f, 1f));
        source.Clip = pClip;
        source.Loop = pLoop;
        if (pLoop) source.Play();
        else source.PlayOneShot(pClip);
        return source;
    }

    /// <summary>A loop that plays already starts again on its source.</summary>
    private AudioSource? LoopSource(AudioClip clip) => m_sfxSources.GetValueOrDefault(clip)?.Find(static s => s.Loop && s.IsPlaying)
        ?? FreeSource(clip, int.MaxValue);

    private AudioSource? FreeSource(AudioClip clip, int limit)
    {
        if (!m_sfxSources.TryGetValue(clip, out var sources)) m_sfxSources[clip] = sources = [];
        if (sources.Find(static s => !s.IsPlaying) is { } free) return free;
        if (sources.Count >= limit) return null;
        sources.Add(Owner.Add(new AudioSource()));
        return sources[^1];
    }

    /// <summary>Plays music, fading to the volume over real seconds. Music that already plays is not restarted.</summary>
    public void PlayMusicById(int pId, bool pLoop = false, float pFadeDuration = 0, float pVolume = 1)
    {
        if (audioCollection.GetMusicClip(pId) is not { } clip) return;
        m_musicSource.Loop = pLoop;
        if (m_musicSource.Clip != clip || !m_musicSource.IsPlaying)
        {
            m_musicSource.Clip = clip;
            m_musicSource.Play();
        }
        Tween.KillAll(m_musicSource);
        if (pFadeDuration <= 0) m_musicSource.Volume = pVolume;
        else Tween.To(() => m_musicSource.Volume, v => m_musicSource.Volume = v, pVolume, pFadeDuration)
            .SetUnscaled().SetTarget(m_musicSource);
    }
}

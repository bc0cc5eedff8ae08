namespace Vantle.Audio;

/// <summary>Plays a game's music and sound effects, and obeys the player's two switches.</summary>
public abstract partial class BaseAudioManager : Component
{
    // Pitches have their own random source, so that sounds never change the game's random sequence.
    private static readonly RandomSource s_pitches = new(5);

    [NotCopied] private readonly AudioSource m_musicSource = new(), m_sfxSourceUnlimited = new();
    private bool m_enabledSfx = true, m_enabledMusic = true;

    public AudioCollection audioCollection { get; set; } = new([], []);
    public bool EnabledSFX => m_enabledSfx;
    public bool EnabledMusic => m_enabledMusic;

    /// <summary>A pitch at most this factor away from 1, as often lower as higher.</summary>
    public static float RandomPitch(float multiplier)
    {
        if (multiplier == 1) return 1;
        return s_pitches.Value < .5f ? s_pitches.Range(1 / multiplier, 1) : s_pitches.Range(1, multiplier);
    }

    protected override void OnCreated()
    {
        Owner.Add(m_musicSource);
        Owner.Add(m_sfxSourceUnlimited);
        while (m_sfxSources.Count < initialSfxSources) AddSfxSource();
    }

    public void EnableSFX(bool pValue)
    {
        m_enabledSfx = pValue;
        foreach (var source in AllSfxSources) source.Mute = !pValue;
    }

    public void EnableMusic(bool pValue)
    {
        m_enabledMusic = pValue;
        m_musicSource.Mute = !pValue;
    }

    /// <summary>Plays nothing while effects are switched off.</summary>
    public AudioSource? PlaySFX(int pIndex, int limitNumber = 0, bool pLoop = false, float pPitchRandomMultiplier = 1) =>
        m_enabledSfx ? PlaySFX(audioCollection.GetSFXClip(pIndex), limitNumber, pLoop, pPitchRandomMultiplier) : null;

    /// <summary>Plays nothing while effects are switched off.</summary>
    public AudioSource? PlaySFX(string pFileName, int limitNumber = 0, bool pLoop = false, float pPitchRandomMultiplier = 1) =>
        m_enabledSfx ? PlaySFX(audioCollection.GetSFXClip(pFileName), limitNumber, pLoop, pPitchRandomMultiplier) : null;

    /// <summary>Plays a clip; muted while effects are switched off.</summary>
    /// <param name="pClip">Null plays nothing.</param>
    /// <param name="limitNumber">How many of this clip may sound at once; 0 is no limit.</param>
    /// <param name="pLoop">Plays until it is stopped. A loop needs a free source and makes no new one.</param>
    /// <param name="pPitchRandomMultiplier">2 plays up to an octave higher or lower.</param>
    /// <returns>Where it sounds, or null when it does not.</returns>
    public AudioSource? PlaySFX(AudioClip? pClip, int limitNumber = 0, bool pLoop = false, float pPitchRandomMultiplier = 1)
    {
        if (pClip == null) return null;
        if (GetSFXSource(pClip, limitNumber, pLoop) is not { } source) return null;
        // Whoever had it last may have faded or muted it.
        source.Volume = m_sfxVolume * m_masterVolume;
        source.Mute = !m_enabledSfx;
        source.Pitch = RandomPitch(pPitchRandomMultiplier);
        source.Clip = pClip;
        source.Loop = pLoop;
        if (pLoop) source.Play();
        else source.PlayOneShot(pClip);
        return source;
    }

    /// <summary>Stops a clip. If it was the last one played without a limit, all sounds without a limit end with it.</summary>
    public void StopSFX(AudioClip? pClip)
    {
        if (pClip == null) return;
        foreach (var source in AllSfxSources)
            if (source.Clip == pClip) Silence(source);
    }

    /// <inheritdoc cref="StopSFX(AudioClip)"/>
    public void StopSFX(int pIndex) => StopSFX(audioCollection.GetSFXClip(pIndex));

    public void StopSFXs()
    {
        foreach (var source in AllSfxSources) Silence(source);
    }

    private static void Silence(AudioSource source)
    {
        source.Stop();
        source.Clip = null;
    }
}

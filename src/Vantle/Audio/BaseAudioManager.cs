using System.Collections;

namespace Vantle.Audio;

/// <summary>Plays a game's music and sound effects, and obeys the player's two switches.</summary>
public abstract class BaseAudioManager : Component
{
    /// <summary>So many sources for sound effects are made at first. Loops share them with the effects that have a limit.</summary>
    private const int FirstBatch = 3;

    // Pitches have their own random source, so that sounds never change the game's random sequence.
    private static readonly PerRun<RandomSource> s_pitches = new(() => new(5));

    [NotCopied] private readonly AudioSource m_musicSource = new(), m_sfxSourceUnlimited = new();
    private bool m_enabledSfx = true, m_enabledMusic = true;
    private Routine? m_playMusicsRoutine;
    [NotCopied] private readonly List<AudioSource> m_sfxSources = [];

    private float m_masterVolume = 1, m_sfxVolume = 1, m_musicVolume = 1;
    private Tween? m_masterTweener, m_sfxTweener, m_musicTweener;

    public AudioCollection audioCollection { get; set; } = new([], []);
    public bool EnabledSFX => m_enabledSfx;
    public bool EnabledMusic => m_enabledMusic;

    /// <summary>A pitch at most this factor away from 1, as often lower as higher.</summary>
    public static float RandomPitch(float multiplier)
    {
        if (multiplier is 1 or <= 0 || !float.IsFinite(multiplier)) return 1;
        var chance = s_pitches.Value;
        return chance.Value < .5f ? chance.Range(1 / multiplier, 1) : chance.Range(1, multiplier);
    }

    protected override void OnCreated()
    {
        Owner.Add(m_musicSource);
        Owner.Add(m_sfxSourceUnlimited);
        while (m_sfxSources.Count < FirstBatch) CreateSfxAudioSource();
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

    // One track or a playlist. Starting music also sets the music volume, or fades to it.

    public bool IsPlayingMusic() => m_musicSource.IsPlaying;

    /// <summary>Plays a track. One that already plays is not restarted; null does nothing.</summary>
    public void PlayMusic(AudioClip? pClip, bool pLoop, float pFadeDuration = 0, float pVolume = 1)
    {
        if (pClip == null) return;
        StartTrack(pClip, pLoop);
        SetMusicVolume(pVolume, pFadeDuration);
    }

    /// <summary>Plays the last track again, unless it still plays.</summary>
    public void PlayMusic(float pFadeDuration = 0, float pVolume = 1)
    {
        if (!m_musicSource.IsPlaying) m_musicSource.Play();
        SetMusicVolume(pVolume, pFadeDuration);
    }

    public void PlayMusic(string pFileName, bool pLoop = false, float pFadeDuration = 0) =>
        PlayMusic(audioCollection.GetMusicClip(pFileName), pLoop, pFadeDuration);

    public void PlayMusicById(int pId, bool pLoop = false, float pFadeDuration = 0, float pVolume = 1) =>
        PlayMusic(audioCollection.GetMusicClip(pId), pLoop, pFadeDuration, pVolume);

    /// <summary>
    /// Plays tracks in turn for ever, beginning with the current one if it is among them. Only another playlist, which may be empty,
    /// ends a playlist.
    /// </summary>
    public void PlayMusics(AudioClip?[]? pClips, float pFadeDuration = 0, float pVolume = 1)
    {
        m_playMusicsRoutine?.Stop();
        m_playMusicsRoutine = StartRoutine(IEPlayMusics(pClips ?? [], pFadeDuration, pVolume));
    }

    /// <inheritdoc cref="PlayMusics"/>
    public void PlayMusicByIds(int[] pIds, float pFadeDuration = 0, float pVolume = 1) =>
        PlayMusics([.. pIds.Select(id => audioCollection.GetMusicClip(id))], pFadeDuration, pVolume);

    /// <summary>Fades the music volume to 0 and stops the track. A running playlist goes on with its next one.</summary>
    public void StopMusic(float pFadeDuration = 0, Action? pOnComplete = null) => SetMusicVolume(0, pFadeDuration, () =>
    {
        m_musicSource.Stop();
        pOnComplete?.Invoke();
    });

    private IEnumerator IEPlayMusics(AudioClip?[] clips, float fade, float volume)
    {
        if (clips.Length == 1) PlayMusic(clips[0], pLoop: true, fade, volume);
        if (clips.Length < 2) yield break;

        var position = m_musicSource.Clip is { } current ? Math.Max(Array.IndexOf(clips, current), 0) : 0;
        while (true)
        {
            StartTrack(clips[position], loop: false);
            SetMusicVolume(m_enabledMusic ? volume : 0, fade);
            do yield return null;
            while (m_musicSource.IsPlaying);
            position = (position + 1) % clips.Length;
        }
    }

    private void StartTrack(AudioClip? clip, bool loop)
    {
        m_musicSource.Loop = loop;
        if (m_musicSource.Clip == clip && m_musicSource.IsPlaying) return;
        m_musicSource.Clip = clip;
        m_musicSource.Play();
    }

    // Effects with a limit and loops each take a source of the pool, which grows and never shrinks. All others share one source.

    private IEnumerable<AudioSource> AllSfxSources => m_sfxSources.Append(m_sfxSourceUnlimited);

    private AudioSource? GetSFXSource(AudioClip clip, int pLimitNumber, bool pLoop)
    {
        if (pLoop) return m_sfxSources.FindLast(source => !source.IsPlaying || source.Clip == null || source.Clip == clip);
        if (pLimitNumber < 1) return m_sfxSourceUnlimited;

        var sounding = 0;
        foreach (var source in m_sfxSources)
        {
            if (!source.IsPlaying) source.Clip = null;
            else if (source.Clip == clip) sounding++;
        }
        if (sounding >= pLimitNumber) return null;
        return m_sfxSources.FindLast(static source => source.Clip == null) ?? CreateSfxAudioSource();
    }

    private AudioSource CreateSfxAudioSource()
    {
        var source = new AudioSource { Mute = !m_enabledSfx, Volume = m_sfxVolume * m_masterVolume };
        Owner.Add(new SceneObject("Sfx_" + m_sfxSources.Count) { source });
        m_sfxSources.Add(source);
        return source;
    }

    // The three volumes. Fades take real seconds; setting a volume ends its running fade, whose callback is then dropped.

    /// <summary>Multiplies the other two.</summary>
    public float MasterVolume => m_masterVolume;
    public float SFXVolume => m_sfxVolume;
    public float MusicVolume => m_musicVolume;

    public void SetMasterVolume(float pValue, float pFadeDuration = 0, Action? pOnComplete = null) =>
        Fade(ref m_masterTweener, volume => m_masterVolume = volume, m_masterVolume, pValue, pFadeDuration, pOnComplete);

    public void SetSFXVolume(float pValue, float pFadeDuration = 0, Action? pOnComplete = null) =>
        Fade(ref m_sfxTweener, volume => m_sfxVolume = volume, m_sfxVolume, pValue, pFadeDuration, pOnComplete);

    /// <summary>While music is switched off, the volume is set at once.</summary>
    public void SetMusicVolume(float pValue, float pFadeDuration = 0, Action? pOnComplete = null) =>
        Fade(ref m_musicTweener, volume => m_musicVolume = volume, m_musicVolume, pValue, m_enabledMusic ? pFadeDuration : 0, pOnComplete);

    private void Fade(ref Tween? tweener, Action<float> store, float from, float to, float seconds, Action? onComplete)
    {
        tweener?.Kill();
        if (seconds > 0 && from != to)
        {
            tweener = Tween.To(() => from, Set, to, seconds).SetUnscaled().SetTarget(Owner);
            if (onComplete != null) tweener.OnComplete(onComplete);
            return;
        }
        Set(to);
        onComplete?.Invoke();

        void Set(float volume)
        {
            store(volume);
            ApplyVolumes();
        }
    }

    private void ApplyVolumes()
    {
        m_musicSource.Volume = m_musicVolume * m_masterVolume;
        m_sfxSourceUnlimited.Volume = m_sfxVolume * m_masterVolume;
        foreach (var source in m_sfxSources) source.Volume = m_sfxVolume * m_masterVolume;
    }
}

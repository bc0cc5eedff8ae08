/*
 * Holds the master, effects and music levels and turns them into the volumes of the audio sources.
 * Each setter passes Fade its own tween slot and a delegate that stores its level. Fade writes the
 * level at once or over time, and each write ends in ApplyVolumes.
 */
namespace Vantle.Audio;

// The three volumes. Fades take real seconds; setting a volume ends its running fade, whose callback is then dropped.
public partial class BaseAudioManager
{
    private float m_masterVolume = 1, m_sfxVolume = 1, m_musicVolume = 1;
    private Tween? m_masterTweener, m_sfxTweener, m_musicTweener;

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

    /// <summary>
    /// The level is written through a delegate because the tween's later steps cannot capture a ref
    /// parameter.
    /// </summary>
    private void Fade(ref Tween? tweener, Action<float> store, float from, float to, float seconds, Action? onComplete)
    {
        tweener?.Kill();
        // A fade to the level already held does not wait: its callback runs within this call.
        if (seconds > 0 && from != to)
        {
            // A fade cut short at 0.4 is followed by one that starts from 0.4, so nothing jumps.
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

    /// <summary>
    /// Sources get products, never bare levels: music 0.5 under master 0.5 plays at 0.25.
    /// </summary>
    private void ApplyVolumes()
    {
        m_musicSource.Volume = m_musicVolume * m_masterVolume;
        m_sfxSourceUnlimited.Volume = m_sfxVolume * m_masterVolume;
        foreach (var source in m_sfxSources) source.Volume = m_sfxVolume * m_masterVolume;
    }
}

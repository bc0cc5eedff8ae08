using System.Collections;

namespace Vantle.Audio;

// One track or a playlist. Starting music also sets the music volume, or fades to it.
public partial class BaseAudioManager
{
    private Routine? m_playMusicsRoutine;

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
}

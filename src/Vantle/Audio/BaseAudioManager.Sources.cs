namespace Vantle.Audio;

// Effects with a limit and loops each take a source of the pool, which grows and never shrinks. All others share one source.
public partial class BaseAudioManager
{
    private const int FirstBatch = 3;

    [NotCopied] private readonly List<AudioSource> m_sfxSources = [];

    /// <summary>The size that the pool starts with, and so the number of loops that are sure to find a source.</summary>
    public int initialSfxSources { get; init; } = FirstBatch;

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

    /// <summary>Adds a source to the pool, or a first batch to an empty pool.</summary>
    private AudioSource CreateSfxAudioSource()
    {
        var wasEmpty = m_sfxSources.Count == 0;
        var first = AddSfxSource();
        while (wasEmpty && m_sfxSources.Count < FirstBatch) AddSfxSource();
        return first;
    }

    private AudioSource AddSfxSource()
    {
        var source = new AudioSource { Mute = !m_enabledSfx, Volume = m_sfxVolume * m_masterVolume };
        Owner.Add(new SceneObject("Sfx_" + m_sfxSources.Count) { source });
        m_sfxSources.Add(source);
        return source;
    }
}

namespace Vantle.Audio;

/// <summary>Plays one of several named sounds by chance, through the <see cref="AudioManager"/> or on a source of its own.</summary>
public class SfxSource : Component
{
    // The choice has its own random source, so that sounds never change the game's random sequence.
    private static readonly PerRun<RandomSource> s_choices = new(() => new(6));

    private string[] mClips = [];
    private bool mIsLoop;
    private float m_PitchRandomMultiplier = 1, m_Vol = 1;
    private int m_Limit;
    private AudioSource? m_AudioSource;
    private bool m_initialized;
    private int[] m_indexes = [];

    /// <summary>The names of the sounds. They are looked up when the component is created; later, use <see cref="SetUp"/>.</summary>
    public string[] Clips { get => mClips; init => mClips = value; }
    /// <summary>2 plays up to an octave higher or lower.</summary>
    public float PitchRandomMultiplier { get => m_PitchRandomMultiplier; set => m_PitchRandomMultiplier = value; }
    /// <summary>How many of one clip the manager lets sound at once; 0 is no limit.</summary>
    public int Limit { get => m_Limit; set => m_Limit = value; }
    /// <summary>Plays in place of the manager's sources. <see cref="StopSFX"/> and <see cref="SetVolume"/> need it.</summary>
    public AudioSource? OwnSource { get => m_AudioSource; set => m_AudioSource = value; }

    protected override void OnCreated() => Init();

    // The manager may have been created after this component.
    protected override void OnStart() => Init();

    public void SetUp(string[] pClips, bool pIsLoop)
    {
        mClips = pClips;
        mIsLoop = pIsLoop;
        m_initialized = false;
        Init();
    }

    /// <summary>Applies from the next play on.</summary>
    public void SetLoop(bool pLoop) => mIsLoop = pLoop;

    /// <summary>Applies from the next play on.</summary>
    public void SetVolume(float pVal) => m_Vol = pVal;

    public void PlaySFX()
    {
        if (!m_initialized)
        {
            Debug.LogWarning("SfxSource is not initialized yet.", pShowTime: true);
            return;
        }
        if (AudioManager.Instance is not { EnabledSFX: true } manager || m_indexes.Length == 0) return;
        var index = m_indexes[s_choices.Value.Range(0, m_indexes.Length)];
        if (m_AudioSource == null) manager.PlaySFX(index, m_Limit, mIsLoop, m_PitchRandomMultiplier);
        else PlayOn(m_AudioSource, manager, index);
    }

    public void StopSFX()
    {
        if (m_AudioSource != null) m_AudioSource.Stop();
        else Debug.LogError("Stopping this sound needs the component's own audio source: " + Name, pShowTime: true);
    }

    private void PlayOn(AudioSource source, AudioManager manager, int index)
    {
        source.Clip = manager.audioCollection.GetSFXClip(index);
        source.Volume = m_Vol * manager.MasterVolume * manager.SFXVolume;
        source.Loop = mIsLoop;
        source.Pitch = BaseAudioManager.RandomPitch(m_PitchRandomMultiplier);
        if (mIsLoop) source.Play();
        else source.PlayOneShot(source.Clip);
    }

    private void Init()
    {
        if (m_initialized) return;
        if (AudioManager.Instance is not { } manager)
        {
            Debug.LogError("AudioManager instance not found! SfxSource cannot function.");
            return;
        }
        m_indexes = new int[mClips.Length];
        for (var i = 0; i < mClips.Length; i++) manager.audioCollection.GetSFXClip(mClips[i], out m_indexes[i]);
        m_initialized = true;
    }
}

/// <summary>A ready-made audio manager that plays the sounds which buttons and toggles name. A second one destroys its object.</summary>
public class AudioManager : BaseAudioManager
{
    private static readonly PerRun<AudioManager?> m_Instance = new();

    /// <summary>Null when there is none. It ends with its scene.</summary>
    public static AudioManager? Instance => m_Instance.Value.IsAlive() ? m_Instance.Value : null;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance == null) m_Instance.Value = this;
        else Owner.Destroy();
    }

    protected override void OnStart()
    {
        if (Instance == this) EventDispatcher.AddListener<UISfxTriggeredEvent>(OnSfxTriggered);
    }

    protected override void OnDestroyed() => EventDispatcher.RemoveListener<UISfxTriggeredEvent>(OnSfxTriggered);

    private void OnSfxTriggered(UISfxTriggeredEvent e) => PlaySFX(e.sfx);
}

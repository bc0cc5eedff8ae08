namespace Vantle.Audio;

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

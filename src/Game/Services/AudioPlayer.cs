using Vantle.Audio;

namespace Runtime;

/// <summary>Plays the game's music and sounds as the player's switches say, and gives every button its sound.</summary>
public sealed class AudioPlayer : BaseAudioManager
{
    private static readonly PerRun<AudioPlayer?> m_Instance = new();

    /// <summary>Created at first use. It outlives all scenes.</summary>
    public static AudioPlayer Instance => m_Instance.Value ??= Create();

    private static AudioPlayer Create()
    {
        var player = new AudioPlayer { audioCollection = new(SfxIDs.idStrings, MusicIDs.idStrings) };
        Scenes.Kept.Add(new("Audio") { player });
        return player;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetMusicVolume(0); // the first music fades in
        FollowSettings(default);
        EventDispatcher.AddListener<SettingChangedEvent>(FollowSettings);
        EventDispatcher.AddListener<UISfxTriggeredEvent>(PlayClick);
    }

    /// <summary>With a limit of 1 a sound does not start while it still plays.</summary>
    public void PlaySFX(SfxIDs.Sfx id, int limitNumber = 0) => PlaySFX((int)id, limitNumber);

    public void PlayMusicById(MusicIDs.Music pId, bool pLoop, float pFadeDuration, float pVolume) =>
        PlayMusicById((int)pId, pLoop, pFadeDuration, pVolume);

    private void FollowSettings(SettingChangedEvent _)
    {
        var settings = DataManager.Instance.MiscModel.data;
        EnableMusic(settings.musicOn);
        EnableSFX(settings.sfxOn);
    }

    private void PlayClick(UISfxTriggeredEvent e)
    {
        if (e.sfx.EndsWith("button", StringComparison.Ordinal)) PlaySFX(SfxIDs.Sfx.sfx_tap_button);
    }
}

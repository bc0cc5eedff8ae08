using System.Collections;
using Runtime.UI;
using Vantle.Audio;

namespace Runtime;

/// <summary>Plays the game's music and sounds as the player's switches say, and gives every button and popup its sound.</summary>
public sealed class AudioPlayer : BaseAudioManager
{
    private const float ShortestGap = .08f;
    private const float Variety = 1.06f;
    private const float Aside = .25f, StepTime = .15f, MomentTime = 2.6f, ReturnTime = 1.5f;

    /// <summary>Seconds from the start of a swish to the plop that ends it.</summary>
    public const float SwishTime = .11f;

    /// <summary>What sounds with nearly every tap is never twice quite the same.</summary>
    private static readonly SfxIDs.Sfx[] s_everyday =
    [
        SfxIDs.Sfx.sfx_tap_item, SfxIDs.Sfx.sfx_box_receive, SfxIDs.Sfx.sfx_cache_receive, SfxIDs.Sfx.sfx_ice_hit,
        SfxIDs.Sfx.sfx_meat_sizzle,
    ];

    private static readonly SfxIDs.Sfx[] s_bigMoments =
        [SfxIDs.Sfx.sfx_win_game, SfxIDs.Sfx.sfx_lose_game, SfxIDs.Sfx.sfx_chest_opening];

    private static readonly PerRun<AudioPlayer?> m_Instance = new();
    private Routine? m_moment;

    /// <summary>Created at first use. It outlives all scenes.</summary>
    public static AudioPlayer Instance => m_Instance.Value ??= Create();

    private static AudioPlayer Create()
    {
        var player = new AudioPlayer { audioCollection = new(SfxIDs.idStrings, MusicIDs.idStrings), shortestGap = ShortestGap };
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
        EventDispatcher.AddListener<PopupOpenedEvent>(PlaySwish);
    }

    /// <summary>With a limit of 1 a sound does not start while it still plays.</summary>
    public void PlaySFX(SfxIDs.Sfx id, int limitNumber = 0)
    {
        var source = PlaySFX((int)id, limitNumber, pPitchRandomMultiplier: s_everyday.Contains(id) ? Variety : 1);
        if (source != null && s_bigMoments.Contains(id)) MakeRoom();
    }

    /// <summary>Air that a popup, a box or a tool brings along.</summary>
    public void PlaySwish() => PlaySFX(SfxIDs.Sfx.sfx_popup_open, limitNumber: 1);

    /// <summary>Draws the ear to a toast or to a tutorial's sentence.</summary>
    public void PlayNotice() => PlaySFX(SfxIDs.Sfx.sfx_notice, limitNumber: 2);

    public void PlayMusicById(MusicIDs.Music pId, bool pLoop, float pFadeDuration, float pVolume) =>
        PlayMusicById((int)pId, pLoop, pFadeDuration, pVolume);

    /// <summary>The music steps back for a big moment, and returns by itself.</summary>
    private void MakeRoom()
    {
        m_moment?.Stop();
        m_moment = StartRoutine(StepBack());
    }

    private IEnumerator StepBack()
    {
        SetMusicVolume(Aside, StepTime);
        yield return Pause.UnscaledSeconds(MomentTime);
        SetMusicVolume(1, ReturnTime);
    }

    private void FollowSettings(SettingChangedEvent _)
    {
        var settings = DataManager.Instance.MiscModel.data;
        EnableMusic(settings.musicOn);
        EnableSFX(settings.sfxOn);
    }

    private void PlaySwish(PopupOpenedEvent _) => PlaySwish();

    private void PlayClick(UISfxTriggeredEvent e)
    {
        if (e.sfx.EndsWith("button", StringComparison.Ordinal)) PlaySFX(SfxIDs.Sfx.sfx_tap_button);
    }
}

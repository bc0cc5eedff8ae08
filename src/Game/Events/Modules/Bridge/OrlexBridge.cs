namespace Orlexia.Shared;

/// <summary>Serves the live-ops modules with the game's sounds, texts, clock, rewards and analytics.</summary>
public sealed partial class OrlexBridge : IAudioService, IVibrationService, IOrlexiaLocalizationService, IExternalTimeProvider
{
    private readonly DataManager _data = DataManager.Instance;

    public string Language => LocalizationsManager.CurrentLanguage;
    public long UtcNow => TimeHelper.GetNowTimestamp(utcTime: true);
    public long LocalNow => TimeHelper.GetNowTimestamp(utcTime: false);
    public DateTime UtcNowDateTime => DateTime.UnixEpoch.AddSeconds(UtcNow);
    public DateTime LocalNowDateTime => DateTime.UnixEpoch.AddSeconds(LocalNow);

    public void PlaySoundUI(AudioClip clip) => PlaySoundFx(clip);

    public void PlaySoundFx(AudioClip clip)
    {
        if (_data.MiscModel.data.sfxOn) AudioPlayer.Instance.PlaySFX(clip);
    }

    public void PlaySoundClick() => AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tap_button);
    public void PlaySoundRewardAppear() => AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_wand);
    public void PlaySoundPop() => AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tap_item);
    public void PlaySoundChestAppear() => AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_chest_opening);
    public void PlayCurrencyAppear() => PlaySoundRewardAppear();
    public void PlayCurrencyCollect() => PlaySoundPop();

    // A desktop does not vibrate.
    public bool CanVibrate => false;
    public void PlayVibrationClick() { }
    public void PlayVibrateHeavy() { }

    public bool TryGetLocalizationFromKey(string pKey, out string pValue)
    {
        pValue = LocalizationLiveOps.Get(pKey);
        return pValue.Length > 0;
    }

    public void RegisterOnLanguageChanged(Action callback) => LocalizationLiveOps.OnLanguageChanged += callback;
    public void DeregisterOnLanguageChanged(Action callback) => LocalizationLiveOps.OnLanguageChanged -= callback;

    /// <summary>The game does not announce a tester's time offset: countdowns notice it at their next check.</summary>
    public void RegisterOnCheatTimeChanged(Action callback) { }
}

/*
 * Contracts for playing sounds, vibrating and looking up translated texts, with callbacks for a
 * change of language.
 */
namespace Orlexia.Shared;

/// <summary>The game's sounds, at the player's volume.</summary>
public interface IAudioService
{
    void PlaySoundUI(AudioClip clip);
    void PlaySoundFx(AudioClip clip);
    void PlaySoundClick();
    void PlaySoundRewardAppear();
    void PlaySoundPop();
    void PlaySoundChestAppear();
    void PlayCurrencyAppear();
    void PlayCurrencyCollect();
}

/// <summary>
/// Takes no strength or length; the caller only picks click or heavy.
/// </summary>
public interface IVibrationService
{
    void PlayVibrationClick();
    void PlayVibrateHeavy();
}

/// <summary>The game's texts in the player's language.</summary>
public interface IOrlexiaLocalizationService
{
    /// <summary>
    /// On false pValue may be null, so test the result first.
    /// </summary>
    bool TryGetLocalizationFromKey(string pKey, [NotNullWhen(true)] out string? pValue);
    void RegisterOnLanguageChanged(Action callback);
    void DeregisterOnLanguageChanged(Action callback);
}

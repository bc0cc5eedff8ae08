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

namespace Orlexia.Shared;

/// <summary>Plays sounds through the host, which follows the player's sound setting.</summary>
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

namespace Orlexia.MagicCauldron;

/// <summary>Plays the module's sounds through the host. Without an audio service or the clip, it stays silent.</summary>
internal static class CauldronSounds
{
    public static IAudioService? Host => IOptionalService<IAudioService>.Service;

    public static void Play(string name)
    {
        if (Host is { } host && AudioClip.Get(name) is { } clip) host.PlaySoundUI(clip);
    }
}

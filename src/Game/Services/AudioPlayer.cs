namespace Runtime;

/// <summary>Plays the game's music and sounds.</summary>
public sealed class AudioPlayer
{
    public static AudioPlayer Instance { get; } = new();

    /// <summary>With a limit of 1 a sound does not start while it still plays.</summary>
    public void PlaySFX(SfxIDs.Sfx id, int limitNumber = 0) { }
    public void PlaySFX(string name) { }
    public void PlayMusicById(MusicIDs.Music pId, bool pLoop, float pFadeDuration, float pVolume) { }
}

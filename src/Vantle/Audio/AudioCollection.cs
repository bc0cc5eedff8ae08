namespace Vantle.Audio;

/// <summary>The names of a game's sounds. Their places in the lists are the ids that the game plays them by.</summary>
public sealed record AudioCollection(IReadOnlyList<string> sfxClips, IReadOnlyList<string> musicClips)
{
    public AudioClip? GetSFXClip(int pIndex) => Clip(sfxClips, pIndex);

    /// <summary>The clip of this name, ignoring case; null when there is none.</summary>
    public AudioClip? GetSFXClip(string pName) =>
        sfxClips.FirstOrDefault(name => name.Equals(pName, StringComparison.OrdinalIgnoreCase)) is { } found ? AudioClip.Get(found) : null;

    public AudioClip? GetMusicClip(int pIndex) => Clip(musicClips, pIndex);

    private static AudioClip? Clip(IReadOnlyList<string> names, int index) =>
        index >= 0 && index < names.Count ? AudioClip.Get(names[index]) : null;
}

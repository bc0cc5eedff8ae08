namespace Vantle.Audio;

/// <summary>
/// The names of a game's sounds. Their places in the lists are the ids that the game plays them by. A place with an empty name has no
/// sound, until one is loaded for it on demand.
/// </summary>
public sealed partial record AudioCollection(IReadOnlyList<string> sfxClips, IReadOnlyList<string> musicClips)
{
    private ClipList Effects => new(sfxClips, abSfxClips);
    private ClipList Tracks => new(musicClips, abMusicClips);

    /// <summary>Null for an index outside the list.</summary>
    public AudioClip? GetSFXClip(int pIndex) => Effects.ClipAt(pIndex);

    /// <summary>The first clip of this name, ignoring case; null when there is none.</summary>
    public AudioClip? GetSFXClip(string pName) => GetSFXClip(pName, out _);

    /// <summary>Also gives the clip's index, which is −1 when there is none of this name.</summary>
    public AudioClip? GetSFXClip(string pKey, out int pIndex) => Effects.Find(pKey, out pIndex);

    /// <inheritdoc cref="GetSFXClip(int)"/>
    public AudioClip? GetMusicClip(int pIndex) => Tracks.ClipAt(pIndex);

    /// <inheritdoc cref="GetSFXClip(string)"/>
    public AudioClip? GetMusicClip(string pKey) => GetMusicClip(pKey, out _);

    /// <inheritdoc cref="GetSFXClip(string, out int)"/>
    public AudioClip? GetMusicClip(string pKey, out int pIndex) => Tracks.Find(pKey, out pIndex);

    /// <summary>One name for each index; an empty one where there is no sound.</summary>
    public string[] GetSFXNames() => [.. Enumerable.Range(0, sfxClips.Count).Select(Effects.NameAt)];
}

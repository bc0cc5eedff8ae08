namespace Vantle.Audio;

/// <summary>
/// The names of a game's sounds. Their places in the lists are the ids that the game plays them by. A place with an empty name has no
/// sound, until one is loaded for it on demand.
/// </summary>
public sealed record AudioCollection(IReadOnlyList<string> sfxClips, IReadOnlyList<string> musicClips)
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

    // Sounds that are loaded on demand. Reference i fills place i of its list, if that place has an empty name.

    public IReadOnlyList<AssetBundleRef<AudioClip>?> abSfxClips { get; init; } = [];
    public IReadOnlyList<AssetBundleRef<AudioClip>?> abMusicClips { get; init; } = [];

    /// <summary>Ends at once when the place is filled or has no reference. A failed load leaves it empty.</summary>
    public Task LoadABSfx(int pIndex) => Effects.Load(pIndex);

    /// <inheritdoc cref="LoadABSfx"/>
    public Task LoadABMusic(int pIndex) => Tracks.Load(pIndex);

    public void UnloadABSfx(int pIndex) => Effects.Unload(pIndex);
    public void UnloadABMusic(int pIndex) => Tracks.Unload(pIndex);
}

/// <summary>The effects or the tracks of a collection: each place holds a shipped sound, one that is loaded on demand, or none.</summary>
internal readonly struct ClipList(IReadOnlyList<string> names, IReadOnlyList<AssetBundleRef<AudioClip>?> references)
{
    public AudioClip? ClipAt(int index)
    {
        if (index < 0 || index >= names.Count) return null;
        return names[index].Length > 0 ? AudioClip.Get(names[index]) : ReferenceAt(index)?.asset;
    }

    public string NameAt(int index) => names[index].Length > 0 ? names[index] : ReferenceAt(index)?.asset?.Name ?? "";

    public AudioClip? Find(string name, out int index)
    {
        for (index = 0; index < names.Count; index++)
            if (NameAt(index) is { Length: > 0 } known && known.Equals(name, StringComparison.OrdinalIgnoreCase)) return ClipAt(index);
        index = -1;
        return null;
    }

    public Task Load(int index) => ReferenceAt(index) is { reference.Length: > 0 } reference && NameAt(index).Length == 0
        ? reference.TryLoadAsync()
        : Task.CompletedTask;

    public void Unload(int index) => ReferenceAt(index)?.Unload();

    private AssetBundleRef<AudioClip>? ReferenceAt(int index) => index < names.Count ? references.ElementAtOrDefault(index) : null;
}

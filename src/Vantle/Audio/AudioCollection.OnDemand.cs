namespace Vantle.Audio;

// Sounds that are loaded on demand. Reference i fills place i of its list, if that place has an empty name.
public sealed partial record AudioCollection
{
    public IReadOnlyList<AssetBundleRef<AudioClip>?> abSfxClips { get; init; } = [];
    public IReadOnlyList<AssetBundleRef<AudioClip>?> abMusicClips { get; init; } = [];

    /// <summary>Ends at once when the place is filled or has no reference. A failed load leaves it empty.</summary>
    public Task LoadABSfx(int pIndex) => Effects.Load(pIndex);

    /// <inheritdoc cref="LoadABSfx"/>
    public Task LoadABMusic(int pIndex) => Tracks.Load(pIndex);

    public void UnloadABSfx(int pIndex) => Effects.Unload(pIndex);
    public void UnloadABMusic(int pIndex) => Tracks.Unload(pIndex);
}

/*
 * Pairs two lists by index: a non-empty name is fetched through AudioClip.Get, while an empty one
 * falls back to the bundle reference at that place, whose asset may still be null.
 */
namespace Vantle.Audio;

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
        // Places without a known name are skipped, so a reference that is not loaded cannot be
        // found.
        for (index = 0; index < names.Count; index++)
            if (NameAt(index) is { Length: > 0 } known && known.Equals(name, StringComparison.OrdinalIgnoreCase)) return ClipAt(index);
        index = -1;
        return null;
    }

    /// <summary>
    /// Completes at once when NameAt already gives a name, shipped or loaded.
    /// </summary>
    public Task Load(int index) => ReferenceAt(index) is { reference.Length: > 0 } reference && NameAt(index).Length == 0
        ? reference.TryLoadAsync()
        : Task.CompletedTask;

    public void Unload(int index) => ReferenceAt(index)?.Unload();

    /// <summary>
    /// An index past the names gives null, even if references is longer.
    /// </summary>
    private AssetBundleRef<AudioClip>? ReferenceAt(int index) => index < names.Count ? references.ElementAtOrDefault(index) : null;
}

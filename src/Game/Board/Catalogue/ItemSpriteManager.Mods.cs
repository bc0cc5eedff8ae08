/// <summary>Loading of pictures from a "Mods" folder beside the game's assets.</summary>
public static partial class ItemSpriteManager
{
    private static readonly PerRun<Dictionary<string, Sprite>> m_CustomSpritePool = new(() => []);

    /// <summary>A picture of "Mods/Custom" by its file's name, in capitals or not.</summary>
    public static Sprite? GetCustomSprite(string name) =>
        IsInitialized() ? m_CustomSpritePool.Value.GetValueOrDefault(name.ToLowerInvariant()) : null;

    /// <summary>"Items/apple_12.png" takes the place of picture 12 from the next level on; "Custom" holds pictures by name.</summary>
    public static async Task ScanAndLoadModdedFilesAsync(string? modsFolder = null)
    {
        modsFolder ??= Path.GetFullPath(Path.Combine(Assets.Folder, "..", "Mods"));
        foreach (var file in PicturesIn(Path.Combine(modsFolder, "Items")))
        {
            if (Path.GetFileNameWithoutExtension(file).Split('_') is not [_, .., var last] || !int.TryParse(last, out var id)) continue;
            if (await LoadSpriteFromFileAsync(file) is { } sprite) m_SpritePool.Value[id] = sprite;
        }
        foreach (var file in PicturesIn(Path.Combine(modsFolder, "Custom")))
            if (await LoadSpriteFromFileAsync(file) is { Name.Length: > 0 } sprite)
                m_CustomSpritePool.Value[sprite.Name.ToLowerInvariant()] = sprite;
    }

    private static string[] PicturesIn(string folder) =>
        Directory.Exists(folder) ? [.. Directory.GetFiles(folder, "*.png").Order(), .. Directory.GetFiles(folder, "*.jpg").Order()] : [];

    /// <summary>Null, after a line in the log, for a file that cannot be read or is no picture.</summary>
    public static Sprite? LoadSpriteFromFile(string filePath)
    {
        try { return Decode(filePath, File.ReadAllBytes(filePath)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return Decode(filePath, null); }
    }

    /// <summary>The same; the game goes on while the file is read.</summary>
    public static async Task<Sprite?> LoadSpriteFromFileAsync(string filePath)
    {
        try { return Decode(filePath, await File.ReadAllBytesAsync(filePath)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return Decode(filePath, null); }
    }

    private static Sprite? Decode(string filePath, byte[]? bytes)
    {
        var sprite = bytes == null ? null : Art.Decode(Path.GetFileNameWithoutExtension(filePath), bytes);
        if (sprite == null) Log.Error("ItemSpriteManager: Failed to load image data from path: " + filePath);
        return sprite;
    }
}

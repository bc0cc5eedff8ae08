namespace Engine;

/// <summary>The pictures in <c>assets/art</c>, by file name without extension.</summary>
public static class Art
{
    private static readonly Dictionary<string, Sprite> s_sprites = [];

    /// <summary>The sprite of this name, always the same object; a missing one is logged once and drawn as nothing.</summary>
    public static Sprite Get(string name)
    {
        if (s_sprites.TryGetValue(name, out var sprite)) return sprite;
        return s_sprites[name] = new Sprite(name, new Vector2(100, 100));
    }

    public static bool Has(string name) => File.Exists(Path.Combine(Assets.Folder, "art", name + ".svg"));
}

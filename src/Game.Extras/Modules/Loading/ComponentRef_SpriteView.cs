namespace Orlexia.Shared;

/// <summary>A template of a sprite in the world, loaded by its key.</summary>
public sealed class ComponentRef_SpriteView(string key) : ComponentRef<SpriteRenderer>(key);

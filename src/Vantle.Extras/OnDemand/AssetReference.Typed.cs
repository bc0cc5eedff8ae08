namespace Vantle;

/// <summary>A reference to an asset of a known type.</summary>
public class AssetReference<TObject>(string address) : AssetReference(address) where TObject : class;

/// <summary>A reference to sprites that belong together.</summary>
public sealed class AssetRef_SpriteAtlas(string address) : AssetReference<IList<Sprite>>(address);

/// <summary>A reference to the look of letters.</summary>
public sealed class AssetRef_FontAsset(string address) : AssetReference<TextStyle>(address);

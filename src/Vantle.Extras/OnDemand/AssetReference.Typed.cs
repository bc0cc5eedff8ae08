namespace Vantle;

/// <summary>A reference to an asset of a known type.</summary>
public class AssetReference<TObject>(string address) : AssetReference(address) where TObject : class;

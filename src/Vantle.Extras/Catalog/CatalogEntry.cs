namespace Vantle.Config;

/// <summary>An asset with its key in the <see cref="AssetCatalog"/>.</summary>
public abstract class CatalogEntry<T> where T : class
{
    public string key = "", category = "";
    public T? asset;
}

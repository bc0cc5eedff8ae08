namespace Vantle;

public static partial class AddressableUtil
{
    /// <summary>A failed load leaves null in its place.</summary>
    public static Task<List<TObject?>> LoadAssetsAsync<TObject>(List<string> pAddresses) where TObject : class =>
        Gather(pAddresses.Select(ShippedContent.Load<TObject>));

    /// <summary>A failed load leaves null in its place.</summary>
    public static Task<List<TObject?>> LoadAssetsAsync<TObject>(List<AssetReference> pReferences) where TObject : class =>
        Gather(pReferences.Select(static reference => reference.LoadOrReuse<TObject>()));

    /// <summary>Loads every reference anew. A failed load leaves null in its place.</summary>
    public static Task<List<TObject?>> LoadAssetsAsync<TReference, TObject>(
        List<TReference> pReferences) where TReference : AssetReference where TObject : class =>
        Gather(pReferences.Select(static reference => reference.Load<TObject>()));

    /// <summary>Calls back for each asset that loads, and throws afterwards if one did not.</summary>
    public static async Task<List<TObject>> LoadAssetsAsync<TObject>(IList<ResourceLocation> pLocations, Action<TObject>? callback)
        where TObject : class
    {
        return [.. await Task.WhenAll(pLocations.Select(LoadAndReport))];

        async Task<TObject> LoadAndReport(ResourceLocation location)
        {
            var asset = await LoadAssetAsync<TObject>(location.Address);
            callback?.Invoke(asset);
            return asset;
        }
    }

    /// <summary>Loads one after the other, and throws at the first failure.</summary>
    public static async Task<Sprite[]> LoadSpriteAsync(AssetReference<Sprite>[] pReferences)
    {
        var sprites = new Sprite[pReferences.Length];
        for (var i = 0; i < sprites.Length; i++) sprites[i] = await LoadSpriteAsync(pReferences[i]);
        return sprites;
    }

    private static async Task<List<T?>> Gather<T>(IEnumerable<OperationHandle<T>> operations)
    {
        var started = operations.ToList();
        await Frames.Until(() => started.TrueForAll(static operation => operation.IsDone));
        return started.ConvertAll(static operation => operation.Result);
    }
}

namespace Vantle;

/// <summary>
/// Loads assets and scenes on demand. A member with callbacks returns its handle at once; after a failure it calls back with null and
/// logs. An awaitable member throws instead, unless it says otherwise. A reference reuses the load that it holds.
/// </summary>
public static class AddressableUtil
{
    private const string LoadFailure = "Failed to load asset: ";
    private const string UnloadFailure = "Failed to unload asset: ";

    public static OperationHandle<TObject> LoadAssetAsync<TObject>(
        string pAddress, Action<TObject?>? pOnComplete, Action<float>? pProgress = null) where TObject : class =>
        Watch(ShippedContent.Load<TObject>(pAddress), pOnComplete, pProgress);

    public static Task<TObject> LoadAssetAsync<TObject>(string pAddress) where TObject : class =>
        ShippedContent.Load<TObject>(pAddress).AsTask();

    public static OperationHandle<TObject> LoadAssetAsync<TReference, TObject>(
        TReference pReference, Action<TObject?>? pOnComplete, Action<float>? pProgress = null)
        where TReference : AssetReference where TObject : class =>
        Watch(pReference.LoadOrReuse<TObject>(), pOnComplete, pProgress);

    public static Task<TObject> LoadAssetAsync<TReference, TObject>(
        TReference pReference) where TReference : AssetReference where TObject : class =>
        pReference.LoadOrReuse<TObject>().AsTask();

    public static OperationHandle<TObject> LoadAssetAsync<TObject>(
        AssetReference<TObject> pReference, Action<TObject?>? pOnComplete, Action<float>? pProgress = null) where TObject : class =>
        Watch(pReference.LoadOrReuse<TObject>(), pOnComplete, pProgress);

    public static Task<TObject> LoadAssetAsync<TObject>(AssetReference<TObject> pReference) where TObject : class =>
        pReference.LoadOrReuse<TObject>().AsTask();

    /// <summary>Null if the load fails.</summary>
    public static Task<TObject?> LoadAssetAsync<TObject>(AssetReference pReference) where TObject : class =>
        pReference.LoadOrReuse<TObject>().ResultOrDefault();

    public static Task<SceneObject> LoadSceneObjectAsync(AssetReference<SceneObject> pReference) =>
        LoadAssetAsync(pReference);

    /// <summary>Null if the template lacks the component.</summary>
    public static async Task<TComponent?> LoadTemplateAsync<TComponent>(AssetReference pReference) where TComponent : Component =>
        (await pReference.LoadOrReuse<SceneObject>().AsTask()).Get<TComponent>();

    /// <summary>Null if the template lacks the component. Otherwise the reference holds the load from then on.</summary>
    public static async Task<TComponent?> LoadTemplateAsync<TComponent>(ComponentRef<TComponent> pReference) where TComponent : Component
    {
        if (pReference.asset is { } held) return held;
        var template = await LoadAssetAsync<SceneObject>(pReference.reference);
        return pReference.ValidateAsset(template) ? await pReference.LoadAssetAsync() : null;
    }

    public static OperationHandle<string> LoadTextAssetAsync(
        string pAddress, Action<string?>? pOnComplete, Action<float>? pProgress = null) =>
        Watch(ShippedContent.LoadText(pAddress), pOnComplete, pProgress);

    public static Task<string> LoadTextAssetAsync(string pAddress) =>
        ShippedContent.LoadText(pAddress).AsTask();

    public static OperationHandle<Sprite> LoadSpriteAsync(
        AssetReference<Sprite> pReference, Action<Sprite?>? pOnComplete, Action<float>? pProgress = null) =>
        Watch(pReference.LoadOrReuse<Sprite>(), pOnComplete, pProgress);

    public static Task<Sprite> LoadSpriteAsync(AssetReference<Sprite> pReference) =>
        pReference.LoadOrReuse<Sprite>().AsTask();

    // Textures of every kind are sprites here.

    public static OperationHandle<Sprite> LoadTextureAsync(
        AssetReference<Sprite> pReference, Action<Sprite?>? pOnComplete, Action<float>? pProgress = null) =>
        LoadSpriteAsync(pReference, pOnComplete, pProgress);

    public static Task<Sprite> LoadTextureAsync(AssetReference<Sprite> pReference) => LoadSpriteAsync(pReference);

    public static OperationHandle<Sprite> LoadTexture2DAsync(
        AssetReference<Sprite> pReference, Action<Sprite?>? pOnComplete, Action<float>? pProgress = null) =>
        LoadSpriteAsync(pReference, pOnComplete, pProgress);

    public static Task<Sprite> LoadTexture2DAsync(AssetReference<Sprite> pReference) => LoadSpriteAsync(pReference);

    public static OperationHandle<Sprite> LoadTexture3DAsync(
        AssetReference<Sprite> pReference, Action<Sprite?>? pOnComplete, Action<float>? pProgress = null) =>
        LoadSpriteAsync(pReference, pOnComplete, pProgress);

    public static Task<Sprite> LoadTexture3DAsync(AssetReference<Sprite> pReference) => LoadSpriteAsync(pReference);

    public static OperationHandle<IList<Sprite>> LoadSpritesAsync(
        AssetReference pReference, Action<IList<Sprite>?>? pOnComplete, Action<float>? pProgress = null) =>
        Watch(pReference.LoadOrReuseSprites(), pOnComplete, pProgress);

    public static Task<IList<Sprite>> LoadSpritesAsync(AssetReference pReference) =>
        pReference.LoadOrReuseSprites().AsTask();

    /// <summary>The size is always 0, as all content is shipped. An unknown key fails the handle, and logs nothing.</summary>
    public static OperationHandle<long> GetDownloadSizeAsync(object key, Action<long>? pOnComplete)
    {
        var operation = BeginCheck(key, autoRelease: false);
        Report().Forget(nameof(GetDownloadSizeAsync));
        return operation;

        async Task Report()
        {
            var size = await operation.ResultOrDefault();
            pOnComplete?.Invoke(size);
        }
    }

    /// <summary>Always 0, as all content is shipped.</summary>
    public static Task<long> GetDownloadSizeAsync(object key) =>
        BeginCheck(key, autoRelease: false).ResultOrDefault();

    /// <summary>Empty for an unknown label.</summary>
    public static Task<List<ResourceLocation>> LoadResourceLocationAsync(string pLabel) =>
        ShippedContent.Begin(() => ShippedContent.Locate(pLabel)).AsTask();

    /// <summary>Ends at once: the catalogue is shipped with the game, and changes only with it.</summary>
    public static Task CheckForCatalogUpdates() => Task.CompletedTask;

    /// <summary>Succeeds if the content is shipped. The key is a label, an address, a reference or a list of locations.</summary>
    public static OperationHandle DownloadDependenciesAsync(
        object pKey, bool pAutoRelease, Action? pOnComplete, Action<float>? pProgress = null) =>
        Watch(BeginCheck(pKey, pAutoRelease), _ => pOnComplete?.Invoke(), pProgress);

    /// <summary>Throws unless the content is shipped. The key is a label, an address, a reference or a list of locations.</summary>
    public static Task DownloadDependenciesAsync(object pKey, bool pAutoRelease) =>
        BeginCheck(pKey, pAutoRelease).AsTask();

    public static OperationHandle<SceneInstance> LoadSceneAsync(
        string pAddress, LoadSceneMode pMode, Action<SceneInstance?>? pOnComplete, Action<float>? pProgress = null) =>
        Watch(ShippedContent.LoadScene(pAddress, pMode), pOnComplete, pProgress);

    public static Task<SceneInstance> LoadSceneAsync(string pAddress, LoadSceneMode pMode) =>
        ShippedContent.LoadScene(pAddress, pMode).AsTask();

    /// <summary>Calls back with whether it succeeded. Only an additive scene can be unloaded.</summary>
    public static OperationHandle<SceneInstance> UnloadSceneAsync(
        SceneInstance pScene, Action<bool>? pOnComplete, Action<float>? pProgress = null)
    {
        var operation = ShippedContent.UnloadScene(pScene);
        WaitUnloadTask(operation, pOnComplete, pProgress);
        return operation;
    }

    public static Task<SceneInstance> UnloadSceneAsync(SceneInstance pScene) => ShippedContent.UnloadScene(pScene).AsTask();

    /// <summary>Checks that the content is there, and gives the number of bytes left to fetch.</summary>
    private static OperationHandle<long> BeginCheck(object key, bool autoRelease) => ShippedContent.Begin(() =>
    {
        ShippedContent.Require(key);
        return 0L;
    }, autoRelease);

    public static OperationHandle<SceneObject> InstantiateAsync<TReference>(
        TReference pReference, SceneObject? parent, Action<SceneObject?>? pOnComplete, Action<float>? pProgress = null)
        where TReference : AssetReference =>
        Watch(ShippedContent.Instantiate(pReference.Address, parent), pOnComplete, pProgress);

    /// <summary>Calls back with null if the new object lacks the component.</summary>
    public static OperationHandle<SceneObject> InstantiateAsync<TReference, TComponent>(
        TReference pReference, SceneObject? parent, Action<TComponent?>? pOnComplete, Action<float>? pProgress = null)
        where TReference : AssetReference where TComponent : Component =>
        InstantiateAsync(pReference, parent, created => pOnComplete?.Invoke(created?.Get<TComponent>()), pProgress);

    public static Task<SceneObject> InstantiateAsync<TReference>(
        TReference pReference, SceneObject? pParent) where TReference : AssetReference =>
        ShippedContent.Instantiate(pReference.Address, pParent).AsTask();

    /// <summary>Null if the load fails.</summary>
    public static Task<SceneObject?> InstantiateAsync(AssetReference pReference, SceneObject? pParent) =>
        ShippedContent.Instantiate(pReference.Address, pParent).ResultOrDefault();

    /// <summary>Null if the new object lacks the component.</summary>
    public static async Task<TComponent?> InstantiateAsync<TReference, TComponent>(
        TReference pReference, SceneObject? pParent) where TReference : AssetReference where TComponent : Component =>
        (await InstantiateAsync<TReference>(pReference, pParent)).Get<TComponent>();

    /// <summary>A failed load leaves null in its place.</summary>
    public static Task<List<SceneObject?>> InstantiateAsync(IList<ResourceLocation> pLocations) =>
        Gather(pLocations.Select(static location => ShippedContent.Instantiate(location.Address, null)));

    /// <summary>A failed load leaves null in its place.</summary>
    public static Task<List<SceneObject?>> InstantiateAsync(List<AssetReference> pReferences, SceneObject? pParent) =>
        InstantiateAsync<AssetReference>(pReferences, pParent);

    /// <summary>A failed load leaves null in its place.</summary>
    public static Task<List<SceneObject?>> InstantiateAsync<TReference>(
        List<TReference> pReferences, SceneObject? pParent) where TReference : AssetReference =>
        Gather(pReferences.Select(reference => ShippedContent.Instantiate(reference.Address, pParent)));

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

    public static Task WaitLoadTask(OperationHandle operation, Action? pOnComplete) =>
        Wait(operation, pOnComplete, LoadFailure);

    public static void WaitLoadTask(OperationHandle operation, Action? pOnComplete, Action<float>? pProgress) =>
        Wait(operation, pOnComplete, LoadFailure, pProgress);

    public static Task WaitLoadTask<T>(OperationHandle<T> operation, Action<T?>? pOnComplete) =>
        Wait(operation, () => pOnComplete?.Invoke(operation.Result), LoadFailure);

    public static void WaitLoadTask<T>(OperationHandle<T> operation, Action<T?>? pOnComplete, Action<float>? pProgress) =>
        Wait(operation, () => pOnComplete?.Invoke(operation.Result), LoadFailure, pProgress);

    public static Task WaitUnloadTask<T>(OperationHandle<T> operation, Action<bool>? pOnComplete) =>
        Wait(operation, () => pOnComplete?.Invoke(operation.Succeeded), UnloadFailure);

    public static void WaitUnloadTask<T>(OperationHandle<T> operation, Action<bool>? pOnComplete, Action<float>? pProgress) =>
        Wait(operation, () => pOnComplete?.Invoke(operation.Succeeded), UnloadFailure, pProgress);

    private static OperationHandle<T> Watch<T>(OperationHandle<T> operation, Action<T?>? onComplete, Action<float>? onProgress)
    {
        WaitLoadTask(operation, onComplete, onProgress);
        return operation;
    }

    private static async Task Wait(OperationHandle operation, Action? onComplete, string failure)
    {
        await operation.WhenDone();
        Complete(operation, onComplete, failure);
    }

    private static void Wait(OperationHandle operation, Action? onComplete, string failure, Action<float>? onProgress)
    {
        if (onProgress == null)
        {
            Wait(operation, onComplete, failure).Forget(nameof(AddressableUtil));
            return;
        }
        TimerEventsGlobal.Instance.WaitForCondition(new ConditionEvent
        {
            triggerCondition = () => operation.IsDone,
            onUpdate = () =>
            {
                if (!operation.IsDone) onProgress(operation.Progress);
            },
            onTrigger = () =>
            {
                try { Complete(operation, onComplete, failure); }
                catch (Exception error) { Debug.LogException(error); }
            },
        });
    }

    private static void Complete(OperationHandle operation, Action? onComplete, string failure)
    {
        onComplete?.Invoke();
        if (!operation.Succeeded) Debug.LogError(failure + operation.Error);
    }
}

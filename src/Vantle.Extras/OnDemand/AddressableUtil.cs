namespace Vantle;

/// <summary>
/// Loads assets and scenes on demand. A member with callbacks returns its handle at once; after a failure it calls back with null and
/// logs. An awaitable member throws instead, unless it says otherwise. A reference reuses the load that it holds.
/// </summary>
public static partial class AddressableUtil
{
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
}

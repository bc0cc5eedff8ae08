namespace Vantle;

public static partial class AddressableUtil
{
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
}

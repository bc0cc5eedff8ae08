namespace Vantle;

public static partial class AddressableUtil
{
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
}

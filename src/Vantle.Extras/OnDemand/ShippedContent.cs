/*
 * Answers which shipped assets, texts and scenes a key names, and starts the operations that load,
 * copy, open or unload them. Lookups go through Locate, which turns a key into locations and gives
 * an empty list for an unknown one; Require builds on it for callers that need an exception
 * instead. The loading methods return an OperationHandle around a task, so errors raised inside
 * the async helpers end up in that task and are not thrown at the caller. The labels are the state
 * kept here.
 */
namespace Vantle;

/// <summary>The catalogue behind <see cref="AddressableUtil"/>: registered assets, their labels, and the defined scenes.</summary>
public static class ShippedContent
{
    private static readonly PerRun<Dictionary<string, List<string>>> s_labels = new(() => []);

    /// <summary>Adds assets to a label. They are found in this order, each once.</summary>
    public static void Label(string label, params string[] addresses) =>
        s_labels.Value[label] = [.. (s_labels.Value.GetValueOrDefault(label) ?? []).Union(addresses)];

    /// <summary>What a label, an address, a reference or a location names; empty for an unknown key.</summary>
    internal static List<ResourceLocation> Locate(object key) => key switch
    {
        string label when s_labels.Value.TryGetValue(label, out var addresses) => [.. addresses.SelectMany(LocateAddress)],
        string address => LocateAddress(address),
        AssetReference reference => LocateAddress(reference.Address),
        ResourceLocation location => LocateAddress(location.Address),
        _ => [],
    };

    /// <summary>Throws unless the key, or each key of a list, names shipped content.</summary>
    internal static void Require(object key)
    {
        // A string is a sequence of char, not of object, so it goes to the lookup below, while a
        // list of strings is walked. An empty list passes, and nested lists are checked too.
        if (key is IEnumerable<object> keys)
        {
            foreach (var each in keys) Require(each);
        }
        else if (Locate(key).Count == 0)
            throw new KeyNotFoundException($"There is no content called {(key as AssetReference)?.Address ?? key}");
    }

    internal static OperationHandle<T> Load<T>(string address) where T : class => new(Assets.Begin<T>(address).AsTask());

    internal static OperationHandle<string> LoadText(string address) => Begin(() =>
        Assets.Load<string>(address) ?? Assets.LoadText(address) ?? throw new KeyNotFoundException($"There is no text called {address}"));

    internal static OperationHandle<SceneObject> Instantiate(string address, SceneObject? parent) => new(Copy(address, parent));

    internal static OperationHandle<SceneInstance> LoadScene(string name, LoadSceneMode mode) => new(Open(name, mode));

    internal static OperationHandle<SceneInstance> UnloadScene(SceneInstance scene) => new(Close(scene), autoRelease: true);

    /// <summary>An operation that does its work in the next frame.</summary>
    internal static OperationHandle<T> Begin<T>(Func<T> work, bool autoRelease = false) => new(InNextFrame(work), autoRelease);

    private static List<ResourceLocation> LocateAddress(string address) =>
        Assets.Has(address) || Scenes.IsDefined(address) || Assets.LoadText(address) != null ? [new(address)] : [];

    private static async Task<T> InNextFrame<T>(Func<T> work)
    {
        await Frames.Next();
        return work();
    }

    private static async Task<SceneObject> Copy(string address, SceneObject? parent)
    {
        var template = await Assets.Begin<SceneObject>(address);
        // The parent is checked after the wait, since it may have been destroyed while the
        // template was loading.
        if (parent != null && !parent.IsAlive()) throw new InvalidOperationException($"The parent for {address} was destroyed");
        return template.Copy(parent);
    }

    private static async Task<SceneInstance> Open(string name, LoadSceneMode mode)
    {
        await Frames.Next();
        // Single mode awaits the load, whereas the additive call is made without a wait, once the
        // name is known to be defined.
        if (mode == LoadSceneMode.Single) await Scenes.LoadAsync(name);
        else if (Scenes.IsDefined(name)) SceneLoader.LoadScene(name, pIsAdditive: true, pReload: true);
        else throw new ArgumentException("No such scene: " + name);
        return new(name);
    }

    private static async Task<SceneInstance> Close(SceneInstance scene)
    {
        // A null result leaves nothing to wait for, so it becomes an error in the returned task.
        var unload = SceneLoader.UnloadSceneAsync(scene.Name, null, null)
            ?? throw new InvalidOperationException($"{scene.Name} is not loaded beside another scene");
        await unload.Completion;
        return scene;
    }
}

using System.Collections;

namespace Vantle;

/// <summary>
/// Loads and unloads scenes with a progress report and a least loading time. The objects of an additive scene join the active scene,
/// and end with it.
/// </summary>
public static class SceneLoader
{
    private const float WaitingShare = .25f;
    private static readonly PerRun<Dictionary<string, (Scene Host, List<SceneObject> Roots)>> s_additive = new(() => []);

    public static bool IsLoaded(string pScene) =>
        Scenes.Active.Name == pScene || (s_additive.Value.TryGetValue(pScene, out var added) && added.Host == Scenes.Active);

    /// <summary>Null if the scene is loaded already. Without <paramref name="pAutoActive"/> the caller allows the activation.</summary>
    public static SceneOperation? LoadSceneAsync(string pScene, bool pIsAdditive, bool pAutoActive, Action<float>? pOnProgress,
        Action? pOnCompleted, float pFixedLoadTime = 0, bool reLoad = false)
    {
        if (IsLoaded(pScene) && !reLoad) return CompleteAtOnce(pOnProgress, pOnCompleted);
        if (!Scenes.IsDefined(pScene)) throw new ArgumentException("No such scene: " + pScene);
        var operation = new SceneOperation(() => Change(pScene, pIsAdditive));
        TimerEventsGlobal.Instance.StartRoutine(Report(operation, pAutoActive, pOnProgress, pOnCompleted, pFixedLoadTime));
        return operation;
    }

    /// <summary>Adds a scene at once, or replaces the active one before the next frame.</summary>
    public static void LoadScene(string pScene, bool pIsAdditive, bool pReload = false)
    {
        if (pReload || !IsLoaded(pScene)) Change(pScene, pIsAdditive).Forget(nameof(LoadScene));
    }

    /// <summary>Null if no such additive scene is loaded: the only scene cannot be unloaded.</summary>
    public static SceneOperation? UnloadSceneAsync(string pScene, Action<float>? pOnProgress, Action? pOnCompleted)
    {
        if (!s_additive.Value.Remove(pScene, out var added) || added.Host != Scenes.Active) return CompleteAtOnce(pOnProgress,
            pOnCompleted);
        var operation = new SceneOperation(() => Destroy(added.Roots)) { allowSceneActivation = true };
        TimerEventsGlobal.Instance.StartRoutine(Report(operation, false, pOnProgress, pOnCompleted, 0));
        return operation;
    }

    public static SceneOperation? UnloadScene(Scene pScene, Action<float>? pOnProgress, Action? pOnCompleted) =>
        UnloadSceneAsync(pScene.Name, pOnProgress, pOnCompleted);

    private static Task Change(string name, bool additive)
    {
        if (!additive) return Scenes.LoadAsync(name);
        var roots = Scenes.AddToActive(name);
        if (s_additive.Value.TryGetValue(name, out var earlier)) roots.AddRange(earlier.Roots);
        s_additive.Value[name] = (Scenes.Active, roots);
        return Task.CompletedTask;
    }

    private static Task Destroy(List<SceneObject> roots)
    {
        foreach (var root in roots)
            if (root.IsAlive() && root.Scene != Scenes.Kept) root.DestroyNow();
        return Task.CompletedTask;
    }

    private static SceneOperation? CompleteAtOnce(Action<float>? onProgress, Action? onCompleted)
    {
        onProgress?.Invoke(1);
        onCompleted?.Invoke();
        return null;
    }

    private static IEnumerator Report(SceneOperation operation, bool activate, Action<float>? onProgress, Action? onCompleted,
        float leastTime)
    {
        onProgress?.Invoke(0);
        var start = Time.RealNow;
        for (var progress = 0f; progress < 1;)
        {
            progress = Math.Clamp(operation.Progress / SceneOperation.Ready, 0, 1);
            onProgress?.Invoke(progress - (leastTime > 0 ? WaitingShare : 0));
            yield return null;
        }
        var extra = leastTime - (float)(Time.RealNow - start);
        for (var waited = Time.UnscaledDelta; waited < extra; waited += Time.UnscaledDelta)
        {
            onProgress?.Invoke(1 - WaitingShare + WaitingShare * waited / extra);
            yield return null;
        }
        CompleteAtOnce(onProgress, onCompleted);
        if (activate) operation.allowSceneActivation = true;
    }
}

/// <summary>The loading or unloading of a scene. A load stands at 0.9 until its activation is allowed.</summary>
public sealed class SceneOperation
{
    internal const float Ready = .9f;

    public bool allowSceneActivation;

    public float Progress { get; private set; }
    public bool IsDone => Progress >= 1;
    /// <summary>Ends when the scene has changed.</summary>
    public Task Completion { get; }

    internal SceneOperation(Func<Task> change)
    {
        Completion = Run(change);
        Completion.Forget(nameof(SceneOperation));
    }

    private async Task Run(Func<Task> change)
    {
        await Frames.Next();
        Progress = Ready;
        await Frames.Until(() => allowSceneActivation);
        await change();
        Progress = 1;
    }
}

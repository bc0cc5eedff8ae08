namespace Engine;

/// <summary>The scenes that the game defines, the active one, and searches through all live objects.</summary>
public static class Scenes
{
    private static readonly Dictionary<string, (int Index, Action<Scene> Build)> s_defined = [];

    public static Scene Active { get; private set; } = new("Empty", -1);
    /// <summary>The scene of the objects that survive scene loads.</summary>
    public static Scene Kept { get; private set; } = new("Kept", -1);

    /// <summary>The last frame that began with a change of scene.</summary>
    internal static int ChangedInFrame { get; private set; } = -1;

    /// <summary>Raised when the new scene's objects are awake.</summary>
    public static event Action<Scene>? Loaded;

    public static void Define(string name, int buildIndex, Action<Scene> build) => s_defined[name] = (buildIndex, build);
    public static bool IsDefined(string name) => s_defined.ContainsKey(name);

    /// <summary>Ends the active scene's objects, then builds and wakes the new ones, between two frames.</summary>
    public static Task LoadAsync(string name)
    {
        if (!s_defined.ContainsKey(name)) throw new ArgumentException("No such scene: " + name);
        var done = s_waiting?.Done ?? new(); // of two loads in one frame the later counts, and both callers go on
        s_waiting = (name, done);
        return done.Task;
    }

    /// <summary>Builds a scene's objects at once beside those of the active scene, and returns the new roots.</summary>
    public static List<SceneObject> AddToActive(string name)
    {
        if (!s_defined.TryGetValue(name, out var scene)) throw new ArgumentException("No such scene: " + name);
        var before = Active.RootList.ToHashSet();
        scene.Build(Active);
        return [.. Active.RootList.Where(root => !before.Contains(root))];
    }

    private static (string Name, TaskCompletionSource Done)? s_waiting;

    /// <summary>Called by the loop where no hook is running.</summary>
    internal static void Change()
    {
        if (s_waiting is not { } wanted) return;
        s_waiting = null;
        ChangedInFrame = Time.FrameNumber;
        Change(wanted.Name);
        wanted.Done.SetResult();
    }

    private static void Change(string name)
    {
        // The old objects get their last hooks while their scene is still the active one.
        End(Active);
        DrawOrder.Prune();
        var (index, build) = s_defined[name];
        Active = new Scene(name, index);
        Guard.Run(() => build(Active), "Scene " + name);
        Guard.Run(() => Loaded?.Invoke(Active), "Scene " + name);
    }

    /// <summary>Destroys a scene's objects, and those that their last hooks add, up to a limit.</summary>
    private static void End(Scene scene)
    {
        for (var round = 0; scene.RootList.Count > 0 && round < 10; round++)
            foreach (var root in scene.RootList.ToArray()) root.DestroyNow();
    }

    internal static void Clear()
    {
        s_waiting = null;
        End(Active);
        End(Kept);
        Active = new("Empty", -1);
        Kept = new("Kept", -1);
        s_defined.Clear();
        ChangedInFrame = -1;
        Loaded = null;
    }

    /// <summary>All roots: the active scene's first, then the kept ones.</summary>
    public static IEnumerable<SceneObject> Roots => Active.RootList.Concat(Kept.RootList);

    /// <summary>The first active component of a type, or null.</summary>
    public static T? FindFirst<T>(bool includeInactive = false) where T : class
    {
        foreach (var scene in (ReadOnlySpan<Scene>)[Active, Kept])
            foreach (var root in scene.RootList)
                if (root.GetInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>All components of a type, the oldest first.</summary>
    public static List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in Roots) root.Collect(found, includeInactive);
        return [.. found.OrderBy(static c => (c as Component)?.Age ?? 0)];
    }

    public static SceneObject? FindByTag(string tag)
    {
        foreach (var root in Roots)
            if (ByTag(root) is { } found) return found;
        return null;

        SceneObject? ByTag(SceneObject o)
        {
            if (!o.ActiveInHierarchy) return null;
            if (o.Tag == tag) return o;
            foreach (var child in o.Children)
                if (ByTag(child) is { } found) return found;
            return null;
        }
    }
}

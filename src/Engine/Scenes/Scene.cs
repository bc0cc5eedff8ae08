namespace Engine;

/// <summary>A named set of root objects. Everything live belongs to one.</summary>
public sealed class Scene
{
    internal readonly List<SceneObject> RootList = [];

    internal Scene(string name, int buildIndex)
    {
        Name = name;
        BuildIndex = buildIndex;
    }

    public string Name { get; }
    /// <summary>A fixed number for each scene name; −1 for scenes that were not defined.</summary>
    public int BuildIndex { get; }
    public IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>Adds an object built with <c>new</c> to this scene's root, and runs its created and enabled hooks.</summary>
    public SceneObject Add(SceneObject root)
    {
        if (root.Scene == null && root.Parent == null)
        {
            root.MoveToScene(this);
            RootList.Add(root);
            Activation.Refresh(root);
        }
        else
        {
            root.SetParent(null);
        }
        return root;
    }
}

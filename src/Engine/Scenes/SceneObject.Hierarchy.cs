namespace Engine;

public sealed partial class SceneObject
{
    private bool _active = true;

    /// <summary>The object's own switch; it counts only while all parents are on too.</summary>
    public bool ActiveSelf => _active;
    public bool ActiveInHierarchy { get; internal set; }

    public void SetActive(bool active)
    {
        if (_active == active) return;
        _active = active;
        Transform.LayoutChanged();
        Activation.Refresh(this);
    }

    /// <summary>Place among the siblings: the draw order in canvases and the order in layout groups.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings) return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Transform.LayoutChanged();
        }
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;
    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;
    private List<SceneObject>? Siblings => Parent?.ChildList ?? Scene?.RootList;

    /// <summary>Moves the object under another one, or to the root of its scene for null.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlacement = true)
    {
        if (parent == Parent && (parent != null || Scene != null)) return;
        for (var p = parent; p != null; p = p.Parent)
            if (p == this) throw new InvalidOperationException($"{Name} cannot become a child of its own child");

        var placement = keepWorldPlacement ? Transform.TakeWorldPlacement() : default;
        Transform.LayoutChanged(); // the old parent closes the gap
        Siblings?.Remove(this);
        Parent = parent;
        MoveToScene(parent != null ? parent.Scene : Scene ?? Scenes.Active);
        Siblings?.Add(this);
        Transform.ParentChanged();
        if (keepWorldPlacement) Transform.PutWorldPlacement(placement);
        Activation.Refresh(this);
        foreach (var component in ComponentList.ToArray()) Guard.Run(component, static c => c.OnParentChanged());
    }

    internal void MoveToScene(Scene? scene)
    {
        if (Scene == scene) return;
        Scene = scene;
        foreach (var child in ChildList) child.MoveToScene(scene);
    }

    /// <summary>Keeps the object alive across all later scene loads.</summary>
    public void KeepAcrossScenes()
    {
        SetParent(null);
        Siblings?.Remove(this);
        MoveToScene(Scenes.Kept);
        Scenes.Kept.RootList.Add(this);
    }

    /// <summary>Names from the root down, joined with "/".</summary>
    public string Path => Parent == null ? Name : Parent.Path + "/" + Name;
}

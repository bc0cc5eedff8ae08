using System.Collections;

namespace Engine;

/// <summary>
/// A named object with a transform, components and children. One built with <c>new</c> belongs to no scene: it runs no hooks, and
/// serves as a template or waits to be added to one.
/// </summary>
/// <example><code>new SceneObject("Lamp") { new SpriteRenderer { Sprite = lamp }, new SceneObject("Glow") { … } }</code></example>
public sealed class SceneObject : IEnumerable<Component>, IPlaced
{
    internal readonly List<Component> ComponentList = [];
    internal readonly List<SceneObject> ChildList = [];
    private CancellationTokenSource? _destroyed;
    private int _id;
    private bool _active = true;

    public SceneObject(string name = "Object")
    {
        Name = name;
        Transform = new Transform(this);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    /// <summary>0 to 31, for code that tells objects apart by it. Drawing and taps do not.</summary>
    public int Layer { get; set; }
    public int InstanceId => _id != 0 ? _id : _id = Ids.Next();
    public Transform Transform { get; private set; }
    public SceneObject? Parent { get; internal set; }
    /// <summary>The scene that the object belongs to; null for a template.</summary>
    public Scene? Scene { get; internal set; }
    public bool IsTemplate => Scene == null;
    /// <summary>True from the destroy call on, although the object keeps its place until the frame's end.</summary>
    public bool IsDestroyed { get; internal set; }

    /// <summary>Cancelled when the object is destroyed, also if it was never active.</summary>
    public CancellationToken DestroyToken
    {
        get
        {
            if (IsDestroyed) return new CancellationToken(true);
            return (_destroyed ??= new()).Token;
        }
    }

    public IReadOnlyList<SceneObject> Children => ChildList;
    public IReadOnlyList<Component> Components => ComponentList;

    /// <summary>The rectangle of an interface object; asking for it turns a plain object into one.</summary>
    public UiRect Rect
    {
        get
        {
            if (Transform is UiRect rect) return rect;
            Transform.Touch(); // or the children would keep their world values when the new one moves
            rect = new UiRect(this, Transform);
            Transform = rect;
            return rect;
        }
    }

    public bool HasRect => Transform is UiRect;

    /// <summary>
    /// Adds a component; on a live object its created and enabled hooks run inside this call. A new component that already
    /// stands on an object of its own brings it along as a child.
    /// </summary>
    public T Add<T>(T component) where T : Component
    {
        if (component.Owner is { Parent: null, Scene: null } own && own != this)
        {
            Add(own);
            return component;
        }
        if (component.Owner != null) throw new InvalidOperationException($"{component} already has an owner");
        component.Owner = this;
        ComponentList.Add(component);
        if (component is INeedsRect) _ = Rect;
        if (ActiveInHierarchy) Activation.Wake(component);
        return component;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>Adds a child, keeping the child's own local placement.</summary>
    public SceneObject Add(SceneObject child)
    {
        child.SetParent(this, keepWorldPlacement: false);
        return child;
    }

    public void Add(IEnumerable<SceneObject> children)
    {
        foreach (var child in children) Add(child);
    }

    internal void FireDestroyed()
    {
        if (_destroyed == null) return;
        Guard.Run(_destroyed.Cancel, this);
        _destroyed.Dispose();
        _destroyed = null;
    }

    IEnumerator<Component> IEnumerable<Component>.GetEnumerator() => ComponentList.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => ComponentList.GetEnumerator();
    public override string ToString() => Name;

    /// <summary>Destroys the object at the frame's end. <c>IsAlive</c> is false at once.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        Transform.LayoutChanged();
        MarkDestroyed();
        Graveyard.Bury(this);
    }

    /// <summary>Destroys the object inside this call.</summary>
    public void DestroyNow()
    {
        if (!IsDestroyed) MarkDestroyed();
        Graveyard.End(this);
    }

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var child in ChildList) child.MarkDestroyed();
    }

    internal bool Ended { get; set; }

    internal void Detach()
    {
        Siblings?.Remove(this);
        Transform.LayoutChanged();
        Parent = null;
        Scene = null;
    }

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

    /// <summary>The first component of a class or interface on this object, or null.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in ComponentList)
            if (component is T found && !component.Dead) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add(new T());

    /// <summary>The first such component in the subtree, depth first, or null. Inactive objects are skipped unless asked for.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (IsDestroyed || (!includeInactive && !ActiveInHierarchy)) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in ChildList)
            if (child.GetInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, includeInactive);
        return found;
    }

    internal void Collect<T>(List<T> found, bool includeInactive) where T : class
    {
        if (IsDestroyed || (!includeInactive && !ActiveInHierarchy)) return;
        foreach (var component in ComponentList)
            if (component is T match && !component.Dead) found.Add(match);
        foreach (var child in ChildList) child.Collect(found, includeInactive);
    }

    /// <summary>The nearest such component on this object or its parents, or null.</summary>
    public T? GetInParents<T>(bool includeSelf = true) where T : class
    {
        for (var o = includeSelf ? this : Parent; o != null; o = o.Parent)
            if (o.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>A child by name, or by names joined with "/"; null when there is none.</summary>
    public SceneObject? Find(string path)
    {
        var o = this;
        foreach (var name in path.Split('/'))
            if ((o = o.ChildList.Find(c => c.Name == name && !c.IsDestroyed)) == null) return null;
        return o;
    }
}

/// <summary>Marks components that only make sense on an interface object with a rectangle.</summary>
public interface INeedsRect;

using System.Collections;

namespace Engine;

/// <summary>
/// A named object with a transform, components and children. One built with <c>new</c> belongs to no scene: it runs no hooks, and
/// serves as a template or waits to be added to one.
/// </summary>
/// <example><code>new SceneObject("Lamp") { new SpriteRenderer { Sprite = lamp }, new SceneObject("Glow") { … } }</code></example>
public sealed partial class SceneObject : IEnumerable<Component>, IPlaced
{
    internal readonly List<Component> ComponentList = [];
    internal readonly List<SceneObject> ChildList = [];
    private CancellationTokenSource? _destroyed;
    private int _id;

    public SceneObject(string name = "Object")
    {
        Name = name;
        Transform = new Transform(this);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    /// <summary>0 to 31; tappable board objects stand on 7.</summary>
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
}

/// <summary>Marks components that only make sense on an interface object with a rectangle.</summary>
public interface INeedsRect;

using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>Order among created, enabled and start hooks: lower runs first, the default is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class HookOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>
/// A piece of behaviour on a <see cref="SceneObject"/>. Override the hooks you need; the others cost nothing.
/// Order: created (once, at first activation) → enabled (every activation) → start (once, before the first
/// frame hook) → frame → late → disabled → destroyed.
/// </summary>
public abstract class Component : IPlaced
{
    private int _id;
    private bool _enabled = true;
    internal HookTable Hooks;
    internal bool Created, Started, HooksEnabled, Dead;
    internal byte Phases;
    /// <summary>A counter that orders components by their creation.</summary>
    internal readonly uint Age = ++s_made;
    private static uint s_made;

    protected Component() => Hooks = HookTable.Of(GetType());

    /// <summary>The object that carries this component; set before any hook runs.</summary>
    public SceneObject Owner { get; internal set; } = null!;
    public Transform Transform => Owner.Transform;
    /// <summary>The rectangle of an interface object; asking for it turns a plain object into one.</summary>
    public UiRect Rect => Owner.Rect;
    public string Name { get => Owner.Name; set => Owner.Name = value; }
    /// <summary>Unique in the run, never 0.</summary>
    public int InstanceId => _id != 0 ? _id : _id = Ids.Next();

    /// <summary>A disabled component gets no frame, late or pointer hooks. Its routines go on.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (Owner is { ActiveInHierarchy: true } && Created) Activation.Switch(this, value);
        }
    }

    public bool IsActiveAndEnabled => _enabled && !Dead && Owner is { ActiveInHierarchy: true };

    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    protected internal virtual void OnStart() { }
    protected internal virtual void OnFrame() { }
    protected internal virtual void OnLateFrame() { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnDestroyed() { }
    protected internal virtual void OnParentChanged() { }
    /// <summary>Called when the application is minimised or restored, also on disabled components.</summary>
    protected internal virtual void OnPause(bool paused) { }
    protected internal virtual void OnFocus(bool focused) { }
    protected internal virtual void OnQuit() { }

    public T? Get<T>() where T : class => Owner.Get<T>();

    /// <summary>Runs at once up to its first wait, then once a frame, until it ends or its object is deactivated.</summary>
    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);

    /// <summary>Calls once after scaled seconds, also while the object is inactive; dropped at destruction.</summary>
    public void After(float seconds, Action call) => DelayedCalls.Add(this, seconds, call);

    public override string ToString() => $"{Owner?.Name ?? "?"} ({GetType().Name})";
}

/// <summary>Ids in steps of 1,024: callers build tween ids by adding small numbers to them.</summary>
internal static class Ids
{
    private static readonly PerRun<int> s_last = new(() => 1_000_000);
    public static int Next() => s_last.Value += 1024;
}

/// <summary>Which hooks a component type really has, so that the others are never called.</summary>
internal sealed class HookTable
{
    private static readonly Dictionary<Type, HookTable> s_tables = [];

    public int Order { get; private init; }
    public bool Start { get; private init; }
    public bool Frame { get; private init; }
    public bool LateFrame { get; private init; }
    public bool AppNotices { get; private init; }

    public static HookTable Of(Type type)
    {
        if (s_tables.TryGetValue(type, out var table)) return table;
        return s_tables[type] = new HookTable
        {
            Order = type.GetCustomAttribute<HookOrderAttribute>(true)?.Order ?? 0,
            Start = Has(nameof(Component.OnStart)),
            Frame = Has(nameof(Component.OnFrame)),
            LateFrame = Has(nameof(Component.OnLateFrame)),
            AppNotices = Has(nameof(Component.OnPause)) || Has(nameof(Component.OnFocus)) || Has(nameof(Component.OnQuit)),
        };

        bool Has(string hook) =>
            type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
    }
}

/*
 * Finds by reflection which hooks a component type overrides, and its order among others. The
 * result is cached per type, and since Component's constructor asks for it, only the first
 * instance of a type pays for the search.
 */
using System.Reflection;

namespace Engine;

/// <summary>Which hooks a component type really has, so that the others are never called.</summary>
internal sealed class HookTable
{
    private static readonly Dictionary<Type, HookTable> s_tables = [];

    public int Order { get; private init; }
    public bool Start { get; private init; }
    public bool FixedStep { get; private init; }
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
            FixedStep = Has(nameof(Component.OnFixedStep)),
            Frame = Has(nameof(Component.OnFrame)),
            LateFrame = Has(nameof(Component.OnLateFrame)),
            AppNotices = Has(nameof(Component.OnPause)) || Has(nameof(Component.OnFocus)) || Has(nameof(Component.OnQuit)),
        };

        // GetMethod gives the most derived version, so an override in a class between Component
        // and the type counts too.
        bool Has(string hook) =>
            type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
    }
}

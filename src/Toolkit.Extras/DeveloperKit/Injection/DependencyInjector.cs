/*
 * Wires up a scene by reflection in two passes when the component is created. The first pass calls
 * the marked methods of the providers and stores each result under the method's declared return
 * type. The second looks up the marked fields and method parameters of the components in that
 * registry. HandleInjecting can also be called for a single component, but finds only what has
 * been registered by then.
 */
using System.Reflection;

namespace tovik_sdk.Scripts.SystemDesign.DependencyInjection;

/// <summary>When created, collects what the scene's providers offer and injects it into all its active components.</summary>
[HookOrder(-10000)]
public sealed class DependencyInjector : Component
{
    /// <summary>
    /// Reflection returns private members of the type itself with these flags, but not private ones
    /// inherited from a base class.
    /// </summary>
    private const BindingFlags Flags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private readonly Dictionary<Type, object> registry = [];

    /// <summary>The dependency of exactly this type, or null.</summary>
    public object? Resolve(Type type) => registry.GetValueOrDefault(type);

    /// <summary>Fills the marked fields, then calls the marked methods. Throws when a dependency is missing.</summary>
    public void HandleInjecting(Component target)
    {
        var type = target.GetType();
        foreach (var field in type.GetFields(Flags).Where(Has<InjectAttribute>))
        {
            var dependency = Resolve(field.FieldType) ?? throw new InvalidOperationException(
                $"No registered dependency for type {field.FieldType.Name} found for injection into field {field.Name} of {type.Name}.");
            field.SetValue(target, dependency);
        }
        foreach (var method in type.GetMethods(Flags).Where(Has<InjectAttribute>))
        {
            var arguments = Array.ConvertAll(method.GetParameters(), parameter => Resolve(parameter.ParameterType));
            if (arguments.Contains(null)) throw new InvalidOperationException($"Failed to inject {type.Name}.{method.Name}");
            method.Invoke(target, arguments);
        }
    }

    protected override void OnCreated()
    {
        // Registration must finish first, since HandleInjecting throws for a type not yet in the
        // registry.
        foreach (var provider in Scenes.FindAll<IDependencyProvider>()) Register(provider);
        foreach (var component in Scenes.FindAll<Component>()) HandleInjecting(component);
    }

    private void Register(IDependencyProvider provider)
    {
        var name = provider.GetType().Name;
        foreach (var method in provider.GetType().GetMethods(Flags).Where(Has<ProvideAttribute>))
        {
            // The key is the declared type, not the runtime type: a method declared to return an
            // interface serves only requests for that interface.
            var type = method.ReturnType;
            // The first provider wins, and the duplicate's method is not even called. A null
            // result is not stored, so a later provider can still supply the type.
            if (registry.ContainsKey(type))
                Log.Warning($"Dependency of type {type.Name} is already registered. Skipping duplicate from {name}.{method.Name}.");
            else if (method.Invoke(provider, null) is { } dependency) registry[type] = dependency;
            else Log.Warning($"Provider method {method.Name} in {name} returned null");
        }
    }

    private static bool Has<T>(MemberInfo member) where T : Attribute => member.IsDefined(typeof(T));
}

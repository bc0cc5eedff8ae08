/*
 * CreateInstancesOfAllInheritors asks FindAllInheritorsOf for the matching types and makes a new
 * instance of each on every call, leaving out those that fail. Only the types are cached, per
 * interface, in a static dictionary. An assembly that is loaded after the first search is
 * therefore not seen until ClearCache is called.
 */
using System.Reflection;

namespace Pexa;

/// <summary>Finds the classes that implement an interface in all loaded assemblies, and creates them.</summary>
public static class InterfaceInheritorFinder
{
    private static readonly Dictionary<Type, List<Type>> _typeCache = [];

    public static List<Type> FindAllInheritorsOf<T>()
    {
        if (!_typeCache.TryGetValue(typeof(T), out var inheritors))
        {
            // The list is stored first and then filled in place, so an empty result is remembered
            // as well.
            inheritors = _typeCache[typeof(T)] = [];
            foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
                if (Knows(assembly, typeof(T).Assembly)) ProcessAssembly(assembly, typeof(T), inheritors);
        }
        // A copy, so that a caller who changes the list does not change the cache.
        return [.. inheritors];
    }

    public static void ProcessAssembly(Assembly assembly, Type interfaceType, List<Type> inheritors)
    {
        // GetTypes throws before anything is added, so such an assembly adds no types at all, and
        // the search goes on with the next one.
        try { inheritors.AddRange(assembly.GetTypes().Where(type => IsValidInheritor(type, interfaceType))); }
        catch (ReflectionTypeLoadException error)
        {
            Log.Warning($"Could not load types from assembly {assembly.FullName}: {error.Message}");
        }
    }

    /// <summary>
    /// IsAbstract also rules out other interfaces and static classes.
    /// </summary>
    public static bool IsValidInheritor(Type type, Type interfaceType) =>
        type != interfaceType && !type.IsAbstract && interfaceType.IsAssignableFrom(type);

    /// <summary>
    /// OfType drops the nulls that CreateInstance returns for failures.
    /// </summary>
    public static List<T> CreateInstancesOfAllInheritors<T>() where T : class =>
        [.. FindAllInheritorsOf<T>().Select(CreateInstance<T>).OfType<T>()];

    /// <summary>Null when the type has no public parameterless constructor, or when that throws.</summary>
    public static T? CreateInstance<T>(Type type) where T : class
    {
        try { return type.GetConstructor([])?.Invoke(null) as T; }
        catch (Exception error)
        {
            // Invoke wraps what a constructor throws, and the base exception carries the message
            // of the real cause.
            Log.Warning($"Could not create instance of {type.Name}: {error.GetBaseException().Message}");
            return null;
        }
    }

    public static void ClearCache() => _typeCache.Clear();

    /// <summary>Spares the search through the runtime's and the libraries' many types.</summary>
    private static bool Knows(Assembly assembly, Assembly home) =>
        assembly == home || assembly.GetReferencedAssemblies().Any(reference => reference.FullName == home.FullName);
}

namespace Pexa;

/// <summary>Searches the game's own assemblies for types; the SDK and libraries are left out.</summary>
public static class PredefinedAssemblyUtil
{
    private enum AssemblyType { GameScripts, GameEditorScripts, GameEditorFirstPassScripts, GameFirstPassScripts }

    /// <summary>The types that implement an interface: first those of the game, then those of the toolkit that it is built on.</summary>
    public static List<Type> GetTypes(Type interfaceType)
    {
        var assemblies = AppDomain.CurrentDomain.GetAssemblies().ToLookup(static assembly => GetAssemblyType(assembly.GetName().Name));
        List<Type> results = [];
        foreach (var assembly in assemblies[AssemblyType.GameScripts].Concat(assemblies[AssemblyType.GameFirstPassScripts]))
            AddTypesFromAssembly(assembly.GetTypes(), interfaceType, results);
        return results;
    }

    private static AssemblyType? GetAssemblyType(string? assemblyName) => assemblyName switch
    {
        "Game" => AssemblyType.GameScripts,
        "Workbench" => AssemblyType.GameEditorScripts,
        "Stages" => AssemblyType.GameEditorFirstPassScripts,
        "Toolkit" => AssemblyType.GameFirstPassScripts,
        _ => null,
    };

    private static void AddTypesFromAssembly(Type[] assemblyTypes, Type interfaceType, List<Type> results) =>
        results.AddRange(assemblyTypes.Where(type => type != interfaceType && interfaceType.IsAssignableFrom(type)));
}

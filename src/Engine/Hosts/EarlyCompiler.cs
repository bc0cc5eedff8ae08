using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Compiles the game's code on other threads while the first screen shows. Otherwise each method is compiled at its first
/// call, and a screen that opens for the first time calls hundreds.
/// </summary>
internal static class EarlyCompiler
{
    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>Starts on the engine and every loaded assembly that uses it. No code is run, static constructors included.</summary>
    public static void Start()
    {
        var threads = Environment.ProcessorCount / 2;
        for (var i = 0; i < threads; i++)
        {
            var share = i;
            new Thread(() => TryCompile(share, threads)) { IsBackground = true, Priority = ThreadPriority.BelowNormal }.Start();
        }
    }

    /// <summary>An exception on a thread of its own would end the program, which runs as well without this work.</summary>
    private static void TryCompile(int share, int shares)
    {
        try { Compile(share, shares); }
        catch (Exception error) { MainThread.Post(() => Log.Warning("Some code is compiled at its first call: " + error.Message)); }
    }

    private static void Compile(int share, int shares)
    {
        var engine = typeof(App).Assembly;
        var types = AppDomain.CurrentDomain.GetAssemblies()
            .Where(assembly => assembly == engine || assembly.GetReferencedAssemblies().Any(used => used.FullName == engine.FullName))
            .SelectMany(static assembly => assembly.GetTypes())
            .Where(type => type.MetadataToken % shares == share)
            .Where(static type => !type.ContainsGenericParameters && !type.IsAssignableTo(typeof(Delegate)));
        foreach (var type in types)
            foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
                if (IsWorthCompiling(method)) Compile(method.MethodHandle);
    }

    private static void Compile(RuntimeMethodHandle method)
    {
        method.GetFunctionPointer(); // a virtual method is passed over until it has an entry point
        RuntimeHelpers.PrepareMethod(method);
    }

    /// <summary>Calls into native libraries are left out: preparing one loads its library, which this system may not have.</summary>
    private static bool IsWorthCompiling(MethodBase method) =>
        method is { IsAbstract: false, ContainsGenericParameters: false } && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl);
}

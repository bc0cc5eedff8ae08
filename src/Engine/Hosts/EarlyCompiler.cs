using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Compiles the game's code on other threads while the first screen shows. Otherwise each method is compiled at its first
/// call, and a screen that opens for the first time calls hundreds.
/// </summary>
internal static class EarlyCompiler
{
    private const int MostDepth = 6;
    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    private static readonly Assembly[] s_ours = [.. AppDomain.CurrentDomain.GetAssemblies().Where(UsesTheEngine)];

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

    private static bool UsesTheEngine(Assembly assembly)
    {
        var engine = typeof(App).Assembly;
        return assembly == engine || assembly.GetReferencedAssemblies().Any(used => used.FullName == engine.FullName);
    }

    /// <summary>An exception on a thread of its own would end the program, which runs as well without this work.</summary>
    private static void TryCompile(int share, int shares)
    {
        try { Compile(share, shares); }
        catch (Exception error) { MainThread.Post(() => Log.Warning("Some code is compiled at its first call: " + error.Message)); }
    }

    private static void Compile(int share, int shares)
    {
        var types = s_ours
            .SelectMany(static assembly => assembly.GetTypes())
            .Where(type => type.MetadataToken % shares == share)
            .Where(static type => !type.ContainsGenericParameters && !type.IsAssignableTo(typeof(Delegate)));
        var methods = types.SelectMany(MethodsOf).Where(IsWorthCompiling).ToList();
        foreach (var method in methods) Compile(method);
        var seen = new HashSet<MethodBase>();
        foreach (var method in methods) CompileGenericCalls(method, seen, MostDepth);
        NativeHeap.Trim();
    }

    /// <summary>Generic code is compiled anew for every struct that it is used with. Each async method has such a struct.</summary>
    private static void CompileGenericCalls(MethodBase caller, HashSet<MethodBase> seen, int depth)
    {
        if (depth == 0) return;
        foreach (var callee in MethodCalls.GenericOnesOf(caller).SelectMany(WithHiddenCalls))
        {
            if (!IsWorthCompiling(callee) || !NeedsOwnCode(callee) || !seen.Add(callee)) continue;
            Compile(callee);
            CompileGenericCalls(callee, seen, depth - 1);
        }
    }

    /// <summary>The runtime's libraries come compiled for classes. Ours do not.</summary>
    private static bool NeedsOwnCode(MethodBase method) =>
        TypeArgumentsOf(method).Any(static type => type.IsValueType) || s_ours.Contains(method.Module.Assembly);


    /// <summary>The object that holds a waiting async method is called through its interfaces, which no caller's code shows.</summary>
    private static IEnumerable<MethodBase> WithHiddenCalls(MethodBase method) =>
        method.IsConstructor && method.DeclaringType!.GenericTypeArguments.Any(IsStateMachine)
            ? MethodsOf(method.DeclaringType)
            : [method];

    private static bool IsStateMachine(Type type) => type.IsAssignableTo(typeof(IAsyncStateMachine));

    private static IEnumerable<MethodBase> MethodsOf(Type type) => [.. type.GetMethods(Declared), .. type.GetConstructors(Declared)];

    private static Type[] TypeArgumentsOf(MethodBase method) =>
        [.. method.DeclaringType!.GenericTypeArguments, .. method.IsGenericMethod ? method.GetGenericArguments() : []];

    private static void Compile(MethodBase method)
    {
        method.MethodHandle.GetFunctionPointer(); // a virtual method is passed over until it has an entry point
        RuntimeHelpers.PrepareMethod(method.MethodHandle, Array.ConvertAll(TypeArgumentsOf(method), static type => type.TypeHandle));
    }

    /// <summary>Calls into native libraries are left out: preparing one loads its library, which this system may not have.</summary>
    private static bool IsWorthCompiling(MethodBase method) =>
        method is { IsAbstract: false, ContainsGenericParameters: false } && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl);
}

/// <summary>Reads from a method's intermediate code which generic methods, and methods of generic types, it uses.</summary>
internal static class MethodCalls
{
    private const byte LongCodePrefix = 0xFE;
    private const int PlainDefinitions = 0x06;

    private static readonly Dictionary<short, OperandType> s_operands = typeof(OpCodes).GetFields()
        .Select(static field => (OpCode)field.GetValue(null)!)
        .ToDictionary(static code => code.Value, static code => code.OperandType);

    /// <summary>The methods come with the type arguments that this caller gives them.</summary>
    public static IEnumerable<MethodBase> GenericOnesOf(MethodBase caller)
    {
        var code = caller.GetMethodBody()?.GetILAsByteArray() ?? [];
        var typeArguments = caller.DeclaringType!.GenericTypeArguments;
        var methodArguments = caller.IsGenericMethod ? caller.GetGenericArguments() : null;
        for (var at = 0; at < code.Length;)
        {
            var first = code[at++];
            var operand = s_operands[first == LongCodePrefix ? (short)(first << 8 | code[at++]) : first];
            if (operand == OperandType.InlineMethod && BitConverter.ToInt32(code, at) is var token && token >> 24 != PlainDefinitions)
            {
                var callee = caller.Module.ResolveMethod(token, typeArguments, methodArguments)!;
                if (callee.IsGenericMethod || callee.DeclaringType!.IsGenericType) yield return callee;
            }
            at += SizeOf(operand, code, at);
        }
    }

    private static int SizeOf(OperandType operand, byte[] code, int at) => operand switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
        _ => 4,
    };
}

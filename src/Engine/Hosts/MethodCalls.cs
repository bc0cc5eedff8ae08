/*
 * Walks a method's bytes one instruction at a time, lazily, and resolves the method tokens among
 * them. A table built by reflection tells each instruction's operand type, from which the walk
 * gets the distance to the next one. A callee used twice comes twice.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Engine;

/// <summary>Reads from a method's intermediate code which generic methods, and methods of generic types, it uses.</summary>
internal static class MethodCalls
{
    private const byte LongCodePrefix = 0xFE;
    private const int PlainDefinitions = 0x06;

    /// <summary>
    /// Keys are signed, so two-byte codes are negative: 0xFE, 0x16 becomes (short)0xFE16, which is
    /// -490.
    /// </summary>
    private static readonly Dictionary<short, OperandType> s_operands = typeof(OpCodes).GetFields()
        .Select(static field => (OpCode)field.GetValue(null)!)
        .ToDictionary(static code => code.Value, static code => code.OperandType);

    /// <summary>The methods come with the type arguments that this caller gives them.</summary>
    public static IEnumerable<MethodBase> GenericOnesOf(MethodBase caller)
    {
        // Without a body, as in abstract methods, nothing is returned.
        var code = caller.GetMethodBody()?.GetILAsByteArray() ?? [];
        var typeArguments = caller.DeclaringType!.GenericTypeArguments;
        // Constructors throw when asked for generic arguments.
        var methodArguments = caller.IsGenericMethod ? caller.GetGenericArguments() : null;
        for (var at = 0; at < code.Length;)
        {
            var first = code[at++];
            var operand = s_operands[first == LongCodePrefix ? (short)(first << 8 | code[at++]) : first];
            // The token's top byte names its metadata table; plain definitions carry no type
            // arguments and are skipped unresolved.
            if (operand == OperandType.InlineMethod && BitConverter.ToInt32(code, at) is var token && token >> 24 != PlainDefinitions)
            {
                var callee = caller.Module.ResolveMethod(token, typeArguments, methodArguments)!;
                if (callee.IsGenericMethod || callee.DeclaringType!.IsGenericType) yield return callee;
            }
            at += SizeOf(operand, code, at);
        }
    }

    /// <summary>
    /// A switch holds a count and that many four-byte targets: three take 16 bytes. A wrong size
    /// would make the walk read operands as instructions.
    /// </summary>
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

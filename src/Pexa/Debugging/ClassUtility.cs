/*
 * GetStringDebugData starts a recursive walk with one builder and one set of visited objects,
 * which all steps share. AppendObjectFields decides whether an object is written as text, cut off
 * or opened, and passes each field to AppendField. That method writes simple values on one line
 * and spreads collections and objects over indented lines, calling back into AppendObjectFields
 * for what lies inside. FormatValue is the one-line form, which the walk uses for simple values
 * and dictionary keys.
 */
using System.Reflection;
using System.Text;

namespace Pexa;

/// <summary>Writes any object as an indented text of its fields, for developers to read.</summary>
public static class ClassUtility
{
    /// <summary>
    /// Counted in indentation, not in objects: an object in a field lies one level deeper, an item
    /// of a collection two. Depth 12 is still opened, and 13 gives "&lt;too-deep&gt;".
    /// </summary>
    private const int MaxDepth = 12;
    private const BindingFlags DeclaredFields =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    public static string GetStringDebugData(object? target)
    {
        if (target == null) return "null";
        var builder = new StringBuilder();
        // Compares by identity, since two separate objects that call themselves equal, such as
        // records, must both be written.
        AppendObjectFields(builder, target, 0, new(ReferenceEqualityComparer.Instance));
        return builder.ToString().TrimEnd('\r', '\n');
    }

    /// <summary>
    /// Whether a value is written as its own text and not opened. That holds for the types of the engine and of the runtime,
    /// other than collections: a task or a callback would lead on to most of the program.
    /// </summary>
    public static bool IsSimpleType(Type type)
    {
        // These are simple in whatever namespace they stand, so a game's own enumerations,
        // delegates and iterators are not opened either.
        if (type.IsEnum || type == typeof(string) || type.IsAssignableTo(typeof(Delegate)) || type.IsAssignableTo(typeof(IEnumerator)))
            return true;
        // Only the first part of the namespace counts. An int is simple, but an int[] or a
        // List<int> is not, because it is enumerable. A type without a namespace has a null root
        // and is opened.
        var root = type.Namespace?.Split('.')[0];
        return root == nameof(Engine) ? !type.IsArray : root == nameof(System) && !type.IsAssignableTo(typeof(IEnumerable));
    }

    /// <summary>
    /// The order matters: strings and dictionaries are enumerable too and would otherwise be
    /// written item by item. A SceneObject is kept out of the list case and gives its own text.
    /// </summary>
    public static string FormatValue(object? value) => value switch
    {
        null => "null",
        string text => $"\"{text}\"",
        IDictionary map => "{" + string.Join(", ", FormatEntries(map)) + "}",
        IEnumerable items and not SceneObject => $"[{string.Join(", ", items.Cast<object?>().Select(FormatValue))}]",
        _ => value.ToString() ?? "",
    };

    public static void AppendObjectFields(StringBuilder builder, object? target, int depth, HashSet<object> visited)
    {
        if (target == null) return;
        var type = target.GetType();
        // Simple values are handled before the visited set, so a text that occurs twice is written
        // twice.
        if (IsSimpleType(type)) Line(builder, depth, $"{type.Name}: {FormatValue(target)}");
        else if (depth > MaxDepth) Line(builder, depth, $"{type.Name}: <too-deep>");
        else if (!visited.Add(target)) Line(builder, depth, $"{type.Name}: <circular-reference>");
        else if (target is IEnumerable) AppendField(builder, type.Name, target, depth, visited);
        else
            foreach (var field in FieldsOf(type)) AppendField(builder, NameOf(field), Read(field, target), depth, visited);
    }

    private static IEnumerable<string> FormatEntries(IDictionary map) =>
        map.Keys.Cast<object>().Select(key => $"{FormatValue(key)}: {FormatValue(map[key])}");

    /// <summary>
    /// A field "list" with the items 5 and null gives "list: [", then "[0]: 5" and "[1]: null" one
    /// tab deeper, then "]".
    /// </summary>
    private static void AppendField(StringBuilder builder, string name, object? value, int depth, HashSet<object> visited)
    {
        if (value == null || IsSimpleType(value.GetType())) Line(builder, depth, $"{name}: {FormatValue(value)}");
        else if (value is IDictionary map)
        {
            Line(builder, depth, name + ": {");
            foreach (DictionaryEntry entry in map)
            {
                // Keys are never opened, only their values are.
                Line(builder, depth + 1, "key: " + FormatValue(entry.Key));
                AppendItem(builder, "value: ", entry.Value, depth + 1, visited);
            }
            Line(builder, depth, "}");
        }
        else if (value is IEnumerable items)
        {
            Line(builder, depth, name + ": [");
            foreach (var (index, item) in items.Cast<object?>().Index()) AppendItem(builder, $"[{index}]: ", item, depth + 1, visited);
            Line(builder, depth, "]");
        }
        else
        {
            Line(builder, depth, $"{name}: {value.GetType().Name}");
            AppendObjectFields(builder, value, depth + 1, visited);
        }
    }

    private static void AppendItem(StringBuilder builder, string prefix, object? item, int depth, HashSet<object> visited)
    {
        var isSimple = item == null || IsSimpleType(item.GetType());
        // An item that will be opened leaves its prefix alone on the line, and its content follows
        // one level deeper.
        Line(builder, depth, isSimple ? prefix + FormatValue(item) : prefix);
        if (!isSimple) AppendObjectFields(builder, item, depth + 1, visited);
    }

    /// <summary>Those of the type and of its base classes, short of the engine's and the runtime's.</summary>
    private static IEnumerable<FieldInfo> FieldsOf(Type? type) =>
        type == null || IsSimpleType(type) ? [] : type.GetFields(DeclaredFields).Concat(FieldsOf(type.BaseType));

    /// <summary>The compiler calls the field behind a property "&lt;Name&gt;k__BackingField".</summary>
    private static string NameOf(FieldInfo field) => field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;

    private static object? Read(FieldInfo field, object target)
    {
        // One failing field must not end the whole dump. The marker is a string, so it appears in
        // quotes like any other text. For a static field the target is ignored.
        try { return field.GetValue(target); }
        catch (Exception) { return "<unreadable>"; }
    }

    private static void Line(StringBuilder builder, int depth, string text) => builder.Append('\t', depth).Append(text).Append('\n');
}

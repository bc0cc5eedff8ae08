/*
 * Turns a tree of dictionaries, lists and plain values into indented text. PrettyFormatJson starts
 * at the root, then AppendPrettyJson and AppendBlock call each other, one Step deeper per level,
 * and write into one shared builder.
 */
using System.Text;

namespace Pexa.Adjust;

/// <summary>Writes the attribution service's responses as indented JSON, for people to read.</summary>
public static class JsonUtility
{
    private const int Step = 2;

    public static string PrettyFormatJson(Dictionary<string, object?>? dict)
    {
        // Only an empty root is written on one line; an empty map further down goes through
        // AppendBlock, which puts its brackets on two lines.
        if (dict is not { Count: > 0 }) return "{}";
        var builder = new StringBuilder();
        AppendPrettyJson(builder, dict, 0);
        return builder.ToString();
    }

    public static void AppendPrettyJson(StringBuilder builder, object? value, int indent)
    {
        switch (value)
        {
            // Containers are recognised by these two exact types; another collection falls to the
            // default branch and is written by its ToString.
            case Dictionary<string, object?> map:
                AppendBlock(builder, "{}", [.. map.Select(static entry => (Quote(entry.Key) + ": ", entry.Value))], indent);
                break;
            case List<object?> list:
                AppendBlock(builder, "[]", [.. list.Select(static item => ("", item))], indent);
                break;
            default:
                builder.Append(value switch
                {
                    null => "null",
                    string text => Quote(text),
                    bool flag => flag ? "true" : "false",
                    _ => value.ToString(),
                });
                break;
        }
    }

    /// <summary>
    /// Backslashes must be doubled first, or those that the later steps add would be doubled too.
    /// Null becomes an empty text.
    /// </summary>
    public static string EscapeString(string? input) =>
        (input ?? "").Replace("\\", "\\\\").Replace("\"", "\\\"").Replace("\n", "\\n").Replace("\r", "\\r").Replace("\t", "\\t");

    public static void AppendIndent(StringBuilder builder, int count) => builder.Append(' ', count);

    private static string Quote(string text) => $"\"{EscapeString(text)}\"";

    /// <summary>
    /// The opening bracket gets no indent, because it follows a key or an indent already written.
    /// </summary>
    private static void AppendBlock(StringBuilder builder, string brackets, List<(string Prefix, object? Value)> lines, int indent)
    {
        builder.Append(brackets[0]).Append('\n');
        for (var i = 0; i < lines.Count; i++)
        {
            AppendIndent(builder, indent + Step);
            builder.Append(lines[i].Prefix);
            AppendPrettyJson(builder, lines[i].Value, indent + Step);
            builder.Append(i < lines.Count - 1 ? ",\n" : "\n");
        }
        AppendIndent(builder, indent);
        builder.Append(brackets[1]);
    }
}

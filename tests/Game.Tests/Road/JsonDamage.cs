using System.Text.Json.Nodes;

namespace GameTests;

/// <summary>Puts a wrong value into a JSON text.</summary>
internal static class JsonDamage
{
    private static readonly string[] s_values =
        ["null", "0", "-1", "99", "2147483647", "-2147483648", "1e30", "\"\"", "\"x\"", "true", "[]", "[null]", "[{}]", "{}"];

    /// <summary>Replaces the member at a path such as "onlineRw/countdowns". The empty path is the whole text.</summary>
    public static string Put(string json, string path, string value)
    {
        if (path.Length == 0) return value;
        var root = JsonNode.Parse(json)!;
        var steps = path.Split('/');
        var parent = steps[..^1].Aggregate(root, static (node, step) => node is JsonArray ? node[int.Parse(step)]! : node[step]!);
        if (parent is JsonArray) parent[int.Parse(steps[^1])] = JsonNode.Parse(value);
        else parent[steps[^1]] = JsonNode.Parse(value);
        return root.ToJsonString();
    }

    /// <summary>A random place in the text, and a value for it that the reader is likely to accept.</summary>
    public static (string Path, string Value) Choose(string json, RandomSource chance)
    {
        var steps = new List<string>();
        var node = JsonNode.Parse(json);
        while (chance.Range(0, 16) > 0 && ChildrenOf(node) is { Length: > 0 } children)
        {
            (var step, node) = children[chance.Range(0, children.Length)];
            steps.Add(step);
        }
        string[] fitting = node switch
        {
            JsonArray => ["null", "[]", "[null]"],
            JsonObject => ["null", "{}"],
            _ => s_values[..6],
        };
        var values = chance.Range(0, 12) == 0 ? s_values : fitting;
        return (string.Join('/', steps), values[chance.Range(0, values.Length)]);
    }

    private static (string Step, JsonNode? Node)[] ChildrenOf(JsonNode? node) => node switch
    {
        JsonObject members => [.. members.Select(static member => (member.Key, member.Value))],
        JsonArray rows => [.. rows.Select(static (row, i) => (i.ToString(), row))],
        _ => [],
    };
}

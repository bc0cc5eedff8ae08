using Newtonsoft.Json;

namespace Vantle;

/// <summary>Lists as bare JSON arrays, the form in which they are stored.</summary>
public static class JsonHelper
{
    private sealed class ListWrapper<T>
    {
        public List<T>? list;
    }

    private const string Head = "{\"list\":";

    public static string ToJson<T>(List<T> list) => FieldJson.Write(new ListWrapper<T> { list = list })[Head.Length..^1];
    public static string ToJson<T>(T[] array) => ToJson(array.ToList());

    /// <summary>Null, with a logged error, for a text that is not such a list.</summary>
    public static List<T>? ToList<T>(string? json)
    {
        try { return FieldJson.Read<ListWrapper<T>>(Head + json + "}").list; }
        catch (FormatException)
        {
            Debug.LogError(typeof(T).Name);
            return null;
        }
    }

    public static T[]? ToArray<T>(string? json) => ToList<T>(json)?.ToArray();

    public static void ToList<T>(string? json, out List<T>? pOutPut) => pOutPut = ToList<T>(json);
    public static void ToArray<T>(string? json, out T[]? pOutPut) => pOutPut = ToArray<T>(json);

    /// <summary>General JSON without nulls, defaults and reference loops.</summary>
    public static string ToMinimalJson(object? value) => JsonConvert.SerializeObject(value, new JsonSerializerSettings
    {
        NullValueHandling = NullValueHandling.Ignore,
        DefaultValueHandling = DefaultValueHandling.Ignore,
        ReferenceLoopHandling = ReferenceLoopHandling.Ignore,
    });
}

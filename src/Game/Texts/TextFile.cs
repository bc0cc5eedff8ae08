using Newtonsoft.Json;

namespace LiveOps;

/// <summary>Reads the texts of one language's file.</summary>
internal static class TextFile
{
    /// <summary>
    /// Each text with its name, or without one in a JSON list. A damaged file gives what can be read, and one line in the log: a screen
    /// must open without its texts.
    /// </summary>
    public static List<(string Name, string Text)> Read(string json, string path)
    {
        var texts = new List<(string, string)>();
        using var reader = new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None };
        try
        {
            if (!reader.Read() || reader.TokenType is not (JsonToken.StartArray or JsonToken.StartObject))
                throw new JsonReaderException("It is neither a list nor an object");
            var name = "";
            while (reader.Read() && reader.Depth > 0)
            {
                if (reader.TokenType == JsonToken.Comment) continue;
                if (reader.TokenType == JsonToken.PropertyName)
                {
                    name = (string)reader.Value!;
                    continue;
                }
                texts.Add((name, reader.Value as string ?? ""));
                reader.Skip();
            }
            if (reader.Depth > 0 || reader.TokenType is not (JsonToken.EndArray or JsonToken.EndObject))
                throw new JsonReaderException("It ends too early");
        }
        catch (JsonException error)
        {
            Log.Error($"Only {texts.Count} texts of {path} can be read: {error.Message}");
        }
        return texts;
    }
}

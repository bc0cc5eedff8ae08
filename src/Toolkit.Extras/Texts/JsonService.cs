using Newtonsoft.Json;

namespace Runtime.Tool.JsonConverter;

/// <summary>JSON that leaves out null members, replaces nested objects when reading, and writes integer vectors as pairs.</summary>
public sealed class JsonService
{
    private readonly JsonSerializerSettings _settings = new()
    {
        Converters = { new Vector2IntConverter() },
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        NullValueHandling = NullValueHandling.Ignore,
    };

    public string Serialize(object? value) => JsonConvert.SerializeObject(value, _settings);
    public T? Deserialize<T>(string json) => JsonConvert.DeserializeObject<T>(json, _settings);
}

/// <summary>Writes and reads a <see cref="Vector2Int"/> as the array [x, y].</summary>
public sealed class Vector2IntConverter : JsonConverter<Vector2Int>
{
    public override void WriteJson(JsonWriter writer, Vector2Int value, JsonSerializer serializer) =>
        serializer.Serialize(writer, new[] { value.X, value.Y });

    public override Vector2Int ReadJson(JsonReader reader, Type type, Vector2Int existing, bool hasExisting, JsonSerializer serializer) =>
        serializer.Deserialize<int[]>(reader) is [var x, var y, ..] ? new(x, y) : throw new JsonException("A vector needs two numbers");
}

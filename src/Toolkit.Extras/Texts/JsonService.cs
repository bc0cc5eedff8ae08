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

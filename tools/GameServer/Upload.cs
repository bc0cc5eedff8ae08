using System.Text.Json;

namespace DevServer;

/// <summary>A record that a game has sent, with the members that the server looks at.</summary>
internal sealed record Upload(string DeviceId, int Level, string Country, string Card, string Record)
{
    /// <summary>Null when the body is no record with a device id, a level, a player card and a saved game.</summary>
    public static async Task<Upload?> ReadAsync(HttpRequest request)
    {
        if (await ReadObjectAsync(request) is not { } record) return null;
        if (record["PlayerInfo"] is not JsonObject card || record["GameDatas"] is not JsonObject) return null;
        if (record["Level"] is not JsonValue value || !value.TryGetValue(out int level) || level < 1) return null;
        if (TextOf(record["DeviceId"]) is not { Length: > 0 } deviceId) return null;
        return new(deviceId, level, TextOf(card["Country"]), card.ToJsonString(), record.ToJsonString());
    }

    /// <summary>Null when the body is no JSON object.</summary>
    public static async Task<JsonObject?> ReadObjectAsync(HttpRequest request)
    {
        try { return await JsonNode.ParseAsync(request.Body, documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject; }
        catch (JsonException) { return null; }
    }

    /// <summary>Empty for anything but a text.</summary>
    public static string TextOf(JsonNode? node) => node is JsonValue value && value.TryGetValue(out string? text) ? text : "";
}

using System.Text;
using System.Text.Json;

namespace DevServer;

/// <summary>A record that a game has sent, with the members that the server looks at.</summary>
internal sealed record Upload(string DeviceId, int Level, string Country, string Card, string Record)
{
    private static readonly UTF8Encoding s_strict = new(false, throwOnInvalidBytes: true);

    /// <summary>Cards are sent to everybody who opens a leaderboard, a thousand at once.</summary>
    private const int LongestCard = 8 << 10;

    /// <summary>Null when the body is no record with a device id, a level, a small player card and a saved game.</summary>
    public static async Task<Upload?> ReadAsync(HttpRequest request)
    {
        try { return await ReadObjectAsync(request) is { } record ? Read(record) : null; }
        catch (Exception error) when (error is InvalidOperationException or ArgumentException) { return null; } // half a letter in a text
    }

    private static Upload? Read(JsonObject record)
    {
        if (record["PlayerInfo"] is not JsonObject card || record["GameDatas"] is not JsonObject) return null;
        if (record["Level"] is not JsonValue value || !value.TryGetValue(out int level) || level < 1) return null;
        if (TextOf(record["DeviceId"]) is not { Length: > 0 } deviceId) return null;
        var cardText = card.ToJsonString();
        return cardText.Length > LongestCard ? null : new(deviceId, level, TextOf(card["Country"]), cardText, record.ToJsonString());
    }

    /// <summary>Null when the body is no JSON object.</summary>
    public static async Task<JsonObject?> ReadObjectAsync(HttpRequest request)
    {
        using var reader = new StreamReader(request.Body, s_strict);
        var options = new JsonDocumentOptions { AllowDuplicateProperties = false };
        try { return JsonNode.Parse(await reader.ReadToEndAsync(), documentOptions: options) as JsonObject; }
        catch (Exception error) when (error is JsonException or DecoderFallbackException) { return null; }
    }

    /// <summary>Empty for anything but a text.</summary>
    public static string TextOf(JsonNode? node)
    {
        try { return node is JsonValue value && value.TryGetValue(out string? text) ? text : ""; }
        catch (InvalidOperationException) { return ""; } // half a letter
    }
}

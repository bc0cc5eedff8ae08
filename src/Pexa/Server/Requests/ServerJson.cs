using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pexa.GameServer;

/// <summary>Reads the server's answers, which may be anything.</summary>
internal static class ServerJson
{
    private const string NotModified = "notModified";

    /// <summary>Throws for bad text and for the literal null.</summary>
    public static T Require<T>(string text) where T : class =>
        GeneralJson.Read<T>(text) ?? throw new JsonSerializationException($"The answer holds no {typeof(T).Name}");

    /// <summary>False, with a description of the problem, for bad text and for the literal null.</summary>
    public static bool TryRead<T>(string text, [NotNullWhen(true)] out T? record, out string problem) where T : class
    {
        problem = "";
        record = null;
        try { record = Require<T>(text); }
        catch (Exception error) { problem = error.Message; } // a huge number or a bad date is no JsonException
        return record != null;
    }

    /// <summary>True for the bare word, and for an object that says it at its top level. A name further in does not count.</summary>
    public static bool IsNotModified(string text)
    {
        if (!text.Contains(NotModified)) return false;
        if (text.Trim().Trim('"') == NotModified) return true;
        if (!TryRead<JObject>(text, out var answer, out _)) return false;
        if (answer[NotModified] is { } flag) return flag is not JValue { Value: false or null };
        return answer["status"] is JValue { Value: NotModified } || answer["message"] is JValue { Value: NotModified };
    }
}

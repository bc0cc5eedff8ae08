namespace DevServer;

/// <summary>One player as stored, and the forms in which the server shows them. Card and record are JSON.</summary>
internal sealed record Profile(string Id, string Alias, int Level, string Card, string Record)
{
    public JsonObject Identity() => WithIdentity([]);

    /// <summary>For the owner: everything that was uploaded.</summary>
    public JsonObject Whole() => WithIdentity(JsonNode.Parse(Record)!.AsObject());

    /// <summary>For everybody else: no saved game, and no device id, which would open the profile.</summary>
    public JsonObject Public() => WithIdentity(new() { ["Level"] = Level, ["PlayerInfo"] = JsonNode.Parse(Card) });

    public JsonObject LeaderboardRow(int rank) => new()
    {
        ["userId"] = Id,
        ["alias"] = Alias,
        ["level"] = Level,
        ["score"] = Level,
        ["rank"] = rank,
        ["playerInfo"] = JsonNode.Parse(Card),
    };

    private JsonObject WithIdentity(JsonObject answer)
    {
        answer["_id"] = new JsonObject { ["$oid"] = Id };
        answer["Alias"] = Alias;
        return answer;
    }
}

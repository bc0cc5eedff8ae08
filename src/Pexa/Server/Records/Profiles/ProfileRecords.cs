using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>One live event's values on a player card.</summary>
public sealed class EventSocalData
{
    public int EventID { get; set; } = -1;
    public int[]? IntValues { get; set; }
    public float[]? FloatValues { get; set; }
    public string[]? StringValues { get; set; }
    public DateTime EventTime { get; set; } = new(1970, 1, 1);
    /// <summary>Unix seconds. When set, it holds over <see cref="EventTime"/>.</summary>
    public long EventTimestamp { get; set; }

    public DateTime GetEventTime() => EventTimestamp >= 1 ? DateTime.UnixEpoch.AddSeconds(EventTimestamp) : EventTime;
}

/// <summary>The public player card: what other players may see of somebody.</summary>
public sealed class PlayerInfo
{
    public string? Name = "";
    public string? Country = "";
    [JsonProperty("crown")] public int Crown;
    public int Avatar;
    public int Frame;
    public int Badge;
    /// <summary>Any JSON value that the game likes.</summary>
    public object? SocialData;
    public string FacebookName = "";
    public string FacebookEmail = "";
    public string FacebookAvatarUrl = "";
    public string FacebookId = "";
    public EventSocalData[]? SocialEvents;
}

/// <summary>Asks to link an Apple id with a user.</summary>
public sealed class SharedLinkAppleData
{
    public string UserId { get; set; } = "";
    public string AppleId { get; set; } = "";
}

/// <summary>Asks to link a Facebook id with a user.</summary>
public sealed class SharedLinkFacebookData
{
    public string UserId { get; set; } = "";
    public string FbId { get; set; } = "";
}

/// <summary>The cloud record of a game that adds no members.</summary>
public sealed class SimpleUserData : UserDataBase;

/// <summary>The identity that the server adds to every profile it sends.</summary>
public sealed class UserIdentityData
{
    [JsonProperty("_id")] public IdData Id { get; set; } = new();
    /// <summary>The short id that players see.</summary>
    public string Alias { get; set; } = "";
    public string FbId { get; set; } = "";
    public string AppleId { get; set; } = "";
    [JsonProperty("Teams")] public IdData TeamData { get; set; } = new();
}

/// <summary>An id in the form in which the server writes it.</summary>
public sealed class IdData
{
    [JsonProperty("$oid")] public string Oid { get; set; } = "";
}

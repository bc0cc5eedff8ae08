namespace Pexa.GameServer;

/// <summary>Accepts an invitation.</summary>
public sealed class DragonNestAcceptCoopRequest
{
    public string? UserId { get; set; }
    public DragonNestRequestCoopData Request { get; set; }
}

/// <summary>Invites a player to raise a dragon together.</summary>
public sealed class DragonNestCoopRequest
{
    public string? UserId { get; set; }
    public string? CoopUserId { get; set; }
    public int DragonId { get; set; }
    public long ExpiredTimestamp { get; set; }
}

/// <summary>Declines an invitation.</summary>
public sealed class DragonNestRejectCoopRequest
{
    public string? UserId { get; set; }
    public DragonNestRequestCoopData Request { get; set; }
}

/// <summary>An invitation that this player received.</summary>
public record struct DragonNestRequestCoopData
{
    public string? RequestId { get; set; }
    public string? CoopUserId { get; set; }
    public int DragonId { get; set; }
}

/// <summary>The invitations that this player received.</summary>
public sealed class DragonNestRequestCoopResponse
{
    public int TotalRequest { get; set; }
    public DragonNestRequestCoopData[]? CoopUsers { get; set; }
}

/// <summary>Asks for partners who played in the last days.</summary>
public sealed class DragonNestSuggestRequest
{
    public string? UserId { get; set; }
    public int Amount { get; set; }
    public int LastUpdateDays { get; set; } = 7;
}

/// <summary>The partners that the server suggests.</summary>
public sealed class DragonNestSuggestResponse
{
    public int TotalSuggest { get; set; }
    public string[]? SuggestedUserIds { get; set; }
}

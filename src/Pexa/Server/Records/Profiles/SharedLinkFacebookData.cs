namespace Pexa.GameServer;

/// <summary>Asks to link a Facebook id with a user.</summary>
public sealed class SharedLinkFacebookData
{
    public string UserId { get; set; } = "";
    public string FbId { get; set; } = "";
}

namespace Pexa.GameServer;

/// <summary>Asks to link an Apple id with a user.</summary>
public sealed class SharedLinkAppleData
{
    public string UserId { get; set; } = "";
    public string AppleId { get; set; } = "";
}

namespace Pexa.GameServer;

/// <summary>Tells the server a player's Facebook friends.</summary>
public sealed class SharedFacebookFriendsUpdateData
{
    public string fbId { get; set; } = "";
    public List<string> friendsList { get; set; } = [];
}

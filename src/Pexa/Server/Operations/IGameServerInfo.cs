namespace Pexa.GameServer;

/// <summary>Who the player is on the game server. Each text is empty until it is known.</summary>
public interface IGameServerInfo
{
    string UserId { get; }
    string FbId { get; }
    string Alias { get; }
}

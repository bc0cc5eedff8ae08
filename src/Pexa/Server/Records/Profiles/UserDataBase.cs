namespace Pexa.GameServer;

/// <summary>The record that a game keeps on the server for one player. A game derives from it to add members.</summary>
public class UserDataBase
{
    public string DeviceId { get; set; } = "";
    /// <summary>The id under which the attribution service knows this installation.</summary>
    public string AdjustId { get; set; } = "";
    public int Level { get; set; } = 1;
    public PlayerInfo PlayerInfo { get; set; } = new();
    /// <summary>The saved game by key. The SDK never looks inside.</summary>
    public Dictionary<string, object> GameDatas { get; set; } = [];
}

namespace Vantle;

/// <summary>What the look-up of the player's address tells; empty until it has answered.</summary>
public sealed record IPInfo
{
    public string ip = "", city = "", region = "", country = "", timezone = "";
}

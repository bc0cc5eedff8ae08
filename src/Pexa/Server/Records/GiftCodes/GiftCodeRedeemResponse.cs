namespace Pexa.GameServer;

/// <summary>What a gift code brought.</summary>
public sealed class GiftCodeRedeemResponse
{
    public bool Success { get; set; }
    public string Message { get; set; } = "";
    /// <summary>
    /// Values are typed as object, so check a value's runtime type before casting it.
    /// </summary>
    public Dictionary<string, object> RewardDetails { get; set; } = [];
}

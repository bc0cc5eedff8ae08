namespace Pexa.GameServer;

/// <summary>Redeems a gift code.</summary>
public sealed class GiftCodeRedeemRequest
{
    public string PackageName { get; set; } = "";
    public string Code { get; set; } = "";
    public string UserId { get; set; } = "";
}

/// <summary>What a gift code brought.</summary>
public sealed class GiftCodeRedeemResponse
{
    public bool Success { get; set; }
    public string Message { get; set; } = "";
    public Dictionary<string, object> RewardDetails { get; set; } = [];
}

/// <summary>Whether a gift code can be redeemed.</summary>
public sealed class GiftCodeValidateResponse
{
    public bool IsValid { get; set; }
    public string Message { get; set; } = "";
}

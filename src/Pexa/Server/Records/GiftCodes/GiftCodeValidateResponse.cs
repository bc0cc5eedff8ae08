namespace Pexa.GameServer;

/// <summary>Whether a gift code can be redeemed.</summary>
public sealed class GiftCodeValidateResponse
{
    public bool IsValid { get; set; }
    public string Message { get; set; } = "";
}

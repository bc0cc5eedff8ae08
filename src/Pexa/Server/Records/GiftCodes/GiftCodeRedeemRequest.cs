/*
 * Carries the code together with a package name and the user id, all empty until set.
 */
namespace Pexa.GameServer;

/// <summary>Redeems a gift code.</summary>
public sealed class GiftCodeRedeemRequest
{
    public string PackageName { get; set; } = "";
    public string Code { get; set; } = "";
    public string UserId { get; set; } = "";
}

namespace Vantle.Service;

/// <summary>Who a player is, in the cloud document store.</summary>
public sealed class PlayerIdentityDoc
{
    public string? Email { get; set; }
    public string? FbId { get; set; }
    public string? GPGId { get; set; }
    public int Level { get; set; }
    public int Country { get; set; }
    public int LastActive { get; set; }
    public string? Identity { get; set; }
}

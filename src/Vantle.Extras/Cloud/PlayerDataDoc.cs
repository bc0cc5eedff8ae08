namespace Vantle.Service;

/// <summary>A player's saved data, in the cloud document store.</summary>
public sealed class PlayerDataDoc
{
    public string? Data { get; set; }
}

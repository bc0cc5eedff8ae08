namespace Engine;

/// <summary>A request for <see cref="Http.SendAsync"/>. The time-out is in whole seconds; 0 takes the usual one.</summary>
public sealed record HttpCall(string Method, string Url)
{
    /// <summary>Sent in this order, empty values too. The content type is the client's business.</summary>
    public IReadOnlyList<(string Name, string Value)> Headers { get; init; } = [];
    /// <summary>JSON text; never sent with GET.</summary>
    public string? Body { get; init; }
    public int Timeout { get; init; }
    public bool FollowRedirects { get; init; } = true;
}

namespace Pexa.GameServer;

/// <summary>The partners that the server suggests.</summary>
public sealed class DragonNestSuggestResponse
{
    public int TotalSuggest { get; set; }
    public string[]? SuggestedUserIds { get; set; }
}

using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>Suggested teams. The front reads search results as this too.</summary>
public sealed class TeamSuggestionResponse
{
    [JsonProperty("success")] public bool Success { get; set; } = true;
    [JsonProperty("teams")] public List<SuggestedTeamData> Teams { get; set; } = [];
    [JsonProperty("totalCount")] public int TotalCount { get; set; }
}

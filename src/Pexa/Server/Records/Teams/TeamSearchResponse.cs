/*
 * Receives one page of search results; SearchTeams in GameClientApi picks the page by limit and
 * offset.
 */
using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>One page of the teams that a search found.</summary>
public sealed class TeamSearchResponse
{
    [JsonProperty("success")] public bool Success { get; set; } = true;
    [JsonProperty("teams")] public List<SuggestedTeamData> Teams { get; set; } = [];
    [JsonProperty("totalCount")] public int TotalCount { get; set; }
    /// <summary>
    /// When true, a higher offset reaches further teams.
    /// </summary>
    [JsonProperty("hasMore")] public bool HasMore { get; set; }
    [JsonProperty("query")] public string Query { get; set; } = "";
}

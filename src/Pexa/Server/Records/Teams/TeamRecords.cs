/*
 * Defines the records that team calls exchange with the server. Request types become the JSON
 * bodies that methods of GameClientApi send; response types and the rows inside them receive what
 * comes back. SuggestedTeamData and TeamInfoResponse describe a team in two shapes, one with text
 * and the other with enums where a choice is meant, and TeamDataServer turns either into one form.
 * The initial values matter: they are what a reader sees when the server leaves a key out.
 */
using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>How much a team plays.</summary>
public enum ActivityLevel { Low, Medium, High }

/// <summary>The short answer to joining a team: 200 is joined, 202 is waiting for approval.</summary>
public sealed class JoinTeamResponseInternal
{
    public string? Message { get; set; }
    /// <summary>
    /// The status inside the body, apart from the HTTP status; it stays 0 when the key is missing.
    /// </summary>
    [JsonProperty("statusCode")] public int StatusCode { get; set; }
}

/// <summary>One team among suggestions or search results.</summary>
public sealed class SuggestedTeamData
{
    [JsonProperty("teamId")] public string TeamId { get; set; } = "";
    [JsonProperty("teamName")] public string TeamName { get; set; } = "";
    [JsonProperty("teamTag")] public string TeamTag { get; set; } = "";
    [JsonProperty("logo")] public int Logo { get; set; }
    [JsonProperty("motto")] public string Motto { get; set; } = "";
    [JsonProperty("memberCount")] public int MemberCount { get; set; }
    [JsonProperty("maxMembers")] public int MaxMembers { get; set; } = 15;
    /// <summary>
    /// Text here but an enum in TeamInfoResponse; TeamDataServer compares it with "Closed" exactly,
    /// so another spelling or case reads as open.
    /// </summary>
    [JsonProperty("teamType")] public string TeamType { get; set; } = "Open";
    /// <summary>
    /// Compared exactly with "High"; both "Low" and "Medium" become Medium for the game, which
    /// knows two classes.
    /// </summary>
    [JsonProperty("activityLevel")] public string ActivityLevel { get; set; } = "Low";
    [JsonProperty("requiredLevel")] public int RequiredLevel { get; set; }
    [JsonProperty("requiredCrown")] public int RequiredCrown { get; set; }
    [JsonProperty("teamScore")] public long TeamScore { get; set; }
    [JsonProperty("country")] public string Country { get; set; } = "";
    [JsonProperty("matchScore")] public double MatchScore { get; set; }
    [JsonProperty("leaderId")] public string LeaderId { get; set; } = "";
    /// <summary>
    /// Null is allowed, because JSON may hold an explicit null that replaces the empty list;
    /// TeamDataServer.WithPeople puts an empty list back.
    /// </summary>
    [JsonProperty("members")] public List<TeamMemberData>? Members { get; set; } = [];
    [JsonProperty("joinRequests")] public List<TeamJoinRequestData>? JoinRequests { get; set; } = [];
}

/// <summary>Lets a waiting player into a team.</summary>
public sealed class TeamApproveJoinRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
    [JsonProperty("requestUserId")] public string RequestUserId { get; set; } = "";
}

/// <summary>Gives a team member another role.</summary>
public sealed class TeamChangeRoleRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
    /// <summary>
    /// The member whose role changes, not the user in UserId.
    /// </summary>
    [JsonProperty("targetUserId")] public string TargetUserId { get; set; } = "";
    /// <summary>
    /// TeamDataServer knows the roles "Co-Leader", "CoLeader" and "Member"; other text falls into
    /// neither of its groups.
    /// </summary>
    [JsonProperty("newRole")] public string NewRole { get; set; } = "";
}

/// <summary>Founds a team.</summary>
public sealed class TeamCreateRequest
{
    [JsonProperty("teamName")] public string TeamName { get; set; } = "";
    [JsonProperty("userId")] public string UserId { get; set; } = "";
    [JsonProperty("motto")] public string Motto { get; set; } = "";
    [JsonProperty("logo")] public int Logo { get; set; }
    /// <summary>
    /// Sent as 15 unless the caller sets it, because the initial value is serialised like any
    /// other.
    /// </summary>
    [JsonProperty("maxMembers")] public int MaxMembers { get; set; } = 15;
    [JsonProperty("teamType")] public string TeamType { get; set; } = "Open";
    [JsonProperty("activityLevel")] public string ActivityLevel { get; set; } = "Low";
    [JsonProperty("requiredLevel")] public int RequiredLevel { get; set; }
    [JsonProperty("requiredCrown")] public int RequiredCrown { get; set; }
}

/// <summary>Changes a team. What is null stays as it is.</summary>
public sealed class TeamEditRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
    /// <summary>
    /// Null means unchanged while an empty string is a value of its own, so the two must not be
    /// swapped.
    /// </summary>
    [JsonProperty("teamName")] public string? TeamName { get; set; }
    [JsonProperty("motto")] public string? Motto { get; set; }
    /// <summary>
    /// A nullable number, since 0 has to stay distinct from a logo that is not given.
    /// </summary>
    [JsonProperty("logo")] public int? Logo { get; set; }
    [JsonProperty("maxMembers")] public int? MaxMembers { get; set; }
    [JsonProperty("teamType")] public string? TeamType { get; set; }
    [JsonProperty("activityLevel")] public string? ActivityLevel { get; set; }
    [JsonProperty("requiredLevel")] public int? RequiredLevel { get; set; }
    [JsonProperty("requiredCrown")] public int? RequiredCrown { get; set; }
    [JsonProperty("country")] public string? Country { get; set; }
    [JsonProperty("teamTag")] public string? TeamTag { get; set; }
}

/// <summary>Everything that the server tells about one team.</summary>
public sealed class TeamInfoResponse
{
    public string TeamId { get; set; } = "";
    public string Name { get; set; } = "";
    public string LeaderId { get; set; } = "";
    public DateTime CreatedAt { get; set; }
    public DateTime UpdatedAt { get; set; }
    public long lastUpdate { get; set; }
    public int MaxMembers { get; set; } = 15;
    public string Motto { get; set; } = "";
    public int Logo { get; set; } = -1;
    public long TeamScore { get; set; }
    /// <summary>
    /// Starts at Low, the enum's zero member, so reordering ActivityLevel would change the start
    /// value.
    /// </summary>
    public ActivityLevel ActivityLevel { get; set; }
    public int RequiredLevel { get; set; }
    public int RequiredCrown { get; set; }
    /// <summary>
    /// Starts at Open, the zero member of TeamType, so a missing key reads as an open team.
    /// </summary>
    public TeamType TeamType { get; set; }
    public bool IsPending { get; set; }
    public List<TeamJoinRequestData>? JoinRequests { get; set; } = [];
    /// <summary>
    /// Not used by TeamDataServer, which counts the leader, co-leaders and plain members from
    /// LeaderId and Members.
    /// </summary>
    public int MemberCount { get; set; }
    public int ActiveMemberCount { get; set; }
    public List<TeamMemberData>? Members { get; set; } = [];
}

/// <summary>Asks to join a team.</summary>
public sealed class TeamJoinRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
}

/// <summary>A player who waits to be let into a team.</summary>
public sealed class TeamJoinRequestData
{
    public string UserId { get; set; } = "";
    public string UserName { get; set; } = "";
    public int Level { get; set; }
    public int Crown { get; set; }
    public DateTime RequestedAt { get; set; }
    public int Avatar { get; set; }
}

/// <summary>Removes a member from a team.</summary>
public sealed class TeamKickMemberRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
    [JsonProperty("targetUserId")] public string TargetUserId { get; set; } = "";
}

/// <summary>Leaves a team.</summary>
public sealed class TeamLeaveRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
}

/// <summary>What came of leaving a team.</summary>
public sealed class TeamLeaveResponse
{
    public bool Success { get; set; }
    public string? Message { get; set; }
    public bool IsTeamDeleted { get; set; }
}

/// <summary>A team member with their achievements.</summary>
public sealed class TeamMember
{
    public string MemberId { get; set; } = "";
    public string Name { get; set; } = "";
    /// <summary>
    /// Starts as the same text as TeamDataServer.MemberRole; keep the two equal.
    /// </summary>
    public string Role { get; set; } = "Member";
    public int Level { get; set; } = 1;
    public int Crowns { get; set; }
    public int Helps { get; set; }
    public DateTime JoinDate { get; set; }
}

/// <summary>One member in an answer about a team.</summary>
public sealed class TeamMemberData
{
    [JsonProperty("memberId")] public string MemberId { get; set; } = "";
    /// <summary>
    /// TeamDataServer sorts by this text. A missing role stays empty, so the row reaches
    /// DetailedMembers but neither of the id arrays.
    /// </summary>
    [JsonProperty("role")] public string Role { get; set; } = "";
    [JsonProperty("helpScore")] public int HelpScore { get; set; }
    [JsonProperty("rank")] public int Rank { get; set; }
    [JsonProperty("lastActiveTime")] public string LastActiveTime { get; set; } = "";
    /// <summary>
    /// Starts as an empty card, so a missing key leaves something to read.
    /// </summary>
    [JsonProperty("playerInfo")] public PlayerInfo PlayerInfo { get; set; } = new();
}

/// <summary>The members of a team.</summary>
public sealed class TeamMemberListResponse
{
    /// <summary>
    /// Starts false, unlike in the search and suggestion answers: a missing key reads as a failure
    /// here.
    /// </summary>
    [JsonProperty("success")] public bool Success { get; set; }
    [JsonProperty("memberCount")] public int MemberCount { get; set; }
    [JsonProperty("activeMemberCount")] public int ActiveMemberCount { get; set; }
    [JsonProperty("members")] public List<TeamMemberData> Members { get; set; } = [];
}

/// <summary>The result of a change to a team, and the body of every team error.</summary>
public sealed class TeamOperationResponse
{
    [JsonProperty("message")] public string Message { get; set; } = "";
    [JsonProperty("teamId")] public string TeamId { get; set; } = "";
    [JsonProperty("statusCode")] public int StatusCode { get; set; }
    [JsonProperty("isDeleted")] public bool IsDeleted { get; set; }
}

/// <summary>Turns a waiting player away from a team.</summary>
public sealed class TeamRejectJoinRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
    [JsonProperty("requestUserId")] public string RequestUserId { get; set; } = "";
}

/// <summary>One page of the teams that a search found.</summary>
public sealed class TeamSearchResponse
{
    /// <summary>
    /// Starts true, so only an explicit false marks a failure.
    /// </summary>
    [JsonProperty("success")] public bool Success { get; set; } = true;
    [JsonProperty("teams")] public List<SuggestedTeamData> Teams { get; set; } = [];
    [JsonProperty("totalCount")] public int TotalCount { get; set; }
    /// <summary>
    /// While true, another SearchTeams call with a higher offset fetches the next teams.
    /// </summary>
    [JsonProperty("hasMore")] public bool HasMore { get; set; }
    [JsonProperty("query")] public string Query { get; set; } = "";
}

/// <summary>Suggested teams. The front reads search results as this too.</summary>
public sealed class TeamSuggestionResponse
{
    /// <summary>
    /// As in TeamSearchResponse, a body without the key counts as a success.
    /// </summary>
    [JsonProperty("success")] public bool Success { get; set; } = true;
    /// <summary>
    /// Search bodies fit too: Json.NET by default skips keys without a member, here hasMore and
    /// query.
    /// </summary>
    [JsonProperty("teams")] public List<SuggestedTeamData> Teams { get; set; } = [];
    [JsonProperty("totalCount")] public int TotalCount { get; set; }
}

/// <summary>Whether anybody may join a team, or must ask first.</summary>
public enum TeamType { Open, Closed }

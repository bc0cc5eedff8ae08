/*
 * Sends team requests for the stored player and hands the server's text to onSuccess as it came;
 * GetTeamInfo alone reads it into a record. The operations that act for the player first call
 * RequireUser, which logs and runs onError when there is no user id, so no request leaves. A
 * failed request ends in Failure, which logs the text and status and then runs onError without
 * either.
 */
namespace Pexa.GameServer;

// The team operations that hand on the server's own answer, and whose failures carry no message.
public abstract partial class GameServerBase<TUserData>
{
    public void CreateTeam(string teamName, string motto, int logo, TeamType teamType, ActivityLevel activityLevel,
        int requiredLevel, int requiredCrown, Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUser("create team", onError)) return;
        var request = new TeamCreateRequest
        {
            TeamName = teamName,
            UserId = UserId,
            Motto = motto,
            Logo = logo,
            TeamType = teamType.ToString(),
            ActivityLevel = activityLevel.ToString(),
            RequiredLevel = requiredLevel,
            RequiredCrown = requiredCrown,
        };
        // The answer text is not inspected, so a status inside the body is left for the caller to
        // read.
        GameClientApi.CreateTeam(request, onSuccess, Failure("create team", onError));
    }

    public void DeleteTeam(string teamId, Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUser("delete team", onError)) return;
        GameClientApi.DeleteTeam(teamId, UserId, onSuccess, Failure("delete team", onError));
    }

    /// <summary>When the server says that the team has not changed, neither callback runs.</summary>
    public void GetTeamInfo(string teamId, Action<TeamInfoResponse?>? onSuccess, Action? onError)
    {
        // No user id is needed here, as the request names just the team.
        var read = ReadAs<TeamInfoResponse>(onSuccess, onError, static problem => "Failed to deserialize team info: " + problem);
        GameClientApi.GetTeamInfo(teamId, text =>
        {
            // The literal null, with or without white space around it, is a valid answer and is
            // caught before the read.
            if (ServerJson.IsNotModified(text)) Log.Info("[GameServerBase] Team info not modified.");
            else if (text.Trim() == "null") onSuccess?.Invoke(null);
            else read(text);
        }, Failure("get team info", onError));
    }

    public void JoinTeam(string teamId, Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUser("join team", onError)) return;
        GameClientApi.JoinTeam(teamId, UserId, onSuccess, Failure("join team", onError));
    }

    public void LeaveTeam(string teamId, Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUser("leave team", onError)) return;
        GameClientApi.LeaveTeam(teamId, UserId, onSuccess, Failure("leave team", onError));
    }
}

namespace Pexa.GameServer;

// The player's identity belongs to the server: every profile answer replaces it, and the preferences keep it between runs.
public abstract partial class GameServerBase<TUserData>
{
    public const string PREFS_USER_ID = "Pexa_GameServer_UserId";
    public const string PREFS_FB_ID = "Pexa_GameServer_FbId";
    public const string PREFS_ALIAS = "Pexa_GameServer_Alias";
    public const string PREFS_APPLE_ID = "Pexa_GameServer_AppleId";
    public const string PREFS_TEAM_ID = "Pexa_GameServer_TeamId";

    private string serverUserId = "", fbId = "", appleId = "", alias = "", teamId = "";

    /// <summary>Raised after an answer brought a user id, or changed the alias or a linked id.</summary>
    public event Action? OnIdChange;
    public event Action? OnTeamIDChange;

    public string UserId => serverUserId;
    public string FbId => fbId;
    public string Alias => alias;
    public string AppleId => appleId;
    public string TeamId => teamId;

    /// <summary>Forgets the identity, here and in the preferences. The server keeps the profile.</summary>
    protected void ResetLocalData()
    {
        serverUserId = fbId = alias = teamId = appleId = "";
        CurrentServerData = null;
        foreach (var key in new[] { PREFS_USER_ID, PREFS_FB_ID, PREFS_ALIAS, PREFS_APPLE_ID, PREFS_TEAM_ID }) Preferences.Delete(key);
    }

    /// <summary>Takes over the profile that is linked with the known Facebook id, if there is such an id.</summary>
    protected void CheckFacebookExist()
    {
        if (FbId.Length == 0) return;
        GameClientApi.GetUserProfileByFacebookId(FbId, text => ParseUserData(text, null), Failure("get user profile by Facebook ID", null));
    }

    /// <summary>Takes over the profile that is linked with the known Apple id, if there is such an id.</summary>
    protected void CheckAppleExist()
    {
        if (AppleId.Length == 0) return;
        GameClientApi.GetUserProfileByAppleId(AppleId, text => ParseUserData(text, null), Failure("get user profile by Apple ID", null));
    }

    private void Init()
    {
        serverUserId = Preferences.GetText(PREFS_USER_ID);
        fbId = Preferences.GetText(PREFS_FB_ID);
        alias = Preferences.GetText(PREFS_ALIAS);
        appleId = Preferences.GetText(PREFS_APPLE_ID);
        teamId = Preferences.GetText(PREFS_TEAM_ID);
    }

    private void UpdateStoredIdentity()
    {
        Preferences.Set(PREFS_USER_ID, UserId);
        Preferences.Set(PREFS_FB_ID, FbId);
        Preferences.Set(PREFS_ALIAS, Alias);
        Preferences.Set(PREFS_APPLE_ID, AppleId);
        Preferences.Set(PREFS_TEAM_ID, TeamId);
    }

    private void ParseUserId(string response)
    {
        if (!Require(response, "Failed to parse user ID: Empty result", null)) return;
        try
        {
            if (GeneralJson.Read<UserIdentityData>(response) is { } identity) TakeOver(identity);
        }
        catch (Exception error) { Log.Error("Failed to parse user ID: " + error.Message); }
    }

    private void TakeOver(UserIdentityData identity)
    {
        var changed = TakeUserId(identity.Id.Oid);
        changed |= Replace(ref fbId, identity.FbId);
        changed |= Replace(ref appleId, identity.AppleId);
        changed |= Replace(ref alias, identity.Alias);
        var teamChanged = Replace(ref teamId, identity.TeamData.Oid);
        if (teamChanged) OnTeamIDChange?.Invoke();
        if (changed || teamChanged) UpdateStoredIdentity();
        if (changed) OnIdChange?.Invoke();
    }

    private bool TakeUserId(string userId)
    {
        if (userId.Length == 0) return false;
        if (serverUserId.Length > 0 && serverUserId != userId) Log.Error("Error 2 UserId !");
        serverUserId = userId;
        return true;
    }

    private static bool Replace(ref string field, string value)
    {
        var differs = field != value;
        field = value;
        return differs;
    }
}

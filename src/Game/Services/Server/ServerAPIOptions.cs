/*
 * Exposes game server calls as debug entries: methods act as buttons, and settable properties act
 * as fields whose setters start the work. Requests report from their callbacks, so the line logged
 * when one starts says nothing about its outcome. Profiles that come back go through Print, which
 * writes them to the log as indented JSON. Deleting the profile is the one entry that also wipes
 * local data and quits.
 */
using System.ComponentModel;
using Pexa.GameServer;

namespace LiveOps;

/// <summary>The developers' buttons for the game server. Their results go to the log.</summary>
public sealed class ServerAPIOptions
{
    private const string Group = DebugOptions.SERVER_API_CATEGORY;

    private string lookupUserId = "";
    private string lookupAlias = "";

    /// <summary>
    /// Looked up at each use instead of being stored, so this object can be created before the
    /// server's instance exists.
    /// </summary>
    private static GameServer Server => GameServer.Instance;

    [Category(Group), DisplayName("Print Server Info"), Sort(0)]
    public void PrintServerInfo() => Log.Info(
        $"[ServerAPI] === Server Info ===\n  UserId:   {Server.UserId}\n  Alias:    {Server.Alias}\n  FbId:     {Server.FbId}\n"
        + $"  AppleId:  {Server.AppleId}\n  TeamId:   {Server.TeamId}\n  TestEnv:  {IsTestingEnvironment}");

    [Category(Group), DisplayName("Get Server Time"), Sort(1)]
    public void GetServerTime()
    {
        Log.Info("[ServerAPI] Requesting server time...");
        GameClientApi.GetServerTime(static time =>
        {
            // Subtracting DateTime values ignores their Kind, so both must be in the same zone for
            // the difference to mean clock drift. Server 12:00:05 against local 12:00:00 prints
            // 5.0s; a negative number means this device is ahead.
            var now = TimeHelper.GetNow(utcTime: false);
            Log.Info($"[ServerAPI] Server Time: {time:yyyy-MM-dd HH:mm:ss}\n  Local Time:  {now:yyyy-MM-dd HH:mm:ss}\n"
                + $"  Difference:  {(time - now).TotalSeconds:F1}s");
        }, static (status, message) => Log.Error($"[ServerAPI] GetServerTime failed: {status} {message}"));
    }

    [Category(Group), DisplayName("Toggle Testing Env"), Sort(2)]
    public bool IsTestingEnvironment
    {
        // Reads the flag back from GameClientApi although the setter writes to the server object,
        // so the field shows what the client reports, not what was last typed.
        get => GameClientApi.IsTestingEnvironment;
        set
        {
            Server.IsTestingEnvironment = value;
            Log.Info("[ServerAPI] Environment → " + (value ? "TESTING" : "PRODUCTION"));
        }
    }

    [Category(Group), DisplayName("Fetch My Profile"), Sort(10)]
    public void FetchMyProfile()
    {
        Log.Info("[ServerAPI] Fetching profile...");
        Server.FetchUserProfile(static profile =>
        {
            if (profile == null) Log.Warning("[ServerAPI] Profile fetch returned null (new user or error)");
            else Print("Profile fetched", profile);
        });
    }

    [Category(Group), DisplayName("Push My Profile"), Sort(11)]
    public void PushMyProfile()
    {
        Log.Info("[ServerAPI] Pushing profile...");
        // Carries the profile from the first callback to the second, which ignores its own
        // argument. It is still null if the first callback did not run before the second or was
        // handed null.
        CloudData? pushed = null;
        Server.PushUserProfile(profile => pushed = profile, _ =>
        {
            if (pushed == null) Log.Warning("[ServerAPI] Push returned null");
            else Log.Info($"[ServerAPI] Profile pushed successfully! Level={pushed.Level}");
        });
    }

    [Category(Group), DisplayName("Lookup UserId"), Sort(12)]
    public string LookupUserId
    {
        get => lookupUserId;
        set
        {
            // Stored before the check, so clearing the field empties it without sending a request.
            // Any other assignment sends one, even when the text is unchanged.
            lookupUserId = value;
            if (string.IsNullOrEmpty(value)) return;
            Log.Info("[ServerAPI] Looking up userId: " + value);
            Server.GetUserProfile(value,
                static profile => Print("User found", profile), () => Log.Error("[ServerAPI] User not found: " + value));
        }
    }

    [Category(Group), DisplayName("Lookup Alias"), Sort(13)]
    public string LookupAlias
    {
        get => lookupAlias;
        set
        {
            lookupAlias = value;
            if (string.IsNullOrEmpty(value)) return;
            Log.Info("[ServerAPI] Looking up alias: " + value);
            Server.FindProfileByAlias(value,
                static profile => Print("User found by alias", profile), () => Log.Error("[ServerAPI] Alias not found: " + value));
        }
    }

    /// <summary>Deletes the profile on the server, then everything saved here, and ends the program.</summary>
    [Category(Group), DisplayName("Delete My Profile"), Sort(19)]
    public void DeleteProfile() => Server.DeleteUserProfile(static _ =>
    {
        // Reached only after the server has deleted the profile, so a failed request leaves local
        // data alone. Auto-save goes off first, or it could write the player still in memory back
        // into the emptied preferences.
        DataManager.Instance.m_enableAutoSave = false;
        Preferences.DeleteAll();
        Preferences.Save();
        Application.Quitting += Preferences.DeleteAll; // the rest of this frame may still write something
        Application.Quit();
    }, static () => Log.Error("Failed to delete user profile"));

    [Category(Group), DisplayName("Reset All Throttle"), Sort(20)]
    public void ResetAllThrottle()
    {
        Server.ClearAllThrottles();
        Log.Info("[ServerAPI] All throttle timers cleared");
    }

    [Category(Group), DisplayName("Print Throttle Status"), Sort(21)]
    public void PrintThrottleStatus() => Log.Info(GameClientApi.Throttler.GetDebugInfo());

    private static void Print(string heading, CloudData profile) =>
        Log.Info($"[ServerAPI] {heading}:\n{GeneralJson.Write(profile, JsonOptions.Indented)}");
}

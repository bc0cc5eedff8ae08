/*
 * Shows the player's identity and the request cooldowns as they stand when Fields is read; the
 * rows are fixed texts and do not count down. The buttons work on the throttler that GameClientApi
 * itself exposes, so a reset applies to that shared object and not to a copy. The request keys
 * come from the static using of RequestType.
 */
using static Pexa.GameServer.RequestThrottler.RequestType;

namespace Pexa.GameServer;

/// <summary>The page with the player's identity on the game server and the cooldowns of its requests.</summary>
public sealed class GameServerDebugger : DebuggerCategoryT<GameServerDebugger>
{
    private static RequestThrottler Throttler => GameClientApi.Throttler;
    /// <summary>
    /// Looked up at every access. Null when no service is registered, and the identity rows then
    /// show an empty text.
    /// </summary>
    private static IGameServerInfo? Info => ServiceLocator.Global.TryGet<IGameServerInfo>(out var info) ? info : null;

    public override DebuggerButton[] Buttons =>
    [
        new("Reset All Throttle", ResetAll),
        new("Show Throttle Info", static () => Log.Info(Throttler.GetDebugInfo())),
        new("Test Push Data Throttle", static () => LogThrottle("Push Data", PUSH_DATA)),
        new("Test Leaderboard Throttle", static () => LogThrottle("Leaderboard", LEADERBOARD)),
    ];

    public override DebuggerField[] Fields =>
    [
        new("=== User Info ===", ""),
        new("Server User ID", Info?.UserId ?? ""),
        new("Facebook ID", Info?.FbId ?? ""),
        new("Alias", Info?.Alias ?? ""),
        new("", ""),
        new("=== Throttle Status ===", ""),
        new("Throttling Enabled", GameClientApi.ThrottlingEnabled.ToString()),
        Cooldown("Push Data", PUSH_DATA),
        Cooldown("Leaderboard", LEADERBOARD),
        Cooldown("Fetch Profile", FETCH_PROFILE),
        Cooldown("Social Friends", SOCIAL_FRIENDS),
        Cooldown("Social Datas", SOCIAL_DATAS),
    ];

    /// <summary>
    /// The text is made here and not in a getter, with one decimal: 12.34 seconds left reads as
    /// 12.3s.
    /// </summary>
    private static DebuggerField Cooldown(string name, string key) => new(name + " Cooldown", $"{Throttler.GetRemainingCooldown(key):F1}s");

    private static void ResetAll()
    {
        Throttler.ResetAll();
        Log.Info("[Debugger] All throttle timers reset");
    }

    /// <summary>
    /// Sends no request itself; it only logs the throttler's answers for the key.
    /// </summary>
    private static void LogThrottle(string name, string key) =>
        Log.Info($"{name} - Can Request: {Throttler.CanMakeRequest(key)}, Remaining: {Throttler.GetRemainingCooldown(key):F1}s");
}

/*
 * Decides whether a request may go out by comparing the time of the last one under the same key
 * with that key's cooldown. Asking and recording are separate steps: CanMakeRequest changes
 * nothing, and a cooldown starts only when the caller follows up with RecordRequest. GameClientApi
 * does this through CheckThrottle and RecordThrottle on the shared Instance. The built-in
 * cooldowns serve until SetCooldown overwrites them. The two dictionaries have no lock, so calls
 * must not overlap on different threads.
 */
using System.Text;

namespace Pexa.GameServer;

/// <summary>Keeps requests of one kind a cooldown apart, in real seconds. A key without a cooldown is never refused.</summary>
public sealed class RequestThrottler
{
    private const float CooldownWhenEnabled = 5;
    private static readonly PerRun<RequestThrottler> s_instance = new(static () => new());

    /// <summary>
    /// Seconds by key. Each instance gets a table of its own, so changes here do not alter the
    /// built-in values.
    /// </summary>
    private readonly Dictionary<string, float> _cooldownTimes = BuiltInCooldowns();
    /// <summary>
    /// A key is missing until its first recorded request and again after a reset; missing means
    /// free to go.
    /// </summary>
    private readonly Dictionary<string, double> _lastRequestTimes = [];

    public static RequestThrottler Instance => s_instance.Value;

    public bool CanMakeRequest(string requestKey) => GetRemainingCooldown(requestKey) <= 0;

    /// <summary>
    /// With a cooldown of 10 and a request recorded at 100.0, the answer at 104.5 is 5.5, and at
    /// 112 it is 0 because negative results are cut off. The subtraction is done in double and only
    /// the small difference becomes a float, which keeps fractions exact enough when the clock
    /// value is large.
    /// </summary>
    public float GetRemainingCooldown(string requestKey) =>
        _cooldownTimes.TryGetValue(requestKey, out var cooldown) && _lastRequestTimes.TryGetValue(requestKey, out var last)
            ? Math.Max(0, cooldown - (float)(Time.RealNow - last))
            : 0;

    /// <summary>
    /// Overwrites the earlier time, so the full cooldown runs again from now.
    /// </summary>
    public void RecordRequest(string requestKey) => _lastRequestTimes[requestKey] = Time.RealNow;

    public void SetCooldown(string requestKey, float cooldownSeconds)
    {
        // Negative values become 0, which keeps -1 free as GetCooldown's sign for a missing key.
        // The recorded time stays: if the last request was 8 seconds ago, lowering 20 to 5 frees
        // the key at once.
        _cooldownTimes[requestKey] = Math.Max(0, cooldownSeconds);
        Log.Info($"[RequestThrottler] Set cooldown for '{requestKey}': {cooldownSeconds}s");
    }

    /// <summary>-1 for a key without a cooldown.</summary>
    public float GetCooldown(string requestKey) => _cooldownTimes.GetValueOrDefault(requestKey, -1);

    /// <summary>
    /// Forgets only when requests were made. The cooldowns stay, so the next recorded request
    /// starts one again.
    /// </summary>
    public void ResetAll()
    {
        _lastRequestTimes.Clear();
        Log.Info("[RequestThrottler] All throttle timers reset");
    }

    /// <summary>
    /// Has the same effect as ResetAll and differs only in the logged text.
    /// </summary>
    public void ClearAllThrottles()
    {
        _lastRequestTimes.Clear();
        Log.Info("[RequestThrottler] All throttle timers cleared - All requests now allowed");
    }

    public void ResetRequest(string requestKey)
    {
        // Remove returns false when nothing was recorded, so the log mentions only resets that
        // changed something.
        if (_lastRequestTimes.Remove(requestKey)) Log.Info($"[RequestThrottler] Reset throttle for '{requestKey}'");
    }

    /// <summary>Switching off forgets the key's cooldown; switching on again gives it five seconds.</summary>
    public void SetThrottleEnabled(string requestKey, bool enabled)
    {
        // TryAdd leaves an existing cooldown alone: enabling a key that has 300 keeps 300.
        // Recorded times survive switching off, so a key switched on again 2 seconds after its
        // last request still has 3 to wait.
        if (enabled) _cooldownTimes.TryAdd(requestKey, CooldownWhenEnabled);
        else _cooldownTimes.Remove(requestKey);
    }

    public string GetDebugInfo()
    {
        var text = new StringBuilder("=== Request Throttler Debug Info ===\n");
        text.Append($"Configured request types: {_cooldownTimes.Count}\n\n");
        // Lists the keys that have a cooldown; one that was switched off does not appear, even if
        // a request was recorded for it.
        foreach (var (key, cooldown) in _cooldownTimes)
        {
            var allowed = CanMakeRequest(key);
            text.Append($"[{key}]\n  Cooldown: {cooldown}s\n  Can Request: {allowed}\n");
            // Rounded to a tenth, so 0.04 seconds left prints as 0.0 although the key is still
            // refused.
            if (!allowed) text.Append($"  Remaining: {GetRemainingCooldown(key):F1}s\n");
            text.Append('\n');
        }
        return text.ToString();
    }

    /// <summary>The kinds of request that have a cooldown.</summary>
    public static class RequestType
    {
        public const string LEADERBOARD = "leaderboard";
        public const string PUSH_DATA = "push_data";
        public const string FETCH_PROFILE = "fetch_profile";
        public const string SOCIAL_FRIENDS = "social_friends";
        public const string SOCIAL_DATAS = "social_datas";
        public const string FACEBOOK_FRIENDS_LIST = "facebook_friends_list";
        public const string CARD_COLLECTION_SEND = "card_collection_send";
        public const string CARD_COLLECTION_CLAIM = "card_collection_claim";
        public const string CARD_COLLECTION_GET = "card_collection_get";
        public const string FRIEND_REQUEST_SEND = "friend_request_send";
        public const string UPDATE_FRIENDS_LIST = "update_friends_list";
        public const string WIN_LEVEL = "win_level";
        public const string TEAM_CREATE = "team_create";
        public const string TEAM_JOIN = "team_join";
        public const string TEAM_EDIT = "team_edit";
        public const string TEAM_SUGGEST = "team_suggest";
        public const string TEAM_SEARCH = "team_search";
        public const string TEAM_MANAGEMENT = "team_management";
        public const string TEAM_INFO = "team_info";
        public const string DRAGON_NEST_SUGGEST = "dragon_nest_suggest";
        public const string DRAGON_NEST_RECEIVE_REQUEST = "dragon_nest_receive_request";
        /// <summary>
        /// Has the longest built-in cooldown, 3600 seconds.
        /// </summary>
        public const string FETCH_USER_EVENT_DATA = "fetch_user_event_data";
    }

    /// <summary>The cooldowns that hold until the settings are applied.</summary>
    private static Dictionary<string, float> BuiltInCooldowns() => new()
    {
        [RequestType.LEADERBOARD] = 300,
        [RequestType.PUSH_DATA] = 20,
        [RequestType.FETCH_PROFILE] = 10,
        [RequestType.SOCIAL_FRIENDS] = 20,
        [RequestType.SOCIAL_DATAS] = 0,
        [RequestType.FACEBOOK_FRIENDS_LIST] = 60,
        [RequestType.CARD_COLLECTION_SEND] = 5,
        [RequestType.CARD_COLLECTION_CLAIM] = 2,
        [RequestType.CARD_COLLECTION_GET] = 10,
        [RequestType.FRIEND_REQUEST_SEND] = 3,
        [RequestType.UPDATE_FRIENDS_LIST] = 30,
        [RequestType.WIN_LEVEL] = 3,
        [RequestType.TEAM_CREATE] = 30,
        [RequestType.TEAM_JOIN] = 10,
        [RequestType.TEAM_EDIT] = 10,
        [RequestType.TEAM_SUGGEST] = 60,
        [RequestType.TEAM_SEARCH] = 3,
        [RequestType.TEAM_MANAGEMENT] = 3,
        [RequestType.TEAM_INFO] = 3,
        [RequestType.DRAGON_NEST_SUGGEST] = 300,
        [RequestType.DRAGON_NEST_RECEIVE_REQUEST] = 300,
        [RequestType.FETCH_USER_EVENT_DATA] = 3600,
    };
}

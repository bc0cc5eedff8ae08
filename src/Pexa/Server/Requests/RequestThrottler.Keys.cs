/*
 * Names the kinds of request that can be throttled and gives each a starting cooldown in seconds.
 * The same key links a request, its entry in the throttler's tables and the setting that later
 * overwrites that entry. A new kind therefore needs a constant and a built-in entry here, and a
 * field and a SetCooldown call in GameServerSetting; a key without any cooldown entry is never
 * refused.
 */
namespace Pexa.GameServer;

public sealed partial class RequestThrottler
{
    /// <summary>The kinds of request that have a cooldown.</summary>
    public static class RequestType
    {
        /// <summary>
        /// The text is what the throttler compares, case included, and what listeners of
        /// OnRequestThrottled receive. Two constants with equal text would share one cooldown.
        /// </summary>
        public const string LEADERBOARD = "leaderboard";
        public const string PUSH_DATA = "push_data";
        public const string FETCH_PROFILE = "fetch_profile";
        public const string SOCIAL_FRIENDS = "social_friends";
        /// <summary>
        /// Has an entry of 0, so it never waits, yet GetCooldown reports 0 for it and not the -1 of
        /// an unknown key.
        /// </summary>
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
        /// <summary>
        /// One key for several team operations, which therefore delay one another.
        /// </summary>
        public const string TEAM_MANAGEMENT = "team_management";
        public const string TEAM_INFO = "team_info";
        public const string DRAGON_NEST_SUGGEST = "dragon_nest_suggest";
        public const string DRAGON_NEST_RECEIVE_REQUEST = "dragon_nest_receive_request";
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

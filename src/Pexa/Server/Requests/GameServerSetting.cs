/*
 * Holds the server addresses, the identity sent with requests, the token store's key material and
 * the cooldown of each kind of request. GameClientApi reads the addresses and the throttling
 * switch whenever it needs them, but the cooldowns count only once ApplyThrottleSettings has
 * copied them into the shared RequestThrottler. InitGameClientApi does that once, so a cooldown
 * changed later needs another call to take effect.
 */
using static Pexa.GameServer.RequestThrottler.RequestType;

namespace Pexa.GameServer;

/// <summary>Where the game server is, and how many seconds each kind of request must wait for the next.</summary>
public sealed class GameServerSetting : ScriptableSetting<GameServerSetting>
{
    /// <summary>
    /// Used in place of serverUrl while GameClientApi.IsTestingEnvironment is true.
    /// </summary>
    public string tesingServerUrl = "";
    /// <summary>Empty when there is no server: nothing is sent then.</summary>
    public string serverUrl = "";
    /// <summary>
    /// Part of the login path. If it is empty, InitGameClientApi logs an error and carries on.
    /// </summary>
    public string packageName = Application.PackageId;
    /// <summary>
    /// Sent as the api-version header.
    /// </summary>
    public string apiVersion = "3.0";

    /// <summary>The AES key of the token store, 24 characters. Stored tokens are unreadable under another.</summary>
    public string tokenStoreKey = "HolvexTrimBarq7316Punden";
    /// <summary>The initialisation vector of the token store, 16 characters.</summary>
    public string tokenStoreVector = "Vintrel8364Larpo";

    /// <summary>
    /// Read at every check and every recording, so switching it off lets requests through at once,
    /// whatever the throttler holds.
    /// </summary>
    public bool enableRequestThrottling = true;
    public float leaderboardCooldown = 300;
    public float pushDataCooldown = 20;
    public float fetchProfileCooldown = 10;
    /// <summary>
    /// Replaces the throttler's built-in 20 seconds once applied.
    /// </summary>
    public float socialFriendsCooldown = 5;
    /// <summary>
    /// Zero never refuses: the remaining time is already 0 when a request is recorded.
    /// </summary>
    public float socialDatasCooldown = 0;
    /// <summary>
    /// Replaces the built-in 60 seconds once applied.
    /// </summary>
    public float facebookFriendsListCooldown = 30;
    public float cardCollectionSendCooldown = 5;
    public float cardCollectionClaimCooldown = 2;
    public float cardCollectionGetCooldown = 10;
    public float friendRequestSendCooldown = 3;
    public float updateFriendsListCooldown = 30;
    public float winLevelCooldown = 3;
    /// <summary>
    /// In seconds like the others, so one hour; it goes to the key FETCH_USER_EVENT_DATA.
    /// </summary>
    public float fetchEventData = 3600;
    public float teamCreateCooldown = 30;
    public float teamJoinCooldown = 10;
    public float teamEditCooldown = 10;
    public float teamSuggestCooldown = 60;
    public float teamSearchCooldown = 3;
    public float teamManagementCooldown = 3;
    public float teamInfoCooldown = 3;
    public float dragonNestSuggestCooldown = 300;
    public float dragonNestReceiveRequestCooldown = 300;

    /// <summary>Hands the cooldowns to the throttler. The client calls this when it starts.</summary>
    public void ApplyThrottleSettings()
    {
        // The throttler then keeps its built-in table, which is not consulted while the switch is
        // off. If the switch is turned on later without calling this again, those built-in values
        // apply.
        if (!enableRequestThrottling)
        {
            Log.Info("[GameServerSetting] Request throttling is disabled");
            return;
        }
        // Taken directly, because GameClientApi.Throttler would first run InitGameClientApi, which
        // itself calls this method.
        var throttler = RequestThrottler.Instance;
        throttler.SetCooldown(LEADERBOARD, leaderboardCooldown);
        throttler.SetCooldown(PUSH_DATA, pushDataCooldown);
        throttler.SetCooldown(FETCH_PROFILE, fetchProfileCooldown);
        throttler.SetCooldown(SOCIAL_FRIENDS, socialFriendsCooldown);
        throttler.SetCooldown(SOCIAL_DATAS, socialDatasCooldown);
        throttler.SetCooldown(FACEBOOK_FRIENDS_LIST, facebookFriendsListCooldown);
        throttler.SetCooldown(CARD_COLLECTION_SEND, cardCollectionSendCooldown);
        throttler.SetCooldown(CARD_COLLECTION_CLAIM, cardCollectionClaimCooldown);
        throttler.SetCooldown(CARD_COLLECTION_GET, cardCollectionGetCooldown);
        throttler.SetCooldown(FRIEND_REQUEST_SEND, friendRequestSendCooldown);
        throttler.SetCooldown(UPDATE_FRIENDS_LIST, updateFriendsListCooldown);
        throttler.SetCooldown(WIN_LEVEL, winLevelCooldown);
        throttler.SetCooldown(TEAM_CREATE, teamCreateCooldown);
        throttler.SetCooldown(TEAM_JOIN, teamJoinCooldown);
        throttler.SetCooldown(TEAM_EDIT, teamEditCooldown);
        throttler.SetCooldown(TEAM_SUGGEST, teamSuggestCooldown);
        throttler.SetCooldown(TEAM_SEARCH, teamSearchCooldown);
        throttler.SetCooldown(TEAM_MANAGEMENT, teamManagementCooldown);
        throttler.SetCooldown(TEAM_INFO, teamInfoCooldown);
        throttler.SetCooldown(DRAGON_NEST_SUGGEST, dragonNestSuggestCooldown);
        throttler.SetCooldown(DRAGON_NEST_RECEIVE_REQUEST, dragonNestReceiveRequestCooldown);
        throttler.SetCooldown(FETCH_USER_EVENT_DATA, fetchEventData);
    }
}

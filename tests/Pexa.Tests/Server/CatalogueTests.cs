/*
 * Checks the request that each listed client operation puts on the wire, and that its caller is
 * answered once. Rows pairs an operation with one line that sums up the request; the first test
 * sends each row, rebuilds that line from the recorded call and compares the two. The other tests
 * cover input that must be escaped or refused before anything is sent. Requests are recorded in
 * Sent and callbacks in Heard, both inherited from ServerSession.
 */
using System.Net;
using Pexa.GameServer;
using static Pexa.GameServer.GameClientApi;

namespace PexaTests;

/// <summary>What goes over the wire for every operation.</summary>
public sealed class CatalogueTests : ServerSession
{
    /// <summary>
    /// Expected bodies are written with single quotes and may span lines. The comparison turns the
    /// quotes into double ones and removes the line breaks, so neither an apostrophe nor a line
    /// break can be expected inside a value.
    /// </summary>
    private const string Card = """
        {'Name':'','Country':'','crown':0,'Avatar':0,'Frame':0,'Badge':0,'SocialData':null,'FacebookName':'','FacebookEmail':'',
        'FacebookAvatarUrl':'','FacebookId':'','SocialEvents':null}
        """;
    /// <summary>
    /// What a fresh user record looks like when serialized. The order of the fields counts, since
    /// bodies are compared as text.
    /// </summary>
    private const string User = "{'DeviceId':'','AdjustId':'','Level':1,'PlayerInfo':" + Card + ",'GameDatas':{}}";
    private const string Invitation = "{'UserId':null,'Request':{'RequestId':null,'CoopUserId':null,'DragonId':0}}";

    /// <summary>The line is method, path, "auth" if tokens go along, the cooldown's key, and a time-out other than 30.</summary>
    private sealed record Row(Action Send, string Line, string? Body = null);

    /// <summary>
    /// Each operation is wrapped in a lambda, so nothing is sent until the test calls Send. Some
    /// rows pin down how arguments are adjusted: a suggest limit of 0 becomes 50 and 500 becomes
    /// 100, a search limit of 0 becomes 20 and 51 becomes 50, an offset of -1 becomes 0, and the
    /// gift code abc is sent as ABC. A row with "POST  auth" has two blanks because its path is
    /// empty: the URL is then the bare address.
    /// </summary>
    private Row[] Rows() =>
    [
        new(() => LoginRequest("u", () => Ok(""), Error), "POST /auth/pk/login", "{'userId':'u'}"),
        new(() => GetServerTime(time => Ok(time), Error), "GET /time"),
        new(() => FindOrCreateUserData(new(), Error), "POST /data/pk/get-profile/", User),
        new(() => PushUserData("u", new(), Ok, Error), "POST /data/pk/update/u auth push_data", User),
        new(() => ReplaceUserProfileByDeviceId("u", new(), Ok, Error), "POST /data/pk/replace/u auth push_data", User),
        new(() => GetUserProfileByUserId("u", Ok, Error), "GET /data/pk/user-profile/u auth fetch_profile 10"),
        new(() => GetUserProfileByDeviceId("d", Ok, Error), "GET /data/pk/user-profile/deviceId/d 10"),
        new(() => GetUserProfileByAlias("a", Ok, Error), "GET /data/pk/user-profile/alias/a 10"),
        new(() => DeleteUserProfileByUserId("u", Ok, Error), "DELETE /data/pk/user-profile/by-user-id/u auth"),
        new(() => DeleteUserProfileByDeviceId("d", Ok, Error), "DELETE /data/pk/user-profile/by-device-id/d auth"),
        new(() => WinLevel(new(), Ok, Error), "POST /data/pk/win-level auth win_level 10", "{'userId':'','playerInfo':null,'score':1}"),
        new(() => GetUserProfileByFacebookId("f", Ok, Error), "GET /facebook/pk/user-profile/by-fbid/f"),
        new(() => LinkFacebookWithUserId(null, "u", Error), "POST /facebook/pk/user-profile/link/ auth", "{'UserId':'u','FbId':''}"),
        new(() => CreateProfileByFacebookId("f", new(), Ok, Error), "POST /facebook/pk/create-by-fbid/f", User),
        new(() => GetFacebookFriendsList("f", Ok, Error), "GET /facebook/pk/friends-list/f facebook_friends_list"),
        new(() => UpdateFacebookFriendsList("f", null, Ok, Error), "PUT /facebook/pk/user-profile/friends-list auth update_friends_list",
            "{'fbId':'f','friendsList':[]}"),
        new(() => GetUserProfileByAppleId("a", Ok, Error), "GET /apple/pk/user-profile/by-apple-id/a"),
        new(() => LinkAppleWithUserId("a", "u", Error), "POST /apple/pk/user-profile/link/ auth", "{'UserId':'u','AppleId':'a'}"),
        new(() => CreateProfileByAppleId("a", new(), Ok, Error), "POST /apple/pk/create-by-apple-id/a", User),

        new(() => GetSocialFriends("u", Ok, Error), "GET /social/pk/friends/u auth social_friends"),
        new(() => GetUserFriendsData("u", 5, Ok, Error), "GET /social/pk/friends/u?lastSyncTime=5 auth social_friends"),
        new(() => GetSocialData("u", Ok, Error), "GET /social/pk/social-data/u auth social_datas"),
        new(() => GetSocialDataByUserIds(null, Ok, Error), "POST /social/pk/social-data/by-user-ids auth social_datas", "[]"),
        new(() => GetSocialDataByAlias("a", Ok, Error), "GET /social/pk/social-data/alias/a social_datas"),
        new(() => SendFriendRequest("u", "v", Ok, Error), "POST /social/pk/friend-request/send auth friend_request_send",
            "{'fromUserId':'u','toUserId':'v'}"),
        new(() => AcceptFriendRequest("r", "u", Ok, Error), "POST /social/pk/friend-request/accept auth", "{'requestId':'r','userId':'u'}"),
        new(() => CancelFriendRequest("r", "u&x", Ok, Error), "DELETE /social/pk/friend-request/r?userId=u%26x auth"),
        new(() => RemoveFriend("v", "u", Ok, Error), "DELETE /social/pk/friend/v?userId=u auth"),

        new(() => CreateTeam(new(), Ok, Error), "POST /team/pk/create auth team_create",
            "{'teamName':'','userId':'','motto':'','logo':0,'maxMembers':15,'teamType':'Open','activityLevel':'Low',"
            + "'requiredLevel':0,'requiredCrown':0}"),
        new(() => GetTeamInfo("t", Ok, Error), "GET /team/pk/info/t auth team_info"),
        new(() => JoinTeam("t", "u", Ok, Error), "POST /team/pk/join/t?userId=u auth team_join"),
        new(() => LeaveTeam("t", "u", Ok, Error), "POST /team/pk/leave/t auth team_management", "{'userId':'u'}"),
        new(() => DeleteTeam("t", "u", Ok, Error), "DELETE /team/pk/delete/t?userId=u auth team_management"),
        new(() => EditTeam("t", new() { TeamName = "n" }, Ok, Error), "PUT /team/pk/edit/t auth team_edit",
            "{'userId':'','teamName':'n','motto':null,'logo':null,'maxMembers':null,'teamType':null,'activityLevel':null,"
            + "'requiredLevel':null,'requiredCrown':null,'country':null,'teamTag':null}"),
        new(() => SuggestTeams("u", 0, Ok, Error), "GET /team/pk/suggest?userId=u&limit=50 auth team_suggest"),
        new(() => SuggestTeams("u", 500, Ok, Error), "GET /team/pk/suggest?userId=u&limit=100 auth team_suggest"),
        new(() => SearchTeams(" abc ", "u", 0, -1, Ok, Error),
            "GET /team/pk/search?query=%20abc%20&userId=u&limit=20&offset=0 auth team_search"),
        new(() => SearchTeams("abc", "u", 51, 3, Ok, Error), "GET /team/pk/search?query=abc&userId=u&limit=50&offset=3 auth team_search"),
        new(() => ApproveJoinRequest("t", "u", "v", Ok, Error), "POST /team/pk/team/t/approve-join auth team_management",
            "{'userId':'u','requestUserId':'v'}"),
        new(() => RejectJoinRequest("t", "u", "v", Ok, Error), "POST /team/pk/team/t/reject-join auth team_management",
            "{'userId':'u','requestUserId':'v'}"),
        new(() => KickMember("t", "u", "v", Ok, Error), "POST /team/pk/team/t/kick auth team_management",
            "{'userId':'u','targetUserId':'v'}"),
        new(() => ChangeRole("t", "u", "v", "Member", Ok, Error), "POST /team/pk/t/change-role auth team_management",
            "{'userId':'u','targetUserId':'v','newRole':'Member'}"),
        new(() => GetMemberList("t", "u", Ok, Error), "GET /team/pk/team/t/members?userId=u auth team_info"),

        new(() => GetGlobalLeaderboards("other", "", Ok, Error), "GET /leaderboard/other/global-leaderboards leaderboard"),
        new(() => GetGlobalLeaderboards("pk", "VN", Ok, Error), "GET /leaderboard/pk/global-leaderboards?country=VN leaderboard"),
        new(() => SendCardCollection(new(), Ok, Error), "POST /collection/pk/send-card auth card_collection_send",
            "{'fromUserId':'','toUserId':'','cardData':{'id':0,'setId':0},'expiryDate':null}"),
        new(() => GetReceivedCollections("u", false, Ok, Error), "GET /collection/pk/get-collections/u auth card_collection_get"),
        new(() => GetReceivedCollections("u", true, Ok, Error),
            "GET /collection/pk/get-collections/u?includeClaimedCollections=true auth card_collection_get"),
        new(() => ClaimCardCollection(new(), Ok, Error), "POST /collection/pk/claim-card auth card_collection_claim",
            "{'transactionId':'','userId':''}"),
        new(() => ValidateGiftCode("abc", Ok, Error), "GET /giftcode/validate/ABC"),
        new(() => RedeemGiftCode(new(), Error), "POST /giftcode/redeem", "{'PackageName':'','Code':'','UserId':''}"),

        new(() => GetDragonNestSuggestUsers(new(), Ok, Error), "POST  auth dragon_nest_suggest",
            "{'UserId':null,'Amount':0,'LastUpdateDays':7}"),
        new(() => GetReceivedDragonNestCoopRequests("u", Ok, Error), "POST  auth dragon_nest_receive_request", "u"),
        new(() => SendRequestCoopDragonNest(new(), Ok, Error), "POST  auth",
            "{'UserId':null,'CoopUserId':null,'DragonId':0,'ExpiredTimestamp':0}"),
        new(() => AcceptRequestCoopDragonNest(new(), Ok, Error), "POST  auth", Invitation),
        new(() => RejectRequestCoopDragonNest(new(), Ok, Error), "POST  auth", Invitation),
    ];

    /// <summary>
    /// A new operation needs a row here; the test does not find operations by itself. The request
    /// is examined before any frame has run, the callback after Settle.
    /// </summary>
    [Fact]
    public void EveryOperationSendsWhatTheServerExpectsAndAnswersOnce()
    {
        ExpectError("[API] ERROR");
        // Without a cooldown of its own the key social_datas would not show up in the line, as
        // CanMakeRequest would still say yes. RequestTests relies on that default when it repeats
        // GetSocialData without a pause.
        Setting.socialDatasCooldown = 1;
        // Reads the value of every public key constant. Checking them all, not just the expected
        // one, also reveals a cooldown that a request starts by mistake.
        var keys = typeof(RequestThrottler.RequestType).GetFields().Select(static key => (string)key.GetValue(null)!).ToArray();
        foreach (var row in Rows())
        {
            // Several rows share a key, such as the two with social_friends. Without the reset the
            // second would be refused and Sent would stay empty.
            Throttler.ResetAll();
            Sent.Clear();
            Heard.Clear();
            // A failure suits all rows, because some pass only Error and no success callback; a
            // success could leave their Heard empty.
            Answer((int)HttpStatusCode.InternalServerError);
            row.Send();
            // Exactly one call must be there already, so an operation has to send within Send and
            // not in a later frame.
            var call = Assert.Single(Sent);
            // No login has taken place, so the token is empty and the header ends after the blank.
            // A token left over from elsewhere would make this false.
            var auth = call.Headers.Contains(("Authorization", "Bearer "));
            // The path is what follows the address. As the setting ends in two slashes and the
            // expected paths begin with one, this also checks that the surplus slashes are
            // removed.
            List<string> line = [call.Method, call.Url[Address.Length..]];
            if (auth) line.Add("auth");
            // A key that can't be used right after the request is one whose cooldown the request
            // has just started.
            line.AddRange(keys.Where(static key => !Throttler.CanMakeRequest(key)));
            // 30 seconds is the usual time-out and is left out of the line. A profile fetch, for
            // example, ends in "fetch_profile 10".
            if (call.Timeout != 30) line.Add($"{call.Timeout}");
            Assert.Equal(row.Line, string.Join(' ', line));
            // A row without a body expects null, not an empty text.
            Assert.Equal(row.Body?.ReplaceLineEndings("").Replace('\'', '"'), call.Body);

            string[] headers = ["Content-Type", "api-version", "Authorization", "X-Refresh-Token"];
            // The range picks the expected headers, and their order counts. A GET with tokens
            // takes 1..4, so all but Content-Type; a POST without tokens takes 0..2. DELETE
            // carries Content-Type as well, since only GET leaves it out.
            Assert.Equal(headers[(call.Method == "GET" ? 1 : 0)..(auth ? 4 : 2)], call.Headers.Select(static header => header.Name));
            // A redirect must reach the caller as a status: the front reads 301 as an expired gift
            // code, which would be lost if the redirect were followed.
            Assert.False(call.FollowRedirects);
            Settle();
            // Since Ok and Error both write to Heard, one entry proves that not both of them ran
            // and that neither ran twice.
            Assert.Single(Heard);
        }
    }

    /// <summary>
    /// Each case gives the typed alias and the path segment expected for it, or null if no request
    /// may go out. Slash, question mark, hash and backslash are escaped, and so is the percent
    /// sign: %2e becomes %252e, so it can't turn into a dot when decoded.
    /// </summary>
    [Theory]
    [InlineData("../by-user-id/x", "..%2Fby-user-id%2Fx")]
    [InlineData(@"a?b#c\%2e", "a%3Fb%23c%5C%252e")]
    [InlineData("..", null)]
    [InlineData(".", null)]
    [InlineData("", null)]
    public void TypedTextCannotChangeThePath(string typed, string? segment)
    {
        GetUserProfileByAlias(typed, Ok, Error);
        // Goes through Uri because that resolves dot segments and splits off query and fragment.
        // An unescaped "../" would therefore show up as a different path.
        if (segment != null) Assert.Equal("/data/pk/user-profile/alias/" + segment, new Uri(Assert.Single(Sent).Url).PathAndQuery);
        else
        {
            // Dots are not changed by percent-encoding, so "." and ".." can't be made harmless by
            // escaping, and an empty segment would address another path. They are answered with
            // 400 instead.
            Assert.Empty(Sent);
            Assert.StartsWith("400", Assert.Single(Heard));
        }
    }

    /// <summary>
    /// Blanks around the text don't count towards the three characters: " ab " has four characters
    /// but is refused. A valid query is still sent with its blanks, as the row with %20abc%20
    /// shows.
    /// </summary>
    [Theory]
    [InlineData("   ", "400 Query không được để trống")]
    [InlineData(" ab ", "400 Query phải có ít nhất 3 ký tự")]
    public void AShortSearchCostsNeitherARequestNorACooldown(string query, string error)
    {
        SearchTeams(query, "u", 10, 0, Ok, Error);
        // The error is there without running a frame, so the refusal is answered within the call.
        Assert.Equal([error], Heard);
        Assert.Empty(Sent);
        // The cooldown must stay unused, so that a player can correct the text and search again at
        // once.
        Assert.True(Throttler.CanMakeRequest(RequestThrottler.RequestType.TEAM_SEARCH));
    }
}

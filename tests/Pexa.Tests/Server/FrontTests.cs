/*
 * Checks how the game-facing front turns server answers into callbacks. Rows lists calls with
 * their prepared answers and the expected entries in Heard; one test runs them all in order on a
 * single Front, so identity and sync time carry over from row to row. The remaining tests cover
 * what a table can't: reloading a team right after it was seen, creating a player who still waits
 * for an attribution id, and calls without a user id.
 */
using Pexa.GameServer;

namespace PexaTests;

/// <summary>How the front reads the server's answers.</summary>
public sealed class FrontTests : ServerSession
{
    /// <summary>
    /// Holds several traps at once. The team's name is the word that elsewhere means an unchanged
    /// answer, yet the team must be delivered. The score of 5000000000 does not fit an int and is
    /// heard as 2147483647, the largest int. The five entries in Members, with roles in different
    /// spellings, give a count of 4.
    /// </summary>
    private const string Team = """
        {'TeamId':'t','Name':'notModified','LeaderId':'l','TeamScore':5000000000,'ActivityLevel':'High','Members':[
        {'memberId':'l','role':'Leader'},{'role':'Co-Leader'},{'role':'CoLeader'},{'role':'Member'},{'role':'member'}]}
        """;
    private const string TeamHeard = "ok t 4 2147483647 High";
    private const string TryAgain = "failed Đã xảy ra lỗi, vui lòng thử lại";

    /// <summary>An answer is a body with status 200, or a status, a bar and a body. Null means that no callback runs.</summary>
    private sealed record Row(Action Call, string? Heard, params string[] Answers);

    private void OkTeam(TeamDataServer team) => Ok($"{team.id} {team.TotalMemberCount} {team.teamScore} {team.activity}");
    /// <summary>
    /// A missing profile is heard as "ok " with nothing after it, which is how rows tell null from
    /// a level.
    /// </summary>
    private void OkProfile(SimpleUserData? profile) => Ok(profile?.Level);
    private void Ended(bool isAccepted) => Heard.Add($"ended {isAccepted}");
    private void Kick() => Front.KickMember("t", "me", "v", OkTeam, Refused);
    private void Join() => Front.JoinTeam("me", "t", OkTeam, Refused);
    private void Leave() =>
        Front.LeaveTeam("t", (TeamLeaveResponse left) => Ok($"{left.Success} {left.IsTeamDeleted} {left.Message}"), Refused);
    private void Redeem() => Front.RedeemGiftCode(" abc ", gift => Ok(gift.Message), Refused);

    /// <summary>
    /// The order matters. One row stores the id "merged" and the next reads it back. A friends
    /// answer leaves its lastUpdate, which the following request must send as lastSyncTime; after
    /// the id changes to "next", that request must end in the bare id, without the old sync time. A
    /// row without answers expects that nothing is sent. The event stamp 86400 is one day in
    /// seconds after 1 January 1970, hence day 2.
    /// </summary>
    private Row[] Rows() =>
    [
        new(() => Front.FetchUserProfile(OkProfile), "ok 3", "{'Level':3}"),
        .. new[] { "", "null", "<html>", "{'Level':3", "404|" }.Select(bad => new Row(() => Front.FetchUserProfile(OkProfile), "ok ", bad)),
        new(() => Front.FetchUserProfile(OkProfile), "ok 3", "{'_id':{'$oid':'merged'},'Level':3}"),
        new(() => Ok(Front.UserId), "ok merged"),
        new(() => Front.FetchUserProfile(OkProfile), "ok ", "{'Level':3,'PlayerInfo':7}"),
        new(() => Front.GetUserProfile("v", OkProfile, Failed), "failed", "<html>"),
        new(() => Front.FindProfileByAlias("a", OkProfile, Failed), "ok 3", "{'level':3}"),
        new(() => Front.PushUserProfile(OkProfile, Ended), "ok 7 and ended True", "{}"),
        new(() => Front.PushUserProfile(OkProfile, Ended), "ended True", ""),
        new(() => Front.PushUserProfile(OkProfile, Ended), "ended False", "404|"),
        new(() => Front.FetchUserProfile(OkProfile, onLost: Failed), "failed", "404|"),
        new(() => Front.FetchUserProfile(OkProfile, onLost: Failed), "ok ", "500|"),
        new(() => Front.FetchUserEventSocialData(events => Ok(events?[0].GetEventTime().Day)), "ok 2",
            "{'PlayerInfo':{'SocialEvents':[{'EventTimestamp':86400}]}}"),
        new(() => Front.FetchUserEventSocialData(events => Ok(events?.Length)), "ok 1", "{'PlayerInfo':null}"),

        new(() => Front.GetUserFriends(_ => Ok(""), Failed), null, "{'notModified':true}"),
        new(() => Front.GetUserFriends(_ => Ok(""), Failed), "ok ",
            "{'gameFriends':[{'Name':'notModified'}],'lastUpdate' : 1700000000000}"),
        new(() => Front.GetUserFriends(_ => Ok(Sent[^1].Url.Split('?')[1]), Failed), "ok lastSyncTime=1700000000000", "{}"),
        new(() => Front.FetchUserProfile(OkProfile), "ok 3", "{'_id':{'$oid':'next'},'Level':3}"),
        new(() => Front.GetUserFriends(_ => Ok(Sent[^1].Url.Split('/')[^1]), Failed), "ok next", "{}"),
        new(() => Front.RemoveFriendInServer("", Ok, Failed), "failed"),
        new(() => Front.PushFetchedFacebookFriendList([], Ok, Failed), "failed"),
        new(() => Front.GetGlobalLeaderboards("pk", board => Ok(board.globalLeaderboard[0].rank), Failed), "ok 4",
            "{'globalLeaderboard':[{'rank':4}]}"),
        new(() => Front.GetAllReceiveCard(Ok, Failed), "ok ", "<html>"),
        new(() => Front.SendCardToFriend(1, 2, "v", _ => Ok(GeneralJson.Parse(Sent[^1].Body!)["expiryDate"]), Failed),
            "ok 2025-05-01T00:00:00", "{}"),
        new(() => Front.GetReceivedDragonNestCoopRequests(coop => Ok(coop.CoopUsers![0].DragonId), Failed), "ok 2",
            "{'CoopUsers':[{'DragonId':2}]}"),

        new(Redeem, "ok m", "{'Success':true,'Message':'m','RewardDetails':{'coins':[1]}}"),
        new(Redeem, TryAgain, "{'Success':false}"),
        new(Redeem, TryAgain, "500|"),
        new(Redeem, "failed Mã code đã hết hạn", "301|"),
        new(Redeem, "failed Mã code đã hết lượt sử dụng", "409|"),

        new(() => Front.RequestTeamData("t", OkTeam, Refused), TeamHeard, Team),
        new(() => Front.RequestTeamData("t", OkTeam, Refused), null, "notModified"),
        new(() => Front.RequestTeamData("t", OkTeam, Refused), "failed gone", "404|{'message':'gone'}"),
        new(() => Front.RequestSuggestTeams("me", teams => OkTeam(teams[1]), Refused), "ok b 9 0 Medium",
            "{'teams':[{'teamId':'a'},{'teamId':'b','memberCount':9,'activityLevel':'Low','members':null}]}"),
        new(Kick, TeamHeard, "{'statusCode':200}", Team),
        new(Kick, "failed Success but failed to refresh: down", "{'statusCode':200}", "500|down"),
        new(Kick, "failed no", "{'statusCode':403,'message':'no'}"),
        new(Join, TeamHeard, Team),
        new(Join, TeamHeard, "{'statusCode':202}", Team),
        new(Join, "failed full", "{'statusCode':400,'Message':'full'}"),
        new(Join, "failed Unknown error", "null"),
        new(Leave, "ok True True ", "{'statusCode':200,'isDeleted':true}"),
        new(Leave, "ok True True bye", "{'Success':true,'Message':'bye','IsTeamDeleted':true}"),
        new(Leave, "ok False False stay", "{'Success':false,'Message':'stay'}"),
        new(Leave, "ok True True bye", "{'statusCode':200,'success':true,'message':'bye','isDeleted':true}"),
        new(Leave, "failed no", "{'statusCode':403,'message':'no'}"),
        new(Leave, "failed no", "{'statusCode':403,'success':false,'message':'no'}"),
        new(() => Front.ApproveJoinRequest("t", "v", Ok, Refused), "ok welcome", "welcome"),
    ];

    [Fact]
    public void EveryAnswerReachesTheRightCallbackOnce()
    {
        AllowErrors();
        // The row's position is carried along because many rows look alike; it is put into both
        // compared texts, so a failure tells which row it was.
        foreach (var (number, row) in Rows().Index())
        {
            // Rows repeat the same operation many times within a moment, and a running cooldown
            // would refuse them.
            Front.ClearAllThrottles();
            Sent.Clear();
            Heard.Clear();
            // Splits at the bar: "404|" gives the status 404 and an empty body, while a text
            // without a bar is a body with status 200. A body can therefore not contain a bar
            // itself.
            foreach (var answer in row.Answers.Select(static answer => answer.Replace('\'', '"').Split('|')))
                Answer(answer.Length > 1 ? int.Parse(answer[0]) : 200, answer[^1]);
            row.Call();
            Settle();
            // A null in Heard is formatted as empty text, the same as an empty list, so such a row
            // passes only if no callback has run.
            Assert.Equal($"{number}: {row.Heard}", $"{number}: {string.Join(" and ", Heard)}");
            // Each prepared answer must have been fetched by one request. This proves that the
            // reload after a change took place, and it keeps unused answers from reaching the next
            // row.
            Assert.Equal(row.Answers.Length, Sent.Count);
        }
    }

    /// <summary>Whoever joins a team has just looked at it.</summary>
    [Fact]
    public void ATeamIsLoadedAgainAfterAChangeHoweverLatelyItWasSeen()
    {
        // The throttles are not cleared between these calls, and only 0.2 seconds lie between
        // them. Join and Kick must still load the team anew after their change.
        Action[] calls = [() => Front.RequestTeamData("t", OkTeam, Refused), Join, Kick];
        Answer(200, Team.Replace('\'', '"'));
        // Join and Kick each need two answers: the confirmation, then the team as loaded again.
        foreach (var _ in calls[1..])
        {
            Answer(200, """{"statusCode":200}""");
            Answer(200, Team.Replace('\'', '"'));
        }
        foreach (var call in calls)
        {
            call();
            Settle();
        }
        Assert.Equal([TeamHeard, TeamHeard, TeamHeard], Heard);
    }

    /// <summary>
    /// Follows a player without a stored id. While the attribution id is empty no profile is
    /// created; the first fetch gives up and answers, the second is sent once the id arrives.
    /// </summary>
    [Fact]
    public void ANewPlayerWaitsForTheAttributionIdAndKeepsTheGivenIdentity()
    {
        // Has to come before the first use of Front, which is created at that point with the
        // identity then stored.
        Preferences.Delete(SmallFront.PREFS_USER_ID);
        Front.OnTeamIDChange += () => Heard.Add("team");
        // Reads the stored alias inside the event, which proves that the new identity is saved
        // before listeners are told.
        Front.OnIdChange += () => Heard.Add("id " + Preferences.GetText(SmallFront.PREFS_ALIAS));
        Front.AdjustId = "";
        Front.FetchUserProfile(OkProfile);
        // Long enough for the front to give up waiting; the caller is then answered without a
        // profile.
        App.Run(23);
        Assert.Equal(["ok "], Heard);

        Answer(201, """{"_id":{"$oid":"new"},"Alias":"A1","Teams":{"$oid":"t"}}""");
        Front.FetchUserProfile(OkProfile);
        App.Run(3);
        // Sent has not been cleared since the start, so this covers the first fetch too.
        Assert.Empty(Sent);
        Front.AdjustId = "late";
        // The waiting fetch must notice the new id within this time, without being called again.
        App.Run(1.5f);
        Assert.StartsWith("""{"DeviceId":"device","AdjustId":"late","Level":7,"PlayerInfo":{"Name":"Ann",""", Assert.Single(Sent).Body);
        Assert.Equal(["ok ", "team", "id A1", "ok "], Heard);
        Assert.Equal("new", Preferences.GetText(SmallFront.PREFS_USER_ID));
    }

    /// <summary>
    /// No frame runs in this test, so each refusal has to be answered within its call.
    /// </summary>
    [Fact]
    public void WithoutAUserIdNothingIsSentAndEveryCallerIsAnswered()
    {
        ExpectError("User ID is empty");
        Preferences.Delete(SmallFront.PREFS_USER_ID);
        Front.DeleteUserProfile(Ok, Failed);
        Front.PushUserProfile(OkProfile, Ended);
        Front.GetUserFriends(Ok, Failed);
        Front.SendFriendRequestInServer("v", Ok, Failed);
        Front.RejectJoinRequest("t", "v", Ok, Refused);
        Redeem();
        Assert.Empty(Sent);
        // The first three entries are compared exactly; the other three calls are only counted.
        Assert.Equal(["failed", "ended False", "failed"], Heard.Take(3));
        Assert.Equal(6, Heard.Count);
    }
}

/*
 * Sends level results, leaderboard queries, collection cards and dragon nest partner requests to
 * the server through GameClientApi. Where a method has a guard, a failed check ends it before any
 * request goes out. Answers that the game needs as objects pass through ReadAs, which takes the
 * success callback, a fallback for unreadable text and a builder for the error text; the other
 * methods hand onSuccess to the client as it is. Failure turns the name of the action and onError
 * into the handler for a failed request. The methods read UserId but set no field of the class, so
 * none of them has to run before another.
 */
namespace Pexa.GameServer;

// Leaderboards, collection cards and the dragon nest.
public abstract partial class GameServerBase<TUserData>
{
    public void WinLevel(WinLevelRequest winLevelData, Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUser("win level", onError)) return;
        // A card that the caller has already filled in is kept; GetPlayerInfo runs only when there
        // is none.
        winLevelData.playerInfo ??= GetPlayerInfo();
        GameClientApi.WinLevel(winLevelData, onSuccess, Failure("win level", onError));
    }

    /// <summary>
    /// The request carries no user id, so only the package name is checked. An answer that cannot
    /// be read ends in onError, like a failed request.
    /// </summary>
    public void GetGlobalLeaderboards(string packageName, Action<LeaderboardResponse>? onSuccess, Action? onError)
    {
        if (!Require(packageName, "Cannot get global leaderboards: Package name is empty", onError)) return;
        GameClientApi.GetGlobalLeaderboards(packageName, country: null,
            ReadAs(onSuccess, onError, static problem => "Failed to deserialize leaderboard data: " + problem),
            Failure("get global leaderboards", onError));
    }

    /// <summary>The card expires with the running collection.</summary>
    public void SendCardToFriend(int setId, int cardId, string friendId, Action<string>? onSuccess, Action? onError)
    {
        // The expiry is the first day after the running two-month collection. On 15 March the
        // month is odd, so two months are added to 1 March, giving 1 May; on 20 April one month is
        // added to 1 April, which is 1 May again. In December the result is 1 January of the next
        // year.
        var request = new SendCardCollectionRequest
        {
            FromUserId = UserId,
            ToUserId = friendId,
            CardData = new() { Id = cardId, SetId = setId },
            ExpiryDate = CollectionEnd(Time.UtcNow),
        };
        GameClientApi.SendCardCollection(request, onSuccess, Failure("send card to friend", onError));
    }

    /// <summary>An unreadable answer reaches <paramref name="onSuccess"/> as null.</summary>
    public void GetAllReceiveCard(Action<ReceivedCollectionsResponse?>? onSuccess, Action? onError) =>
        GameClientApi.GetReceivedCollections(UserId, includeClaimedCollections: false,
            ReadAs<ReceivedCollectionsResponse>(onSuccess, () => onSuccess?.Invoke(null),
                static _ => "Failed to Deserialize Friend Card Data"),
            Failure("fetch friend card", onError));

    public void ConfirmClaimCard(string transactionId, Action<string>? onSuccess, Action? onError)
    {
        // Only the two ids go out, without card data, so the transaction id has to be enough for
        // the server to find the card.
        var request = new ClaimCardCollectionRequest { TransactionId = transactionId, UserId = UserId };
        GameClientApi.ClaimCardCollection(request, onSuccess, Failure("confirm claim card", onError));
    }

    /// <summary>Asks for partners who played within the last <paramref name="lastUpdate"/> days.</summary>
    public void GetDragonNestSuggestUsers(int amount, int lastUpdate, Action<DragonNestSuggestResponse>? onSuccess, Action? onError)
    {
        if (!RequireUser("get suggested dragon nest coop", onError)) return;
        GameClientApi.GetDragonNestSuggestUsers(new() { UserId = UserId, Amount = amount, LastUpdateDays = lastUpdate },
            ReadAs(onSuccess, onError, static _ => "Failed to Deserialize Dragon Nest Suggest Data"),
            Failure("get dragon nest suggest users", onError));
    }

    public void GetReceivedDragonNestCoopRequests(Action<DragonNestRequestCoopResponse>? onSuccess, Action? onError)
    {
        // One constant serves the guard and the failure handler, so both name the same action.
        const string action = "get received dragon nest coop requests";
        if (!RequireUser(action, onError)) return;
        GameClientApi.GetReceivedDragonNestCoopRequests(UserId,
            ReadAs(onSuccess, onError, static _ => "Failed to Deserialize Dragon Nest Request Coop Data"),
            Failure(action, onError));
    }

    public void SendRequestCoopDragonNest(int dragonIndex, string coopId, long expiredDate, Action<string>? onSuccess, Action? onError)
    {
        const string action = "send request coop dragon nest";
        // The partner's id is checked only once the user check has passed, so a call that lacks
        // both ids reports one failure, not two.
        if (!RequireUser(action, onError) || !Require(coopId, $"Cannot {action}: Coop ID is empty", onError)) return;
        // dragonIndex and expiredDate are passed on unchanged, so the caller must supply them in
        // the numbering and time unit that the server uses.
        var request = new DragonNestCoopRequest
        {
            UserId = UserId,
            CoopUserId = coopId,
            DragonId = dragonIndex,
            ExpiredTimestamp = expiredDate,
        };
        GameClientApi.SendRequestCoopDragonNest(request, onSuccess, Failure(action, onError));
    }

    public void AcceptRequestCoopDragonNest(DragonNestRequestCoopData request, Action<string>? onSuccess, Action? onError)
    {
        const string action = "accept request coop dragon nest";
        if (!RequireUser(action, onError)) return;
        // The whole request record goes back with this player's id beside it; rejecting sends the
        // same two values and differs only in the client method.
        GameClientApi.AcceptRequestCoopDragonNest(new() { UserId = UserId, Request = request }, onSuccess, Failure(action, onError));
    }

    public void RejectRequestCoopDragonNest(DragonNestRequestCoopData request, Action<string>? onSuccess, Action? onError)
    {
        const string action = "reject request coop dragon nest";
        if (!RequireUser(action, onError)) return;
        GameClientApi.RejectRequestCoopDragonNest(new() { UserId = UserId, Request = request }, onSuccess, Failure(action, onError));
    }

    /// <summary>A collection runs for two months: January and February, March and April, and so on.</summary>
    private static DateTime CollectionEnd(DateTime today) =>
        new DateTime(today.Year, today.Month, 1).AddMonths(today.Month % 2 == 1 ? 2 : 1);
}

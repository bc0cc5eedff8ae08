using static Pexa.GameServer.RequestThrottler.RequestType;

namespace Pexa.GameServer;

// Leaderboards, collection cards, gift codes and the dragon nest.
public static partial class GameClientApi
{
    public static void WinLevel(WinLevelRequest levelData, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/data/{Package}/win-level")
            .Json(levelData).Authorized().Throttled(WIN_LEVEL).Timeout(ShortTimeout).Send(onSuccess, onError);

    public static void GetGlobalLeaderboards(string packageName, string? country, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/leaderboard/{packageName}/global-leaderboards").Query("country", country is "" ? null : country)
            .Throttled(LEADERBOARD).Send(onSuccess, onError);

    public static void SendCardCollection(SendCardCollectionRequest request, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/collection/{Package}/send-card")
            .Json(request).Authorized().Throttled(CARD_COLLECTION_SEND).Send(onSuccess, onError);

    public static void GetReceivedCollections(string userId, bool includeClaimedCollections,
        Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/collection/{Package}/get-collections/{userId}")
            .Query("includeClaimedCollections", includeClaimedCollections ? "true" : null)
            .Authorized().Throttled(CARD_COLLECTION_GET).Send(onSuccess, onError);

    public static void ClaimCardCollection(ClaimCardCollectionRequest request, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/collection/{Package}/claim-card")
            .Json(request).Authorized().Throttled(CARD_COLLECTION_CLAIM).Send(onSuccess, onError);

    public static void ValidateGiftCode(string code, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/giftcode/validate/{code.ToUpper()}").Send(onSuccess, onError);

    public static void RedeemGiftCode(GiftCodeRedeemRequest request, ResultCallback? onResult) =>
        ApiCall.Post($"/giftcode/redeem").Json(request).Send(onResult);

    public static void GetDragonNestSuggestUsers(DragonNestSuggestRequest data, Action<string>? onSuccess, ErrorCallback? onError) =>
        DragonNestCall().Json(data).Throttled(DRAGON_NEST_SUGGEST).Send(onSuccess, onError);

    /// <summary>The body is the bare id, not JSON.</summary>
    public static void GetReceivedDragonNestCoopRequests(string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        DragonNestCall().Body(userId).Throttled(DRAGON_NEST_RECEIVE_REQUEST).Send(onSuccess, onError);

    public static void SendRequestCoopDragonNest(DragonNestCoopRequest data, Action<string>? onSuccess, ErrorCallback? onError) =>
        DragonNestCall().Json(data).Send(onSuccess, onError);

    public static void AcceptRequestCoopDragonNest(DragonNestAcceptCoopRequest request,
        Action<string>? onSuccess, ErrorCallback? onError) =>
        DragonNestCall().Json(request).Send(onSuccess, onError);

    public static void RejectRequestCoopDragonNest(DragonNestRejectCoopRequest request,
        Action<string>? onSuccess, ErrorCallback? onError) =>
        DragonNestCall().Json(request).Send(onSuccess, onError);

    /// <summary>The dragon nest has no routes of its own: its requests go to the base address.</summary>
    private static ApiCall DragonNestCall() => new ApiCall("POST", path: "").Authorized();
}

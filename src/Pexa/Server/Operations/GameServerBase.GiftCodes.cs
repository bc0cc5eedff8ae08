/*
 * Redeems a gift code and turns the outcome into either granted rewards or a message that can be
 * shown to the player. RedeemGiftCode checks the login and the code, sends the request and picks a
 * path by HTTP status: GrantGift for OK, RefusalMessage for the rest. Both return the player's
 * message, and null from GrantGift stands for success. Rewards reach the game through the
 * OnGiftCodeRedeemed override.
 */
using System.Net;

namespace Pexa.GameServer;

public abstract partial class GameServerBase<TUserData>
{
    /// <summary>
    /// Shown for a status without a message of its own, and for an OK answer that could not be
    /// used.
    /// </summary>
    private const string TryAgainMessage = "Đã xảy ra lỗi, vui lòng thử lại";

    /// <summary><paramref name="onError"/> gets a message for the player, in Vietnamese.</summary>
    public void RedeemGiftCode(string? code, Action<GiftCodeRedeemResponse>? onSuccess, Action<string>? onError)
    {
        if (!Require(UserId, "[GiftCode] Cannot redeem: User ID is empty", () => onError?.Invoke("Vui lòng đăng nhập trước khi nhập mã")))
            return;
        if (string.IsNullOrWhiteSpace(code))
        {
            onError?.Invoke("Vui lòng nhập mã code");
            return;
        }
        // The code is sent trimmed and in upper case, so " abc12 " goes out as "ABC12".
        var request = new GiftCodeRedeemRequest { PackageName = GameClientApi.PackageName, Code = code.Trim().ToUpper(), UserId = UserId };
        GameClientApi.RedeemGiftCode(request, (status, text) =>
        {
            // On success GrantGift has already called onSuccess, so nothing is left to do here for
            // null.
            var failure = status == HttpStatusCode.OK ? GrantGift(text, onSuccess) : RefusalMessage(status, text);
            if (failure != null) onError?.Invoke(failure);
        });
    }

    /// <summary>A game that offers gift codes must override this and grant the rewards. Here they are only logged.</summary>
    protected virtual void OnGiftCodeRedeemed(GiftCodeRedeemResponse response)
    {
        Log.Info("[GiftCode] Rewards received: " + GeneralJson.Write(response.RewardDetails));
        Log.Warning("[GiftCode] OnGiftCodeRedeemed chưa được override — rewards chưa được apply vào game!");
    }

    /// <summary>Null on success, else the message for the player.</summary>
    private string? GrantGift(string text, Action<GiftCodeRedeemResponse>? onSuccess)
    {
        try
        {
            // An OK status alone is not enough: the body must also be readable and have Success
            // set.
            if (GeneralJson.Read<GiftCodeRedeemResponse>(text) is { Success: true } response)
            {
                Log.Info("[GiftCode] Redeem thành công: " + response.Message);
                // The override runs before onSuccess, so the callback can already show the granted
                // rewards.
                OnGiftCodeRedeemed(response);
                onSuccess?.Invoke(response);
                return null;
            }
            Log.Error("[GiftCode] Redeem response không hợp lệ: " + text);
        }
        catch (Exception error) { Log.Error("[GiftCode] Parse response lỗi: " + error.Message); }
        return TryAgainMessage;
    }

    /// <summary>
    /// A 409 gives the message for a used-up code. A 500 matches no case, so it is logged with the
    /// server's text and the player gets TryAgainMessage.
    /// </summary>
    private static string RefusalMessage(HttpStatusCode status, string text)
    {
        var message = status switch
        {
            HttpStatusCode.MovedPermanently => "Mã code đã hết hạn", // expired
            HttpStatusCode.Forbidden => "Bạn đã sử dụng mã này rồi", // this player has used it
            HttpStatusCode.NotFound => "Mã code không hợp lệ", // invalid
            HttpStatusCode.Conflict => "Mã code đã hết lượt sử dụng", // no uses left
            HttpStatusCode.NotExtended => "Mã code không còn hiệu lực", // withdrawn
            _ => null,
        };
        if (message == null) Log.Error($"[GiftCode] Lỗi không xác định: {status} - {text}");
        return message ?? TryAgainMessage;
    }
}

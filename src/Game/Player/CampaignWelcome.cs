using Analytics;
using Pexa;
using Pexa.Adjust;
using Vantle.Service;
using static LiveOps.IDs;

namespace LiveOps.Data;

/// <summary>Asks which campaign has brought a new player, and gives the segment and the first coins that it stands for.</summary>
public sealed class CampaignWelcome(DataManager data)
{
    private const int LastSession = 5, Attempts = 20;
    private const float AnswerWait = 5, RetryPause = 1, RemoteValuesPause = 1;

    private MiscModel Misc => data.MiscModel;
    private PlayerModel Player => data.PlayerModel;
    private bool IsNewcomer => data.DataCollection.session.SessionsTotal <= LastSession && !Player.data.noAds;
    private bool NeedsCampaign => IsNewcomer && string.IsNullOrEmpty(Misc.data.adjustCampaign);

    /// <summary>The segment that a campaign's name asks for; 0 when it names none. What follows a "(" is a remark.</summary>
    public static UserSegment DetermineUserSegment(string? campaign)
    {
        var name = (campaign ?? "").Split('(')[0].Trim().ToUpperInvariant();
        if (Has("MOLOCO")) return UserSegment.us_Moloco;
        var namesCountry = name.Replace("HYBRID", " ").Contains("BR") || Has("MX"); // the BR in HYBRID is no country
        if (Has("GG") && !namesCountry) return UserSegment.us_GGHybrid;
        if (Has("BLD_IAP", "BLENDED_IAP")) return UserSegment.us_BlendedIAP;
        if (Has("BLENDED", "HYBRID", "BLD")) return UserSegment.us_Blended;
        return Has("IAP") ? UserSegment.us_IAP : 0;

        bool Has(params string[] words) => words.Any(name.Contains);
    }

    /// <summary>Without an attribution service, as in tools, the player keeps his segment and his coins.</summary>
    public async Task RunAsync()
    {
        if (!IsNewcomer || !ServiceLocator.Global.TryGet<IAttributionClient>(out var client)) return;
        if (NeedsCampaign) await GetCampaignInfoAsync(client);
        if (Misc.data.startingCoinsSettled || !Player.IsUserSegmented) return;
        if (!FirebaseManager.IsStartFinished)
        {
            await Frames.UntilOrTimeout(static () => FirebaseManager.IsStartFinished, DataManager.RemoteValuesWait);
            await Frames.UnscaledSeconds(RemoteValuesPause);
        }
        data.Transact(GiveStartingCoins);
        // The player may be at home already, where nothing would fly them in.
        EventDispatcher.Raise(new RefreshCurrencyViewEvent([Currency.c_Coin]));
    }

    private bool GiveStartingCoins()
    {
        if (Misc.data.startingCoinsSettled) return false; // a cloud copy may have been imported meanwhile
        Misc.SettleStartingCoins();
        if (Player.data.coins == 0)
            data.AddCoins(data.UserSegmentConfig.start_coin, Constant.PLACEMENT_STARTING_COIN, Constant.PLACEMENT_STARTING_COIN);
        return true;
    }

    private async Task GetCampaignInfoAsync(IAttributionClient client)
    {
        var attribution = await FetchAdjustAttributionAsync(client);
        if (!NeedsCampaign) return; // a cloud copy may have brought its own campaign meanwhile
        var campaign = attribution?.Campaign ?? "";
        Misc.SetAdjustCampaign(campaign);

        // A player who has bought something before his campaign is known stays a buyer.
        var isBuyer = Player.UserSegmentation == UserSegment.us_BldPurchaser;
        var segment = DetermineUserSegment(campaign);
        if (!isBuyer) Player.SetUserSegmentation(segment == 0 ? UserSegment.us_Ads : segment, start: true);
        if (attribution != null) RFirebaseAnalytics.SetUserProperty("campaign_name", campaign);
    }

    /// <summary>Asks until an answer names a campaign, for two minutes at most. Then it gives the last answer, or null.</summary>
    private static async Task<Attribution?> FetchAdjustAttributionAsync(IAttributionClient client)
    {
        Attribution? last = null;
        for (var attempt = 1; attempt <= Attempts && string.IsNullOrEmpty(last?.Campaign); attempt++)
        {
            if (attempt > 1) await Frames.UnscaledSeconds(RetryPause);
            Log.Info($"Try to get campaign {attempt}");
            var answer = new TaskCompletionSource<Attribution?>();
            client.GetAttribution(attribution => answer.TrySetResult(attribution));
            await Frames.Next(); // the data manager finishes its start before a segment is set
            if (await Frames.UntilOrTimeout(() => answer.Task.IsCompleted, AnswerWait)) last = await answer.Task ?? last;
        }
        return last;
    }
}

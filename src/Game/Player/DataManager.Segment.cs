using Analytics;
using Pexa;
using Pexa.Adjust;
using Vantle.Service;
using static LiveOps.IDs;

namespace LiveOps.Data;

// A new player's segment follows from the campaign that brought him, and his starting coins from the segment.
public sealed partial class DataManager
{
    private const string StartingCoinPlacement = "_starting_coin";
    private const int LastCampaignSession = 5, AttributionAttempts = 20;
    private const float AttributionAnswerWait = 5, AttributionRetryPause = 1, RemoteValuesWait = 10, RemoteValuesPause = 1;

    private bool IsNewcomer => m_dataCollection.session.SessionsTotal <= LastCampaignSession && !PlayerData.noAds;
    private bool NeedsCampaign => IsNewcomer && string.IsNullOrEmpty(MiscModel.data.adjustCampaign);

    /// <summary>The segment that a campaign's name asks for; 0 when it names none. What follows a "(" is a remark.</summary>
    public static UserSegment DetermineUserSegmentByCampaign(string? campaign)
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
    private async Task LoadCampaignInfoAsync()
    {
        try
        {
            if (IsNewcomer && ServiceLocator.Global.TryGet<IAttributionClient>(out var client)) await WelcomeAsync(client);
        }
        catch (Exception error) { Log.Warning("The campaign step failed: " + error.Message); }
        await RaiseSegmentAdProviderEventAsync();
    }

    private async Task WelcomeAsync(IAttributionClient client)
    {
        if (NeedsCampaign) await GetCampaignInfoAsync(client);
        if (MiscModel.data.startingCoinsSettled || !PlayerModel.IsUserSegmented) return;
        if (!FirebaseManager.IsStartFinished)
        {
            await Frames.UntilOrTimeout(static () => FirebaseManager.IsStartFinished, RemoteValuesWait);
            await Frames.UnscaledSeconds(RemoteValuesPause);
        }
        Transact(GiveStartingCoins);
        // The player may be at home already, where nothing would fly them in.
        EventDispatcher.Raise(new RefreshCurrencyViewEvent([Currency.c_Coin]));
    }

    private bool GiveStartingCoins()
    {
        if (MiscModel.data.startingCoinsSettled) return false; // a cloud copy may have been imported meanwhile
        MiscModel.SettleStartingCoins();
        if (PlayerData.coins == 0) AddCoins(UserSegmentConfig.start_coin, StartingCoinPlacement, StartingCoinPlacement);
        return true;
    }

    private async Task GetCampaignInfoAsync(IAttributionClient client)
    {
        var attribution = await FetchAdjustAttributionAsync(client);
        if (!NeedsCampaign) return; // a cloud copy may have brought its own campaign meanwhile
        var campaign = attribution?.Campaign ?? "";
        MiscModel.SetAdjustCampaign(campaign);

        // A player who has bought something before his campaign is known stays a buyer.
        var isBuyer = PlayerModel.UserSegmentation == UserSegment.us_BldPurchaser;
        var segment = DetermineUserSegmentByCampaign(campaign);
        if (!isBuyer) PlayerModel.SetUserSegmentation(segment == 0 ? UserSegment.us_Ads : segment, start: true);
        if (attribution != null) RFirebaseAnalytics.SetUserProperty("campaign_name", campaign);
    }

    /// <summary>Asks until an answer names a campaign, for two minutes at most. Then it gives the last answer, or null.</summary>
    private static async Task<Attribution?> FetchAdjustAttributionAsync(IAttributionClient client)
    {
        Attribution? last = null;
        for (var attempt = 1; attempt <= AttributionAttempts && string.IsNullOrEmpty(last?.Campaign); attempt++)
        {
            if (attempt > 1) await Frames.UnscaledSeconds(AttributionRetryPause);
            Log.Info($"Try to get campaign {attempt}");
            var answer = new TaskCompletionSource<Attribution?>();
            client.GetAttribution(attribution => answer.TrySetResult(attribution));
            await Frames.Next(); // the data manager finishes its start before a segment is set
            if (await Frames.UntilOrTimeout(() => answer.Task.IsCompleted, AttributionAnswerWait)) last = await answer.Task ?? last;
        }
        return last;
    }
}

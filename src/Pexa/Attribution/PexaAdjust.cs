/*
 * Registers itself as a service when created; at its start it subscribes to purchases, then starts
 * the client and sets off two independent inquiries, one for the device's id and one for the
 * campaign. Their answers arrive later through callbacks, so the id and the campaign stay null for
 * a while. Everything hinges on _client: until InitAdjust has set it, reports are dropped and not
 * queued. The service's answers to events are kept in a bounded list for the debug canvas.
 */
namespace Pexa.Adjust;

/// <summary>
/// The game's way to the attribution service: learns the device's id and its campaign, and reports revenue. It must start
/// after the purchase manager has registered.
/// </summary>
public sealed class PexaAdjust : Component, IAdjustService, IAdjustEventCallbackListProvider
{
    /// <summary>
    /// An attempt that runs into this timeout is followed by a pause of AdIdRetrySeconds, so a
    /// silent service is asked about every 11 seconds.
    /// </summary>
    private const int AdIdTimeoutMilliseconds = 10000;
    private const float AdIdRetrySeconds = 1, AttributionRetrySeconds = 5;
    private const string Masked = "***";
    private const int MostAnswersKept = 300;
    private const string _orangicCampaign = "organic";
    private static readonly PexaPrefs<bool> _forceSandboxMode = new("pexa_adjust_force_sandbox_mode", false);

    private static readonly string[] _iapCampaigns = ["iap"];
    private static readonly string[] _blendedCampaigns = ["blended", "bld", "hybrid"];
    private static readonly string[] _googleCampaigns = ["gg"];
    private static readonly string[] _googleCampaignsExclude = ["br", "mx"];
    private static readonly string[] _tapjoyCampaigns = ["tapjoy"];

    private AdjustConfig? _config;
    /// <summary>Null until the service has been started.</summary>
    private IAttributionClient? _client;
    /// <summary>
    /// Counts the empty answers still allowed. With 20 tries and 5 seconds between them, the last
    /// question comes at least 95 seconds after the first.
    /// </summary>
    private int _getAtributionRetryCount = 20;
    private readonly List<EventWithStatus> _eventWithStatusList = [];

    public static bool IsForceSandboxMode => _forceSandboxMode.Value;

    public string? AppToken { get; private set; }
    public AttributionEnvironment Environment { get; private set; }
    /// <summary>Null until it is known.</summary>
    public string? CampaignName { get; private set; }
    /// <summary>Null until it is known.</summary>
    public string? AdjustId { get; private set; }

    public string? GetAdid() => AdjustId;
    public string? GetCampaign() => CampaignName;

    /// <summary>Quits the game: the service reads its environment only at the start.</summary>
    public static void SwitchSandboxMode()
    {
        _forceSandboxMode.Value = !_forceSandboxMode.Value;
        Application.Quit();
    }

    /// <summary>
    /// Registered under both interfaces and its own type, so callers may find it before InitAdjust
    /// has run; they then get null for id and campaign.
    /// </summary>
    protected override void OnCreated() =>
        ServiceLocator.Global.Register<IAdjustService>(this).Register(this).Register<IAdjustEventCallbackListProvider>(this);

    protected override void OnStart()
    {
        InitPurchasing();
        InitAdjust();
    }

    private void InitPurchasing()
    {
        // Looks for the purchase service just once. One that registers later is not subscribed to,
        // and its purchases do not reach TrackEventIap.
        if (ServiceLocator.Global.TryGet<IIapService>(out var purchases)) purchases.RegisterOnPurchaseSuccess(TrackEventIap);
        else Debugger.LogWarning("IapService is not exist, please check if you have implemented IIapService.", AdjustConst.DEBUG_TAG);
    }

    private void InitAdjust()
    {
        _config = AdjustConfig.Instance;
        // Without a config _client stays null, which turns the tracking methods into no-ops.
        if (_config == null) return;
        AppToken = _config.AppToken;
        // The tester's switch can only force the sandbox; when it is off, the config decides, and
        // that may be the sandbox as well.
        Environment = IsForceSandboxMode ? AttributionEnvironment.Sandbox : _config.Environment;
        _client = IGlobalService<IAttributionClient>.Global;
        if (_client == null) return;
        // The client must be started before it is asked anything. The callbacks go in with the
        // start, so an attribution that changes while the first question is open still arrives.
        _client.Start(new(AppToken, Environment, ELogLevel.Error, EventSuccessCallback, EventFailureCallback, AttributionChangedDelegate));
        TryGetAdId();
        TryGetAttribution();
        LogInfo($"Init Adjust: {AppToken}-{Environment}");
    }

    /// <summary>
    /// The client cannot be null here: the first call follows the check in InitAdjust, and later
    /// ones follow an answer of that client.
    /// </summary>
    private void TryGetAdId() => _client!.GetAdid(AdIdTimeoutMilliseconds, OnGetAdId);

    private void OnGetAdId(string? adId)
    {
        // Unlike the campaign, the id is asked for without a limit of tries, until a text that is
        // not empty comes.
        if (string.IsNullOrEmpty(adId))
        {
            StartRoutine(AskForAdIdAgain());
            return;
        }
        AdjustId = adId;
        LogInfo("Adjust AdId: " + adId);
    }

    // Without the pause, a service that answers at once would be asked in an endless loop.
    private IEnumerator AskForAdIdAgain()
    {
        yield return Pause.RealSeconds(AdIdRetrySeconds);
        TryGetAdId();
    }

    private static void LogInfo(string message) => Debugger.LogInfo(message, AdjustConst.DEBUG_TAG);

    // The campaign that brought the player, and its kind.

    /// <summary>A player whose campaign is unknown counts as organic.</summary>
    public ECampaignType GetCampaignType()
    {
        if (string.IsNullOrWhiteSpace(CampaignName)) return ECampaignType.Organic;
        var name = CampaignName.ToLowerInvariant();
        // The name is searched for fragments, and the order of the tests settles names that hold
        // several: "iap_gg_us" is Iap, because "iap" is tested before "gg".
        if (_blendedCampaigns.Any(name.Contains)) return ECampaignType.Blended;
        if (_iapCampaigns.Any(name.Contains)) return ECampaignType.Iap;
        // An excluded fragment only rules out Google, and the later tests still apply: "gg_mx_01"
        // ends as Ads, "gg_mx_tapjoy" as Tapjoy.
        if (_googleCampaigns.Any(name.Contains) && !_googleCampaignsExclude.Any(name.Contains)) return ECampaignType.Google;
        if (_tapjoyCampaigns.Any(name.Contains)) return ECampaignType.Tapjoy;
        // A known name without a familiar fragment counts as Ads, whereas a missing name was
        // answered as Organic above.
        return name.Contains(_orangicCampaign) ? ECampaignType.Organic : ECampaignType.Ads;
    }

    private void TryGetAttribution()
    {
        if (_getAtributionRetryCount > 0) _client!.GetAttribution(OnGetAttribution);
    }

    private void OnGetAttribution(Attribution? attribution)
    {
        // Matches only a campaign with at least one character, so a null answer, a null campaign
        // and an empty one all lead to another try.
        if (attribution is { Campaign: { Length: > 0 } campaign })
        {
            OnGetCampaign(campaign);
            return;
        }
        _getAtributionRetryCount--;
        StartRoutine(PexaGo.InvokeRoutine(TryGetAttribution, AttributionRetrySeconds));
    }

    private void AttributionChangedDelegate(Attribution attribution)
    {
        LogInfo("Adjust Attribution Changed: " + attribution.Campaign);
        // A change that names no campaign is logged only; the name learned earlier stays.
        if (!string.IsNullOrWhiteSpace(attribution.Campaign)) OnGetCampaign(attribution.Campaign);
    }

    private void OnGetCampaign(string campaign)
    {
        CampaignName = campaign;
        LogInfo("Adjust Campaign: " + campaign);
    }

    // What is reported to the attribution service, and what it answers. Nothing is sent while it has not been started.

    /// <summary>The last answers, the oldest first.</summary>
    public IReadOnlyList<EventWithStatus> CallbackEventList => _eventWithStatusList;

    public void TrackEvent(string adjustToken) => _client?.TrackEvent(new(adjustToken));
    public void TrackAdRevenue(AdjustAdRevenue adRevenue) => _client?.TrackAdRevenue(adRevenue);

    public void TrackEventIap(StorePurchase purchaseEventArgs)
    {
        // A purchase can be reported before InitAdjust has run or when it gave up early; it is
        // then left out without a log line.
        if (_client == null || _config == null) return;
        var product = purchaseEventArgs.Product;
        Log.Info("Purchase event token: " + _config.IapToken);
        // ForPurchase takes the store's share and taxes off the price, so a price of 10 is
        // reported as revenue of about 6.5, while the log line below shows the full price.
        _client.VerifyAndTrackPurchase(AttributionEvent.ForPurchase(_config.IapToken, product), VerifyEventIapCallback);
        LogInfo($"Track IAP: {product.Id}, price: {product.Price}, currency: {product.Currency}, "
            + $"transactionId: {purchaseEventArgs.TransactionId}, payload: {Masked}, purchaseToken: {Masked}");
    }

    private static void VerifyEventIapCallback(PurchaseVerification result)
    {
        Log.Info("Verification status: " + result.Status);
        Log.Info("Code: " + result.Code);
        Log.Info("Message: " + result.Message);
    }

    private void EventSuccessCallback(EventAnswer e) => Record("Adjust Success Event: ", e, isSuccess: true);
    private void EventFailureCallback(EventAnswer e) => Record("Adjust Failed Event: ", e, isSuccess: false);

    private void Record(string heading, EventAnswer e, bool isSuccess)
    {
        Log.Info(heading + e.EventToken);
        Log.Info("Event time: " + e.Timestamp);
        // Making room before adding keeps the list at 300 entries or fewer. Testing for equality
        // is enough, because entries are added only here, one at a time.
        if (_eventWithStatusList.Count == MostAnswersKept) _eventWithStatusList.RemoveAt(0);
        _eventWithStatusList.Add(new(e.EventToken, e.Timestamp, isSuccess, e.Message, e.JsonResponse));
    }
}

/// <summary>The constants of the attribution wrapper.</summary>
public static class AdjustConst
{
    public const string DEBUG_TAG = "Adjust";
}

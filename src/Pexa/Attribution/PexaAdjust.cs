namespace Pexa.Adjust;

/// <summary>
/// The game's way to the attribution service: learns the device's id and its campaign, and reports revenue. It must start
/// after the purchase manager has registered.
/// </summary>
public sealed partial class PexaAdjust : Component, IAdjustService, IAdjustEventCallbackListProvider
{
    private const int AdIdTimeoutMilliseconds = 10000;
    private const float AdIdRetrySeconds = 1, AttributionRetrySeconds = 5;
    private static readonly PexaPrefs<bool> _forceSandboxMode = new("pexa_adjust_force_sandbox_mode", false);

    private AdjustConfig? _config;
    /// <summary>Null until the service has been started.</summary>
    private IAttributionClient? _client;
    private int _getAtributionRetryCount = 20;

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

    protected override void OnCreated() =>
        ServiceLocator.Global.Register<IAdjustService>(this).Register(this).Register<IAdjustEventCallbackListProvider>(this);

    protected override void OnStart()
    {
        InitPurchasing();
        InitAdjust();
    }

    private void InitPurchasing()
    {
        if (ServiceLocator.Global.TryGet<IIapService>(out var purchases)) purchases.RegisterOnPurchaseSuccess(TrackEventIap);
        else Debugger.LogWarning("IapService is not exist, please check if you have implemented IIapService.", AdjustConst.DEBUG_TAG);
    }

    private void InitAdjust()
    {
        _config = AdjustConfig.Instance;
        if (_config == null) return;
        AppToken = _config.AppToken;
        Environment = IsForceSandboxMode ? AttributionEnvironment.Sandbox : _config.Environment;
        _client = IGlobalService<IAttributionClient>.Global;
        if (_client == null) return;
        _client.Start(new(AppToken, Environment, ELogLevel.Error, EventSuccessCallback, EventFailureCallback, AttributionChangedDelegate));
        TryGetAdId();
        TryGetAttribution();
        LogInfo($"Init Adjust: {AppToken}-{Environment}");
    }

    private void TryGetAdId() => _client!.GetAdid(AdIdTimeoutMilliseconds, OnGetAdId);

    private void OnGetAdId(string? adId)
    {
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
}

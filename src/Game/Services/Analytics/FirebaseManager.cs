using System.Globalization;
using System.Reflection;
using Orlexia.Shared;
using Pexa;
using Vantle.Service;
using IRemoteConfig = Pexa.IRemoteConfig;

namespace Analytics;

/// <summary>
/// The game's gateway to analytics and remote values, also for the SDK and the live-ops modules. Events sent before it has started are
/// dropped.
/// </summary>
public sealed class FirebaseManager : IFirebaseTracking, IRemoteConfig, IRemoteConfigService
{
    private const string BucketKey = "ABBucket";
    private const int Buckets = 30;
    private const int MostRefetches = 3;
    private const float RefetchPause = 1.5f;

    private static readonly Dictionary<Type, PropertyInfo[]> s_reports = [];
    private static readonly PerRun<FirebaseManager?> s_instance = new();
    private static readonly PerRun<bool> s_hasStartedAds = new();
    private static readonly PerRun<bool> s_isDataFetched = new();
    private static readonly PerRun<bool> s_isFetching = new();

    private FirebaseManager()
    {
        ServiceLocator.Global.Register<IFirebaseTracking>(this).Register<IRemoteConfig>(this);
        ServiceRegistry.Register<IRemoteConfigService>(this);
    }

    public static FirebaseManager Instance => s_instance.Value ??= new();

    public bool IsFirebaseReady => RFirebase.Initialized;

    /// <summary>True once the start is over: the ad service listens, and this launch's remote values have come or will not come.</summary>
    public static bool IsStartFinished => s_hasStartedAds.Value && !IsFetching;

    /// <summary>Starts analytics, remote values and the ads. Nobody has to wait for it.</summary>
    public void Init()
    {
        IsFetching = true;
        RFirebase.Init(started =>
        {
            if (started) FetchUntilInBucket().Forget(nameof(FirebaseManager));
            else IsFetching = false; // the values of the last run stay in force
            // The ads start even if the first reports throw.
            if (started) Guard.Run(IntroducePlayer, nameof(FirebaseManager));
            if (ServiceLocator.Global.TryGet<IAdService>(out var ads)) ads.Init();
            s_hasStartedAds.Value = true;
        });
    }

    /// <summary>Sends a report: its first property names the event, the others are the parameters in their order.</summary>
    public void LogEvent(object eventType)
    {
        if (!IsFirebaseReady) return;
        var members = Members(eventType);
        LogEvent((string)members[0].Value, members[1..]);
    }

    /// <summary>A report's properties as texts. Absent texts and members called NONE are left out.</summary>
    internal static List<(string Name, object Value)> Members(object report)
    {
        if (!s_reports.TryGetValue(report.GetType(), out var properties))
            s_reports[report.GetType()] = properties = [.. report.GetType().GetProperties().OrderBy(static p => p.MetadataToken)];
        var members = new List<(string, object)>();
        foreach (var property in properties)
            if (property.GetValue(report) is { } value && Convert.ToString(value, CultureInfo.InvariantCulture) is { } text and not "NONE")
                members.Add((property.Name, text));
        return members;
    }

    public void LogEvent(string eventName, IReadOnlyList<(string Name, object Value)> parameters) =>
        Guard.Run(() => RFirebaseAnalytics.LogEvent(eventName, parameters), nameof(FirebaseManager));

    public void SetUserProperties(USER_PROPERTIES eventType) => SetUserProperty(eventType.user_properties.ToString(), eventType.value);

    /// <summary>Sets a user property. It never throws: it follows the report of a win, and must not cost the player the coins.</summary>
    public void SetUserProperty(string propertyName, string propertyValue) =>
        Guard.Run(() => RFirebaseAnalytics.SetUserProperty(propertyName, propertyValue), nameof(FirebaseManager));

    // What the service learns about the player when it has started.

    private void IntroducePlayer()
    {
        IESetUserId().Forget(nameof(FirebaseManager));
        Tracker.LogScreen("Loading First Open");
        SetUserPropertiesBucket();
    }

    /// <summary>The attribution service may need a while before it knows the device.</summary>
    private static async Task IESetUserId()
    {
        if (!ServiceLocator.Global.TryGet<IAdjustService>(out var attribution)) return;
        string? id;
        while (string.IsNullOrEmpty(id = attribution.GetAdid())) await Frames.RealSeconds(1);
        DataManager.Instance.MiscModel.SetAdjustId(id);
        RFirebaseAnalytics.SetUserId(id);
    }

    /// <summary>Draws the installation's A/B bucket once, and reports it.</summary>
    private void SetUserPropertiesBucket()
    {
        if (Preferences.GetInt(BucketKey, -1) == -1) Preferences.Set(BucketKey, new RandomSource(Dice.NewSeed()).Range(0, Buckets));
        var bucket = Preferences.GetInt(BucketKey);
        SetUserProperty("ab_bucket", bucket.ToString(CultureInfo.InvariantCulture));
        SetUserProperty("ab_bucket_group", bucket switch
        {
            >= 10 and < 20 => "bucket_two",
            >= 20 and < Buckets => "bucket_three",
            _ => "bucket_one",
        });
    }

    /// <summary>Whether fresh remote values have come in this launch.</summary>
    public static bool IsDataFetched { get => s_isDataFetched.Value; private set => s_isDataFetched.Value = value; }
    /// <summary>True while this launch's remote values are on their way. Without an answer nobody waits for one.</summary>
    public static bool IsFetching { get => s_isFetching.Value; private set => s_isFetching.Value = value; }
    bool IRemoteConfig.IsDataFetched => IsDataFetched;

    /// <summary>Called whenever fresh values are in force.</summary>
    public Action? OnFetched { get; set; }
    Action? IRemoteConfigService.OnRemoteConfigFetched { get => OnFetched; set => OnFetched = value; }

    public string GetRemoteConfigData(string key, string defaultValue) =>
        RFirebaseRemote.GetGenericValue(key, "") is { Length: > 0 } value ? value : defaultValue;

    /// <summary>The service may need a moment to put a new player into an experiment: until then it is asked again.</summary>
    private async Task FetchUntilInBucket()
    {
        var remote = DataConfigCollection.Instance.remote;
        var shippedTheme = remote.enable_korea_theme.value;
        var shippedItem = remote.enable_korea_item.value;
        RFirebaseRemote.OnFetched += () =>
        {
            ResolveKoreaThemeConfig(shippedTheme, shippedItem);
            AssetsCollection.Instance.CacheWorldCupBgConfig();
            OnFetched?.Invoke();
            IsDataFetched = true;
        };
        for (var refetching = 0; ; await Frames.RealSeconds(RefetchPause * ++refetching))
        {
            try { await RFirebaseRemote.Init(remote); }
            finally { IsFetching = false; }
            if (!RFirebaseRemote.Fetched) return;
            var inBucket = Flag("in_bucket") == true;
            Debug.Log($"Use in bucket: {inBucket}");
            if (inBucket || refetching == MostRefetches) return;
        }
    }

    private static void ResolveKoreaThemeConfig(bool shippedTheme, bool shippedItem)
    {
        Guard.Run(Resolve, nameof(FirebaseManager));

        void Resolve() =>
            KoreaThemeConfig.Resolve(Flag(KoreaThemeConfig.KEY_THEME) ?? shippedTheme, Flag(KoreaThemeConfig.KEY_ITEM) ?? shippedItem);
    }

    /// <summary>What the service holds now. The framework would answer with a key's first value of this launch.</summary>
    private static bool? Flag(string key) => RFirebaseRemote.Service?.Find(key)?.ToLowerInvariant() switch
    {
        "true" or "1" => true,
        "false" or "0" => false,
        _ => null,
    };
}

using System.Globalization;
using System.Reflection;
using LiveOps.Config;
using LiveOps.Data;
using Pexa;
using Runtime;
using Vantle.Service;
using IRemoteConfig = Pexa.IRemoteConfig;

namespace Analytics;

/// <summary>
/// The game's one way out to analytics and in from remote values, for its own code and for the SDK. What is sent before
/// the start is dropped.
/// </summary>
public sealed class FirebaseManager : IFirebaseTracking, IRemoteConfig
{
    private const string BucketKey = "ABBucket";
    private const int Buckets = 30, MostRefetches = 3;
    private static readonly Dictionary<Type, PropertyInfo[]> s_reports = [];
    private static FirebaseManager? s_instance;

    static FirebaseManager() => App.Stopped += static () => (s_instance, IsDataFetched) = (null, true);

    private FirebaseManager() => ServiceLocator.Global.Register<IFirebaseTracking>(this).Register<IRemoteConfig>(this);

    public static FirebaseManager Instance => s_instance ??= new();

    /// <summary>False only while this launch's remote values are on their way.</summary>
    public static bool IsDataFetched { get; private set; } = true;
    bool IRemoteConfig.IsDataFetched => IsDataFetched;

    /// <summary>Starts analytics, remote values and the ads. Nobody has to wait for it.</summary>
    public void Init()
    {
        IsDataFetched = false;
        RFirebase.Init(started =>
        {
            if (started) IntroducePlayer();
            if (IGlobalService<IAdService>.Exist) IGlobalService<IAdService>.Global!.Init();
            FetchUntilInBucket().Forget(nameof(FirebaseManager));
        });
    }

    private static async Task FetchValues()
    {
        var remote = DataConfigCollection.Instance.remote;
        try
        {
            await RFirebaseRemote.Init(remote);
            // Asked anew: the set of remote values holds what this launch shows.
            if (RFirebaseRemote.Fetched)
                KoreaThemeConfig.Resolve(RFirebaseRemote.GetGenericValue(KoreaThemeConfig.KEY_THEME, false), RFirebaseRemote.GetGenericValue(KoreaThemeConfig.KEY_ITEM, false));
        }
        finally { IsDataFetched = true; }
    }

    /// <summary>The service may need a moment to put a new player into an experiment: until then it is asked again.</summary>
    private static async Task FetchUntilInBucket()
    {
        await FetchValues();
        for (var again = 1; again <= MostRefetches && RFirebaseRemote.Fetched && !IsInBucket(); again++)
        {
            await Frames.RealSeconds(1.5f * again);
            await FetchValues();
        }

        // Not through the framework, which keeps a key's first answer.
        static bool IsInBucket() => RFirebaseRemote.Service?.Find("in_bucket") is "true" or "1";
    }

    private static void IntroducePlayer()
    {
        Tracker.LogEventScreenTracking(new() { screen_name = "Loading First Open" });
        if (!Preferences.Has(BucketKey)) Preferences.Set(BucketKey, new RandomSource(Dice.NewSeed()).Range(0, Buckets));
        var bucket = Preferences.GetInt(BucketKey);
        RFirebaseAnalytics.SetUserProperty("ab_bucket", bucket.ToString(CultureInfo.InvariantCulture));
        RFirebaseAnalytics.SetUserProperty("ab_bucket_group", bucket switch
        {
            >= 10 and < 20 => "bucket_two",
            >= 20 and < Buckets => "bucket_three",
            _ => "bucket_one",
        });
        KeepAttributionId().Forget(nameof(FirebaseManager));
    }

    /// <summary>The attribution service may need a while before it knows the device.</summary>
    private static async Task KeepAttributionId()
    {
        if (!ServiceLocator.Global.TryGet<IAdjustService>(out var attribution)) return;
        string? id;
        while (string.IsNullOrEmpty(id = attribution.GetAdid())) await Frames.RealSeconds(1);
        DataManager.Instance.MiscModel.SetAdjustId(id);
        RFirebaseAnalytics.SetUserId(id);
    }

    /// <summary>
    /// Sends a report: its first property names the event, the others are the parameters in their order. Absent texts and
    /// members called NONE are left out.
    /// </summary>
    public void LogEvent(object report)
    {
        if (!RFirebaseAnalytics.initialized) return;
        if (!s_reports.TryGetValue(report.GetType(), out var properties))
            s_reports[report.GetType()] = properties = report.GetType().GetProperties();
        var parameters = new List<(string, object)>();
        foreach (var property in properties.AsSpan(1))
            if (property.GetValue(report) is { } value && Convert.ToString(value, CultureInfo.InvariantCulture) is { } text and not "NONE")
                parameters.Add((property.Name, text));
        LogEvent(properties[0].GetValue(report)!.ToString()!, parameters);
    }

    public void LogEvent(string eventName, IReadOnlyList<(string Name, object Value)> parameters)
    {
        try { RFirebaseAnalytics.LogEvent(eventName, parameters); }
        catch (Exception error) { Log.Exception(error, nameof(FirebaseManager)); }
    }

    public void SetUserProperty(string propertyName, string propertyValue) => RFirebaseAnalytics.SetUserProperty(propertyName, propertyValue);

    public string GetRemoteConfigData(string key, string defaultValue) =>
        RFirebaseRemote.GetGenericValue(key, "") is { Length: > 0 } value ? value : defaultValue;
}

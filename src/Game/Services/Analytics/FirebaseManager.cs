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
public sealed partial class FirebaseManager : IFirebaseTracking, IRemoteConfig, IRemoteConfigService
{
    private static readonly Dictionary<Type, PropertyInfo[]> s_reports = [];
    private static readonly PerRun<FirebaseManager?> s_instance = new();
    private static readonly PerRun<bool> s_hasStartedAds = new();

    private FirebaseManager()
    {
        ServiceLocator.Global.Register<IFirebaseTracking>(this).Register<IRemoteConfig>(this);
        ServiceRegistry.Register<IRemoteConfigService>(this);
    }

    public static FirebaseManager Instance => s_instance.Value ??= new();

    public bool IsFirebaseReady => RFirebase.Initialized;

    /// <summary>True once the start is over: the ad service listens, and this launch's remote values have come or will not come.</summary>
    public static bool IsStartFinished => s_hasStartedAds.Value && IsDataFetched;

    /// <summary>Starts analytics, remote values and the ads. Nobody has to wait for it.</summary>
    public void Init()
    {
        IsDataFetched = false;
        RFirebase.Init(started =>
        {
            FetchUntilInBucket().Forget(nameof(FirebaseManager));
            // The ads start even if the first reports throw.
            if (started) Guard.Run(IntroducePlayer, nameof(FirebaseManager));
            if (IGlobalService<IAdService>.Exist) IGlobalService<IAdService>.Global!.Init();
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
}

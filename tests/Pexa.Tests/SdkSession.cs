/*
 * Gives SDK tests a headless app and a game that plays three roles: source of remote values,
 * receiver of tracking events and keeper of the remove-ads status. The constructor registers the
 * one Game object for all three, so a test changes Values before the SDK reads them and looks at
 * Events and Properties afterwards.
 */
using Pexa;

namespace PexaTests;

/// <summary>A running app in which a small game has introduced itself to the SDK.</summary>
public abstract class SdkSession : IDisposable
{
    protected readonly HeadlessApp App = new();
    protected readonly SmallGame Game = new();

    protected SdkSession() =>
        ServiceLocator.Global.Register<IRemoteConfig>(Game).Register<IFirebaseTracking>(Game).Register<IRemoveAdsStatus>(Game);

    public void Dispose() => App.Dispose();

    /// <summary>What the game tells the SDK, and hears from it.</summary>
    protected sealed class SmallGame : IRemoteConfig, IFirebaseTracking, IRemoveAdsStatus
    {
        /// <summary>
        /// The default record names one ad unit for each format, which is enough for a test that
        /// sets no record of its own.
        /// </summary>
        public readonly Dictionary<string, string> Properties = [], Values = new()
        {
            ["ad_max_data"] = """{"DefaultAdUnitData":{"interstitialId":"i","rewardedVideoId":"r","bannerId":"b"}}""",
        };
        public readonly List<(string Name, Dictionary<string, object> Parameters)> Events = [];

        public IEnumerable<Dictionary<string, object>> Steps =>
            Events.Where(static e => e.Name == "ad_track").Select(static e => e.Parameters);
        public bool IsDataFetched { get; set; } = true;
        public bool IsRemoveAds { get; set; }
        public string GetRemoteConfigData(string key, string defaultValue) => Values.GetValueOrDefault(key, defaultValue);
        /// <summary>
        /// A parameter name that occurs twice in one event throws in ToDictionary, so duplicates
        /// fail the test.
        /// </summary>
        public void LogEvent(string eventName, IReadOnlyList<(string Name, object Value)> parameters) =>
            Events.Add((eventName, parameters.ToDictionary(static p => p.Name, static p => p.Value)));
        public void SetUserProperty(string propertyName, string propertyValue) => Properties[propertyName] = propertyValue;
    }
}

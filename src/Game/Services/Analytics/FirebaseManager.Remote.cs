using Orlexia.Shared;
using Vantle.Service;
using IRemoteConfig = Pexa.IRemoteConfig;

namespace Analytics;

public sealed partial class FirebaseManager
{
    private const int MostRefetches = 3;
    private const float RefetchPause = 1.5f;

    private static readonly PerRun<bool> s_isDataFetched = new(() => true);

    /// <summary>False only while this launch's remote values are on their way.</summary>
    public static bool IsDataFetched { get => s_isDataFetched.Value; private set => s_isDataFetched.Value = value; }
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
        };
        for (var refetching = 0; ; await Frames.RealSeconds(RefetchPause * ++refetching))
        {
            try { await RFirebaseRemote.Init(remote); }
            finally { IsDataFetched = true; } // without an answer nobody waits for one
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

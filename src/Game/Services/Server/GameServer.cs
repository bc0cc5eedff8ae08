using Pexa;
using Pexa.GameServer;
using Vantle.Data.JObject;

namespace LiveOps;

/// <summary>The game's front to its server: it tells the SDK what a profile holds, and keeps the leaderboards.</summary>
public sealed class GameServer : GameServerBase<CloudData>
{
    /// <summary>After a failed load, the next try comes this much of the interval early.</summary>
    private const float EarlierAfterFailure = .2f;

    private static readonly PerRun<GameServer?> m_Instance = new();

    public int m_leaderboardCacheIntervalSeconds = 600;

    private readonly List<Action<bool>> m_waitingForLeaderboards = [];
    private double? m_lastLeaderboardFetchTime;
    private bool m_loadingLeaderboards;
    private bool m_fetchedLeaderboards;
    private RPlayerPrefList<LeaderboardRecordData>? m_globalLeaderboardRecordsCache;
    private RPlayerPrefList<LeaderboardRecordData>? m_countryLeaderboardRecordsCache;

    /// <summary>Created at first use. It outlives all scenes.</summary>
    public static GameServer Instance => m_Instance.Value ?? Create();

    public SaveDataCollection SaveDataCollection => SaveDataCollection.Instance;

    private static GameServer Create()
    {
        var server = new GameServer();
        Scenes.Kept.Add(new SceneObject(nameof(GameServer)) { server });
        return server;
    }

    protected override void OnCreated()
    {
        if (m_Instance.Value != null)
        {
            Owner.Destroy();
            return;
        }
        m_Instance.Value = this;
        base.OnCreated();
    }

    protected override CloudData GetLocalUserData() => new()
    {
        GameDatas = SaveDataCollection.GetData().ToDictionary(static entry => entry.Key, static entry => StoredForm(entry.Value)),
        LastActive = TimeHelper.GetNowTimestamp(true),
        ActiveTime = (int)MathF.Round(SaveDataCollection.session.ActiveTime),
        Version = RUtil.GetVersionInt(Application.Version),
    };

    protected override int GetCurrentLevel() => SaveDataCollection.player.Level;

    protected override PlayerInfo GetPlayerInfo() => new()
    {
        Name = SaveDataCollection.player.UserName,
        Country = SaveDataCollection.misc.Country,
        Avatar = SaveDataCollection.player.Avatar,
        Frame = SaveDataCollection.player.AvatarFrame,
    };

    protected override string? GetAdjustId() =>
        ServiceLocator.Global.TryGet<IAdjustService>(out var attribution) ? attribution.GetAdid() : null;

    /// <summary>A record travels as it is stored, with its private saved fields and without its properties.</summary>
    private static object StoredForm(object record) => GeneralJson.Parse(((JObjectData)record).ToJson());

    // The leaderboards of the world and of the player's country. The last rows are kept in the preferences.

    /// <summary>The last rows, best first. Empty until <see cref="LoadLeaderboards"/> was called in this launch.</summary>
    public List<LeaderboardRecordData> CachedGlobalLeaderboardRecords => m_globalLeaderboardRecordsCache?.Values ?? [];
    /// <inheritdoc cref="CachedGlobalLeaderboardRecords"/>
    public List<LeaderboardRecordData> CachedCountryLeaderboardRecords => m_countryLeaderboardRecordsCache?.Values ?? [];

    /// <summary>
    /// Refreshes the cached rows unless they are recent, and calls back once with whether the server has answered.
    /// Without a server, or with recent rows, the callback runs before this returns.
    /// </summary>
    public void LoadLeaderboards(Action<bool>? onLoaded)
    {
        if (!GameClientApi.HasServer || Time.RealNow - m_lastLeaderboardFetchTime < m_leaderboardCacheIntervalSeconds)
        {
            onLoaded?.Invoke(m_fetchedLeaderboards);
            return;
        }
        if (onLoaded != null) m_waitingForLeaderboards.Add(onLoaded);
        if (!m_loadingLeaderboards) LoadLeaderboardsAsync().Forget(nameof(LoadLeaderboards));
    }

    /// <summary>A player without a name gets a made-up one, always the same for the same user id.</summary>
    public static LeaderboardRecordData ConvertToRecordData(LeaderboardData data)
    {
        var typed = data.playerInfo.Name ?? "";
        var madeUp = typed.Length == 0 ? MakeUpName(data.userId, data.playerInfo.Country) : null;
        return new()
        {
            Id = data.userId,
            Name = madeUp?.Text ?? typed,
            MadeUpName = madeUp,
            Score = data.score,
            Rank = data.rank,
            Avatar = data.playerInfo.Avatar,
            AvatarFrame = data.playerInfo.Frame,
        };
    }

    private static MadeUpName MakeUpName(string userId, string? country) =>
        new(RUtil.GetStableHashCode(userId), string.IsNullOrEmpty(country) ? null : country);

    private async Task LoadLeaderboardsAsync()
    {
        m_loadingLeaderboards = true;
        var loaded = false;
        try
        {
            m_globalLeaderboardRecordsCache ??= new(nameof(m_globalLeaderboardRecordsCache));
            m_countryLeaderboardRecordsCache ??= new(nameof(m_countryLeaderboardRecordsCache));
            var answer = await RequestLeaderboards();
            loaded = answer.Length > 0 && TakeLeaderboards(answer);
        }
        catch (Exception error) { Log.Error($"LoadLeaderboardsAsync exception: {error}"); }

        m_loadingLeaderboards = false;
        m_fetchedLeaderboards |= loaded;
        m_lastLeaderboardFetchTime = Time.RealNow - (loaded ? 0 : m_leaderboardCacheIntervalSeconds * EarlierAfterFailure);
        var waiting = m_waitingForLeaderboards.ToArray();
        m_waitingForLeaderboards.Clear();
        foreach (var onLoaded in waiting) onLoaded.InvokeEach(loaded);
    }

    /// <summary>The server's answer; empty after a failure.</summary>
    private static Task<string> RequestLeaderboards()
    {
        var country = SaveDataCollection.Instance.misc.Country;
        if (string.IsNullOrEmpty(country)) country = RUtil.GetCountryCode(Application.Language);
        var answer = new TaskCompletionSource<string>();
        GameClientApi.GetGlobalLeaderboards(Application.PackageId, country, answer.SetResult, (status, message) =>
        {
            Log.Warning($"GetGlobalLeaderboards failed: {status} {message}");
            answer.SetResult("");
        });
        return answer.Task;
    }

    private bool TakeLeaderboards(string json)
    {
        try
        {
            if (GeneralJson.Read<LeaderboardResponse>(json) is not { } response) return true;
            m_globalLeaderboardRecordsCache!.Values = response.globalLeaderboard.ConvertAll(ConvertToRecordData);
            m_countryLeaderboardRecordsCache!.Values = response.countryLeaderboard.ConvertAll(ConvertToRecordData);
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"Failed to parse leaderboard response: {error}\nJson: {json}");
            return false;
        }
    }
}

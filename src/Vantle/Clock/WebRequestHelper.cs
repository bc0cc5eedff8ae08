namespace Vantle;

/// <summary>
/// Knows whether the game is online, asks a server for the time once, and looks up the player's country once. Nobody waits
/// for it: until the answers come, the device's clock and an empty country serve.
/// </summary>
public static class WebRequestHelper
{
    private const float SecondsBetweenRequests = 3;

    private static readonly PerRun<IPInfo> m_IpInfo = new(() => new());
    private static readonly PerRun<Action<bool>?> m_OnlineStatusChanged = new();

    private static readonly PerRun<DateTime> m_ServerTime = new();
    private static readonly PerRun<double> m_GetServerTimeAt = new(() => -1);
    private static readonly PerRun<bool> m_IsOnline = new();
    private static readonly PerRun<bool> m_RequestingServerTime = new();
    private static readonly PerRun<bool> m_RequestingIpInfo = new();
    private static readonly PerRun<bool> m_IpAnswered = new();

    public static event Action<bool>? OnlineStatusChanged
    {
        add => m_OnlineStatusChanged.Value += value;
        remove => m_OnlineStatusChanged.Value -= value;
    }

    /// <summary>
    /// The time server's address; empty for a game that has none and goes by the device's clock. It answers with Unix seconds as plain
    /// digits, and <see cref="Http.StandIn"/> may answer in its place.
    /// </summary>
    public static string TARSK_TIME_API => AddressOf(nameof(TARSK_TIME_API));
    /// <summary>The second time server's address. It answers with a JSON object that has "unixtime".</summary>
    public static string WORLD_TIME_API => AddressOf(nameof(WORLD_TIME_API));
    /// <summary>The IP service's address. It answers with a JSON object of <see cref="IPInfo"/>'s members.</summary>
    public static string IP_INFO_API => AddressOf(nameof(IP_INFO_API));

    public static IPInfo ipInfo { get => m_IpInfo.Value; private set => m_IpInfo.Value = value; }

    /// <summary>True if some request has succeeded and the device has a network now.</summary>
    public static bool IsOnline => m_IsOnline.Value && RNative.isOnline();

    public static DateTime? GetServerTimeUtc() =>
        m_GetServerTimeAt.Value < 0 ? null : m_ServerTime.Value.AddSeconds(Time.RealNow - m_GetServerTimeAt.Value);
    public static int? GetServerTimestampUtc() => GetServerTimeUtc()?.ToUnixTimestampInt();

    /// <summary>Asks both services every three seconds until each has answered. Called once, when the first scene has loaded.</summary>
    public static void Initialize()
    {
        AskUntilAnswered(nameof(TARSK_TIME_API), () => AskTarskTime(false), () => m_GetServerTimeAt.Value >= 0)
            .Forget(nameof(RequestTarskTime));
        AskUntilAnswered(nameof(IP_INFO_API), AskIpInfo, () => m_IpAnswered.Value).Forget(nameof(RequestIpInfo));
    }

    /// <summary>Asks for the time, unless a request is under way, or the time is known and not to be renewed.</summary>
    public static void RequestTarskTime(bool renew = false) => AskTarskTime(renew).Forget(nameof(RequestTarskTime));

    /// <inheritdoc cref="RequestTarskTime"/>
    public static void RequestUtcTime(bool renew = false) => AskTime(nameof(RequestUtcTime), WORLD_TIME_API, renew,
        static body => GeneralJson.TryRead<WorldTime>(body, out var answer) ? answer.unixtime : 0).Forget(nameof(RequestUtcTime));

    public static void RequestIpInfo() => AskIpInfo().Forget(nameof(RequestIpInfo));

    private static string AddressOf(string key) => Configuration.KeyValues.TryGetValue(key, out var address) ? address ?? "" : "";

    private static async Task AskUntilAnswered(string addressKey, Func<Task> request, Func<bool> answered)
    {
        if (AddressOf(addressKey).Length == 0)
        {
            Log.Info($"The configuration has no {addressKey}: that service is not asked");
            return;
        }
        while (true)
        {
            await request();
            if (answered()) return;
            await Frames.Seconds(SecondsBetweenRequests);
        }
    }

    private static Task AskTarskTime(bool renew) =>
        AskTime(nameof(RequestTarskTime), TARSK_TIME_API, renew, static body => int.TryParse(body, out var seconds) ? seconds : 0);

    private static async Task AskTime(string name, string address, bool renew, Func<string, int> readSeconds)
    {
        if (!CheckNetwork() || m_RequestingServerTime.Value || (m_GetServerTimeAt.Value >= 0 && !renew)) return;
        m_RequestingServerTime.Value = true;
        var result = await Http.SendAsync(new("GET", address));
        m_RequestingServerTime.Value = false;
        if (result.Error != null) Debug.LogError($"{name} failed: {result.Error}");
        if (result is not { IsSuccess: true, Status: 200 }) return;
        SetOnlineStatus(true);
        var seconds = readSeconds(result.Body);
        if (seconds <= 0) return; // an answer that is no time must not send the calendar back to 1970
        m_ServerTime.Value = TimeHelper.UnixTimestampToDateTime(seconds);
        m_GetServerTimeAt.Value = Time.RealNow;
    }

    private static async Task AskIpInfo()
    {
        if (!CheckNetwork() || m_RequestingIpInfo.Value || !string.IsNullOrEmpty(ipInfo.ip)) return;
        m_RequestingIpInfo.Value = true;
        var result = await Http.SendAsync(new("GET", IP_INFO_API));
        m_RequestingIpInfo.Value = false;
        if (!result.IsSuccess)
        {
            Debug.LogError(result.Error ?? $"Status {result.Status}");
            return;
        }
        SetOnlineStatus(true);
        try
        {
            ipInfo = FieldJson.Read<IPInfo>(result.Body);
            m_IpAnswered.Value = true;
        }
        catch (FormatException error) // the sign-in page of a hotel's network, for example
        {
            Debug.LogError("RequestIpInfo failed: " + error.Message);
        }
    }

    private static bool CheckNetwork()
    {
        if (!RNative.isOnline()) SetOnlineStatus(false);
        return RNative.isOnline();
    }

    private static void SetOnlineStatus(bool pIsOnline)
    {
        if (m_IsOnline.Value == pIsOnline) return;
        m_IsOnline.Value = pIsOnline;
        m_OnlineStatusChanged.Value?.Invoke(pIsOnline);
    }

    private sealed record WorldTime(int unixtime);
}

namespace Vantle;

/// <summary>
/// Knows whether the game is online, asks a server for the time once, and looks up the player's country once. Nobody waits
/// for it: until the answers come, the device's clock and an empty country serve.
/// </summary>
public static class WebRequestHelper
{
    private const float SecondsBetweenRequests = 3;
    private static DateTime m_ServerTime;
    private static double m_GetServerTimeAt = -1;
    private static bool m_IsOnline;

    static WebRequestHelper() => App.Stopped += static () =>
    {
        ipInfo = new();
        m_GetServerTimeAt = -1;
        m_IsOnline = false;
    };

    /// <summary>
    /// The time server's address. It answers with Unix seconds as plain digits; <see cref="Http.StandIn"/> may answer in its place.
    /// </summary>
    public static string TARSK_TIME_API => AddressOf(nameof(TARSK_TIME_API));
    /// <summary>The IP service's address. It answers with a JSON object of <see cref="IPInfo"/>'s members.</summary>
    public static string IP_INFO_API => AddressOf(nameof(IP_INFO_API));

    public static IPInfo ipInfo { get; private set; } = new();

    /// <summary>True if some request has succeeded and the device has a network now.</summary>
    public static bool IsOnline => m_IsOnline && Http.Reachability != Reachability.NotReachable;

    public static DateTime? GetServerTimeUtc() => m_GetServerTimeAt < 0 ? null : m_ServerTime.AddSeconds(Time.RealNow - m_GetServerTimeAt);

    /// <summary>Asks both services every three seconds until each has answered. Called once, when the first scene has loaded.</summary>
    public static void Initialize()
    {
        AskUntilAnswered(nameof(TARSK_TIME_API), RequestTarskTime).Forget(nameof(RequestTarskTime));
        AskUntilAnswered(nameof(IP_INFO_API), RequestIpInfo).Forget(nameof(RequestIpInfo));
    }

    private static string AddressOf(string key) => Configuration.KeyValues.TryGetValue(key, out var address) ? address ?? "" : "";

    private static async Task AskUntilAnswered(string addressKey, Func<Task<bool>> request)
    {
        if (AddressOf(addressKey).Length == 0)
        {
            Log.Warning($"The configuration has no {addressKey}: that service is not asked");
            return;
        }
        while (true)
        {
            if (Http.Reachability == Reachability.NotReachable) m_IsOnline = false;
            else if (await request()) return;
            await Frames.Seconds(SecondsBetweenRequests);
        }
    }

    private static async Task<bool> RequestTarskTime()
    {
        var result = await Http.SendAsync(new("GET", TARSK_TIME_API));
        if (result.Error != null) Debug.LogError("RequestTarskTime failed: " + result.Error);
        if (result is not { IsSuccess: true, Status: 200 }) return false;
        m_IsOnline = true;
        // An answer that is no time must not send the calendar back to 1970.
        if (!int.TryParse(result.Body, out var seconds) || seconds <= 0) return false;
        m_ServerTime = TimeHelper.UnixTimestampToDateTime(seconds);
        m_GetServerTimeAt = Time.RealNow;
        return true;
    }

    private static async Task<bool> RequestIpInfo()
    {
        var result = await Http.SendAsync(new("GET", IP_INFO_API));
        if (!result.IsSuccess)
        {
            Debug.LogError(result.Error ?? $"Status {result.Status}");
            return false;
        }
        m_IsOnline = true;
        try
        {
            ipInfo = FieldJson.Read<IPInfo>(result.Body);
            return true;
        }
        catch (FormatException error) // the sign-in page of a hotel's network, for example
        {
            Debug.LogError("RequestIpInfo failed: " + error.Message);
            return false;
        }
    }
}

using System.Globalization;
using Engine;
using Vantle;

namespace Desktop.Services;

/// <summary>Answers for the two servers that nobody runs: what time it is, and which country this machine is set to.</summary>
internal static class LocalWorld
{
    /// <summary>All other requests go where they went before.</summary>
    public static void Plug()
    {
        var others = Http.StandIn;
        Http.StandIn = call => Answer(call.Url) is { } answer ? new HttpResult(200, answer) : others?.Invoke(call);
    }

    private static string? Answer(string url)
    {
        if (url == WebRequestHelper.TARSK_TIME_API)
            return new DateTimeOffset(Time.UtcNow).ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture);
        return url == WebRequestHelper.IP_INFO_API ? GeneralJson.Write(new IPInfo { country = Country }) : null;
    }

    private static string Country
    {
        get
        {
            try { return new RegionInfo(CultureInfo.InstalledUICulture.Name).TwoLetterISORegionName; }
            catch (ArgumentException) { return ""; } // a machine set to no country
        }
    }
}

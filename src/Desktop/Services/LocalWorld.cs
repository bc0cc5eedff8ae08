using System.Globalization;
using Engine;
using Vantle;

namespace Desktop.Services;

/// <summary>The stand-in for the time server and the IP look-up. It answers with this machine's clock and country.</summary>
internal static class LocalWorld
{
    /// <summary>Installs the stand-in. Other requests are passed on unchanged.</summary>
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

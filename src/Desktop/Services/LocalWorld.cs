using System.Globalization;
using Engine;
using Vantle;

namespace Desktop.Services;

/// <summary>The stand-in for the IP look-up. It answers with this machine's country.</summary>
internal static class LocalWorld
{
    /// <summary>Installs the stand-in. Other requests are passed on unchanged.</summary>
    public static void Plug()
    {
        var others = Http.StandIn;
        Http.StandIn = call => Answer(call.Url) is { } answer ? new HttpResult(200, answer) : others?.Invoke(call);
    }

    private static string? Answer(string url) =>
        url == WebRequestHelper.IP_INFO_API ? GeneralJson.Write(new IPInfo { country = Country }) : null;

    /// <summary>That of the system's format. "Spanish (Latin America)" and some others have none: then that of the language.</summary>
    private static string Country
    {
        get
        {
            try
            {
                if (new RegionInfo(CultureInfo.InstalledUICulture.Name).TwoLetterISORegionName is { Length: 2 } country) return country;
            }
            catch (ArgumentException) { } // a machine set to no region at all
            return RUtil.GetCountryCode(Application.Language);
        }
    }
}

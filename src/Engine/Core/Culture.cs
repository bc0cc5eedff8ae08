using System.Globalization;

namespace Engine;

/// <summary>One culture for all threads: texts and numbers look the same on every machine.</summary>
internal static class Culture
{
    public static void Fix()
    {
        CultureInfo culture;
        try { culture = new CultureInfo("en-US"); }
        catch (CultureNotFoundException) { culture = (CultureInfo)CultureInfo.InvariantCulture.Clone(); }
        culture.DateTimeFormat = new() { ShortDatePattern = "dd-MM-yyyy", LongTimePattern = "HH:mm:ss", ShortTimePattern = "HH:mm" };
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = culture;
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = culture;
    }
}

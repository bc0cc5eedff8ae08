using System.Globalization;

namespace Engine;

/// <summary>One culture for all threads: texts and numbers look the same on every machine.</summary>
internal static class Culture
{
    private static CultureInfo? s_display;

    /// <summary>The language in which the player's system speaks, whatever way of writing dates and numbers was chosen there.</summary>
    public static CultureInfo Display => s_display ??= CultureInfo.CurrentUICulture;

    public static void Fix()
    {
        _ = Display; // before it is lost
        CultureInfo culture;
        try { culture = new CultureInfo("en-US", useUserOverride: false); }
        catch (CultureNotFoundException) { culture = (CultureInfo)CultureInfo.InvariantCulture.Clone(); }
        culture.DateTimeFormat = new() { ShortDatePattern = "dd-MM-yyyy", LongTimePattern = "HH:mm:ss", ShortTimePattern = "HH:mm" };
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = culture;
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = culture;
    }
}

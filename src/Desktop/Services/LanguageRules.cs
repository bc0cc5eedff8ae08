using System.Runtime.InteropServices;

namespace Desktop.Services;

/// <summary>The rules of all languages, which .NET takes from the library ICU on Linux. It ends every program that finds none.</summary>
internal static class LanguageRules
{
    /// <summary>
    /// Lets the game do without the library where there is none: it then begins in English. Call it before anything else, for .NET decides
    /// at the first text that is compared.
    /// </summary>
    public static void DoWithoutMissing()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            if (LoadIcu() == 0) AppContext.SetSwitch("System.Globalization.Invariant", true);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }
    }

    [DllImport("libSystem.Globalization.Native", EntryPoint = "GlobalizationNative_LoadICU")]
    private static extern int LoadIcu();
}

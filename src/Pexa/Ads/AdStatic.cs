namespace Pexa;

/// <summary>Which place in the game asked for the last interstitial or video: reports name it.</summary>
public static class AdStatic
{
    private const float ReportPause = 5;
    private static float s_lastReport;

    static AdStatic() => App.Stopped += static () => (CurrentAdPosition, s_lastReport) = ("", 0);

    internal static string CurrentAdPosition { get; set; } = "";

    /// <summary>Reports that an ad was wanted and none was ready; at most once in 5 seconds of play.</summary>
    public static void RaiseAdShowFailNotReady(string position, EAdFormat format)
    {
        if (Time.Now - s_lastReport < ReportPause) return;
        s_lastReport = Time.Now;
        AdTrack.TrackAdShowFailNotReadyEvent(position, format);
        AdTrack.StartOpportunity(format);
    }
}

namespace Vantle;

public static partial class TimeHelper
{
    /// <summary>
    /// Formats as "1d 2h": the largest units that are not zero, at most so many. Days are always written. Empty when the time is over.
    /// </summary>
    public static string FormatDHMs(double seconds, int pMaxSplits = 2)
    {
        if (seconds <= 0) return "";
        var left = TimeSpan.FromMilliseconds(Math.Round(seconds * 1000));
        ReadOnlySpan<(int Value, char Unit)> units = [(left.Days, 'd'), (left.Hours, 'h'), (left.Minutes, 'm'), (left.Seconds, 's')];
        while (units is [(0, _), ..]) units = units[1..];
        while (units is [.., (0, _)]) units = units[..^1];

        var text = "";
        var most = Math.Max(pMaxSplits, left.Days > 0 ? 1 : 0);
        foreach (var (value, unit) in units[..Math.Min(units.Length, most)])
            text += text.Length == 0 ? $"{value}{unit}" : $" {value}{unit}";
        return text;
    }

    /// <summary>A clock: "1:05" or "1:02:05" with 3 parts, "1:05" or "26:02" hours with 2, "1d2:02:05" with 4.</summary>
    public static string FormatHhMmSs(double seconds, int pMaxSplits = 3)
    {
        var t = (long)seconds;
        var hours = t / 3600;
        var minutes = t / 60 % 60;
        var rest = t % 60;
        return pMaxSplits switch
        {
            >= 4 => $"{t / 86400}d{hours % 24}:{minutes:D2}:{rest:D2}",
            <= 1 => seconds.ToString(),
            _ when t < 3600 => $"{minutes}:{rest:D2}",
            3 => $"{hours}:{minutes:D2}:{rest:D2}",
            _ => $"{hours}:{minutes:D2}",
        };
    }
}

namespace Runtime.Utilities;

/// <summary>How a countdown is written.</summary>
public enum TimeFormatType
{
    /// <summary>Days only when there are any.</summary>
    AutoDetect,
    /// <summary>From a day on only days and hours.</summary>
    AutoDetectHideLongDays,
    /// <summary>Never warns while there is time.</summary>
    AutoDetectNoWarning,
    Hhmmss,
    Ddhhmmss,
    /// <summary>"61m 1s".</summary>
    Short,
    Mmss,
    DdHh,
}

using System.Collections;
using Runtime.Utilities;

namespace Runtime.UI;

/// <summary>Counts down on its label, second by second, and then calls back. It goes on while the game stands still.</summary>
public sealed class TimeRemainElement : Component, INeedsRect
{
    private const int WarnHours = 24;
    [NotCopied] private Routine? _countdown;

    /// <summary>What the label shows around the time: "Next life in {0}".</summary>
    public string Format { get; set; } = "{0}";
    /// <summary>Paints a time that is running out.</summary>
    public string? WarningColorHex { get; set; }

    /// <summary>Starts anew with so many seconds.</summary>
    public void SetTimeRemain(long seconds, TimeFormatType formatType, Action? onFinishTimeRemain = null)
    {
        _countdown?.Stop();
        _countdown = StartRoutine(CountDown(TimeHelper.GetNowTimestamp(true) + seconds, formatType, onFinishTimeRemain));
    }

    /// <summary>Ends the countdown with a text in its place.</summary>
    public void Stop(string text)
    {
        _countdown?.Stop();
        Get<Label>()!.Text = text;
    }

    private IEnumerator CountDown(long end, TimeFormatType formatType, Action? finished)
    {
        while (true)
        {
            var left = Math.Max(0, end - TimeHelper.GetNowTimestamp(true));
            Get<Label>()!.Text = string.Format(Format, GetTextRemain(left, formatType));
            yield return Pause.UnscaledSeconds(1);
            if (left == 0) break;
        }
        finished?.Invoke();
    }

    private string GetTextRemain(long seconds, TimeFormatType formatType)
    {
        var (text, warning) = TimeUtility.FormatTimeDuration(seconds, formatType, WarnHours);
        return warning && WarningColorHex != null ? $"<color={WarningColorHex}>{text}</color>" : text;
    }
}

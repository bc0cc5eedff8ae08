namespace LiveOps.UI;

/// <summary>The clocks on the screens of events.</summary>
internal static class EventCountdowns
{
    /// <summary>Lets a label count down to the event's end, and say "Finished" from then on.</summary>
    /// <param name="label">The clock.</param>
    /// <param name="secondsLeft">Until the end.</param>
    /// <param name="onOver">Called at the end: what stands beside the clock may invite to something that is over.</param>
    public static void ShowTimeLeft(this Label label, Func<float> secondsLeft, Action? onOver = null)
    {
        if (secondsLeft() > 0)
        {
            label.CountDown(secondsLeft, onOver: () =>
            {
                label.ShowTimeLeft(secondsLeft);
                onOver?.Invoke();
            });
            return;
        }
        label.StopCountdown();
        label.Text = LocalizationCommon.Get(LocalizationCommon.Finished);
    }
}

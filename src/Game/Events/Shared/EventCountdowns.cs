namespace LiveOps.UI;

/// <summary>The clocks on the screens of events.</summary>
internal static class EventCountdowns
{
    /// <summary>Lets a label count down to the event's end, and say "Finished" from then on.</summary>
    public static void ShowTimeLeft(this Label label, Func<float> secondsLeft)
    {
        if (secondsLeft() > 0)
        {
            label.CountDown(secondsLeft, onOver: () => label.ShowTimeLeft(secondsLeft));
            return;
        }
        label.StopCountdown();
        label.Text = LocalizationCommon.Get(LocalizationCommon.Finished);
    }
}

namespace Pexa;

/// <summary>The report of <see cref="AdjustCallbackTracking"/>, in the form of the game's reports: an enumeration names the event.</summary>
public sealed class Event_ADJUST_CALLBACK : AdjustCallbackTracking
{
    public enum EVENT_NAME { adjust_callback_track }

    public EVENT_NAME eventName { get; set; }

    public override string EventName => eventName.ToString();
}

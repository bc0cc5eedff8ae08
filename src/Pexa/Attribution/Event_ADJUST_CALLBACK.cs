namespace Pexa;

/// <summary>The report of <see cref="AdjustCallbackTracking"/>, with its name as an enumeration like the game's reports.</summary>
public sealed class Event_ADJUST_CALLBACK : AdjustCallbackTracking
{
    public enum EVENT_NAME { adjust_callback_track }

    public EVENT_NAME eventName { get; set; }

    public override string EventName => eventName.ToString();
}

namespace Vantle.Service;

/// <summary>The channel under which the system lists a program's notifications, and how it presents them.</summary>
public sealed record NotificationOptions(string ChannelId, string ChannelName, string ChannelDescription)
{
    public bool ShowsAlert { get; init; } = true;
    public bool ShowsBadge { get; init; } = true;
    public bool PlaysSound { get; init; } = true;
}

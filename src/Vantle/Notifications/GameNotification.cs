namespace Vantle.Service;

/// <summary>One notification that can be filled in and scheduled.</summary>
public sealed class GameNotification(NotificationRecord record)
{
    private NotificationRecord m_record = record;

    public GameNotification() : this(new() { ShowInForeground = true }) { }

    /// <summary>A copy of the service's record.</summary>
    public NotificationRecord Record => m_record;

    public int? Id { get => m_record.Identifier; set => m_record.Identifier = value; }
    public string? Title { get => m_record.Title; set => m_record.Title = value; }
    public string? Body { get => m_record.Text; set => m_record.Text = value; }
    /// <summary>Free text that comes back with the notification.</summary>
    public string? Data { get => m_record.Data; set => m_record.Data = value; }
    /// <summary>0 shows no number.</summary>
    public int BadgeNumber { get => m_record.Badge; set => m_record.Badge = value; }
}

/// <summary>The channel under which the system lists a program's notifications.</summary>
public sealed record NotificationOptions(string ChannelId, string ChannelName, string ChannelDescription);

namespace Vantle.Service;

/// <summary>Keeps pending notifications over a restart.</summary>
public interface IPendingNotificationsSerializer
{
    void Serialize(IList<PendingNotification> notifications);
    /// <summary>Null when nothing is stored, or it cannot be read.</summary>
    IList<PendingNotification>? Deserialize(NotificationsPlatform platform);
}

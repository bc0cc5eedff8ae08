/*
 * Stores a version and a count, then each entry field by field with no markers between them, so
 * Write and Read must keep the same order and types. Deserialize hands the version it found to
 * Read, which skips what version 0 lacks, and gets blank notifications to fill from the platform.
 * An entry's scheduled state and Reschedule mark are not stored.
 */
namespace Vantle.Service;

/// <summary>Keeps pending notifications in a binary file. Failures are logged, never thrown.</summary>
public sealed class DefaultSerializer(string filename) : IPendingNotificationsSerializer
{
    private const int Version = 1;

    private readonly string m_filename = filename;

    public void Serialize(IList<PendingNotification> notifications)
    {
        try
        {
            // GetFullPath gives even a bare file name a folder, which must exist before
            // File.Create.
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(m_filename))!);
            using var writer = new BinaryWriter(File.Create(m_filename));
            writer.Write(Version);
            writer.Write(notifications.Count);
            foreach (var pending in notifications) Write(writer, pending);
        }
        catch (Exception error)
        {
            Debug.LogException(error);
        }
    }

    public IList<PendingNotification>? Deserialize(NotificationsPlatform platform)
    {
        if (!File.Exists(m_filename)) return null;
        try
        {
            using var reader = new BinaryReader(File.OpenRead(m_filename));
            var version = reader.ReadInt32();
            var count = reader.ReadInt32();
            var notifications = new List<PendingNotification>();
            // If one entry fails, as in a file cut short, the caller gets null and not the entries
            // read so far.
            for (var i = 0; i < count; i++) notifications.Add(Read(reader, version, platform.CreateNotification()));
            return notifications;
        }
        catch (Exception error)
        {
            Debug.LogException(error);
            return null;
        }
    }

    private static void Write(BinaryWriter writer, PendingNotification pending)
    {
        var notification = pending.Notification;
        writer.Write(notification.Id.HasValue);
        if (notification.Id is { } id) writer.Write(id);
        // BinaryWriter throws on a null string, so null is stored as, and comes back as, an empty
        // one.
        writer.Write(notification.Title ?? "");
        writer.Write(notification.Body ?? "");
        writer.Write(notification.Data ?? "");
        writer.Write(notification.BadgeNumber);
        // Ticks carry no kind; Read marks the time as local again.
        writer.Write(pending.DeliveryTime.Ticks);
    }

    private static PendingNotification Read(BinaryReader reader, int version, GameNotification notification)
    {
        if (reader.ReadBoolean()) notification.Id = reader.ReadInt32();
        notification.Title = reader.ReadString();
        notification.Body = reader.ReadString();
        // Without this check, a version 0 file's badge number would be read as the start of a
        // string.
        if (version != 0) notification.Data = reader.ReadString();
        notification.BadgeNumber = reader.ReadInt32();
        return new(notification, new DateTime(reader.ReadInt64(), DateTimeKind.Local));
    }
}

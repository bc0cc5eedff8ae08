/*
 * Keeps the scheduled reminders in memory by id and rewrites the whole text file after each
 * change, earliest first. The file is only written, not read back: a new instance starts empty,
 * and its first write replaces the former list.
 */
using System.Globalization;
using Engine;
using Vantle.Service;

namespace Desktop.Services;

/// <summary>
/// Stands in for the system's notification service: it lists what is scheduled in a text file beside the saved game, one reminder
/// a line. It never shows one, so it has none to report or remove.
/// </summary>
internal sealed class LocalReminders : INotificationService
{
    private const string FileName = "reminders.txt";

    private readonly Dictionary<int, (DateTime Time, NotificationRecord Record)> _scheduled = [];

    /// <summary>
    /// Limits the warning to one, since each change tries to write again.
    /// </summary>
    private bool _hasWarned;

    public event Action<NotificationRecord>? Received { add { } remove { } }

    public NotificationRecord? LastResponded => null;

    public Task RequestPermission() => Task.CompletedTask;

    public int Schedule(NotificationRecord record, DateTime deliveryTime)
    {
        // A record with its own identifier replaces the reminder that has it. Otherwise the lowest
        // free number is taken: with 1 and 3 in use, the range 1 to 3 yields 2. One number more
        // than there are entries means that one is always free.
        var id = record.Identifier ?? Enumerable.Range(1, _scheduled.Count + 1).First(free => !_scheduled.ContainsKey(free));
        _scheduled[id] = (deliveryTime, record);
        Write();
        return id;
    }

    public void CancelScheduled(int id)
    {
        if (_scheduled.Remove(id)) Write();
    }

    public void CancelAllScheduled()
    {
        _scheduled.Clear();
        Write();
    }

    public void Initialize(NotificationOptions options) { }
    public void RemoveDelivered(int id) { }
    public void RemoveAllDelivered() { }
    public void ClearBadge() { }

    private void Write()
    {
        // The half second rounds times just short of a minute, which the format would cut:
        // 08:59:59.7 is listed as 09:00.
        var lines = _scheduled.Values.OrderBy(static entry => entry.Time).Select(static entry => string.Create(CultureInfo.InvariantCulture,
            $"{entry.Time.AddSeconds(.5):yyyy-MM-dd HH:mm} | badge {entry.Record.Badge} | {entry.Record.Title} | {entry.Record.Text}"));
        try
        {
            Directory.CreateDirectory(Files.DataFolder);
            File.WriteAllLines(Files.InData(FileName), lines);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!_hasWarned) Log.Warning($"The reminders could not be written: {error.Message}");
            _hasWarned = true;
        }
    }
}

using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace Engine;

/// <summary>
/// Writes the preferences from a thread of its own, in the order in which they were handed over. What could not be written is tried
/// again.
/// </summary>
/// <remarks>
/// A save has two steps. After the first the system has the values, and killing the game loses nothing; that takes less than a
/// millisecond. The second waits for the disk itself, so that a pulled plug loses nothing either. It follows at once, but only payments,
/// pauses and the end of the game wait for it.
/// </remarks>
internal sealed class PreferenceStore : IDisposable
{
    private static readonly TimeSpan s_retryAfter = TimeSpan.FromSeconds(1);

    private readonly object _gate = new();
    private Dictionary<string, object?> _handedOver = [];
    private int _requests, _requestsDone;
    private volatile bool _isStopping;
    private readonly Thread _thread, _flusher;
    private volatile bool _isFailing;

    private readonly string _path;
    /// <summary>What the file holds, or is going to.</summary>
    private readonly Dictionary<string, object> _values = [];
    private readonly HashSet<string> _unwritten = [];
    private readonly ConcurrentQueue<string> _errors = [];
    /// <summary>What the file held when this run last saw it; null once this run has written to it.</summary>
    private Dictionary<string, object>? _lastSeen;
    private PreferenceFile? _file;
    private FileStream? _lock;
    /// <summary>Held while the file is being flushed or closed.</summary>
    private readonly Lock _flushing = new();
    /// <summary>However many writes ask while a flush takes its time, one more follows it.</summary>
    private readonly AutoResetEvent _flushWanted = new(initialState: false);
    private volatile bool _isUnflushed;
    /// <summary>True from a flush that failed until its values have been written anew.</summary>
    private volatile bool _isFlushFailing;
    private volatile bool _isForeign;
    /// <summary>True until the copy is begun: in a run that found a whole file with values, and after some were deleted.</summary>
    private volatile bool _wantsCopy;
    private Task _copying = Task.CompletedTask;

    /// <summary>True while changes cannot reach the disk.</summary>
    public bool IsFailing => _isFailing || _isFlushFailing;

    /// <summary>True when all that was handed over has been written, or could not be.</summary>
    public bool IsIdle => Volatile.Read(ref _requestsDone) == Volatile.Read(ref _requests);

    /// <summary>Takes over changed values, with null for deleted ones. They are written in one step.</summary>
    public void HandOver(IEnumerable<KeyValuePair<string, object?>> changes)
    {
        if (_isForeign) return;
        lock (_gate)
        {
            foreach (var (key, value) in changes) _handedOver[key] = value;
            _requests++;
            Monitor.PulseAll(_gate);
        }
    }

    /// <summary>Waits until all that was handed over has been written or has failed. False if that takes longer.</summary>
    public bool Wait(TimeSpan longest)
    {
        lock (_gate)
        {
            while (!IsIdle)
                if (!Monitor.Wait(_gate, longest)) return IsIdle;
            return true;
        }
    }

    private void Work()
    {
        CareForJournal(static file => file.BeginJournal());
        while (TakeRequests(out var upTo))
        {
            Write();
            // The system takes what the disk refused for written, so another flush would succeed without it.
            if (_isFlushFailing) CareForJournal(file => _isFlushFailing = !file.MoveJournal());
            lock (_gate)
            {
                _requestsDone = upTo;
                Monitor.PulseAll(_gate);
            }
            _flushWanted.Set();
            CareForJournal(static file => file.ShortenJournal());
            if (_wantsCopy && !_isFailing) BeginCopy();
        }
    }

    /// <summary>Waits for the next request, or for the time to try a failed one again. False when the work is over.</summary>
    private bool TakeRequests(out int upTo)
    {
        lock (_gate)
        {
            while (IsIdle && !_isStopping)
                if (!Monitor.Wait(_gate, IsFailing ? s_retryAfter : Timeout.InfiniteTimeSpan)) break;
            upTo = _requests;
            foreach (var (key, value) in _handedOver) Apply(key, value);
            _handedOver = [];
            return !IsIdle || !_isStopping;
        }
    }

    /// <summary>Has a thread of its own: on a slow disk it waits for seconds, and the thread pool has pictures to draw.</summary>
    private void FlushWrites()
    {
        while (_flushWanted.WaitOne() && !_isStopping) Flush();
    }

    /// <summary>Lets a game that starts now wait until this one has saved and ended.</summary>
    public void AnnounceEnd()
    {
        if (_lock is { } held) FolderLock.AnnounceEnd(held);
    }

    /// <summary>Ends after the last request and gives the file free.</summary>
    public void Dispose()
    {
        lock (_gate)
        {
            _isStopping = true;
            Monitor.PulseAll(_gate);
        }
        _thread.Join();
        _flushWanted.Set();
        _flusher.Join();
        _flushWanted.Dispose();
        _copying.Wait();
        Close();
    }

    // The file itself. Once the thread runs, others may only flush, read the copy and take errors, until it has ended.

    /// <summary>True for good when the file belongs to another run of the game. This one does not write to it any more.</summary>
    public bool IsForeign => _isForeign;

    /// <summary>Loads the file. One that cannot be written is still read, and tried again later.</summary>
    public PreferenceStore(string folder, Dictionary<string, object> values)
    {
        _path = Path.Combine(folder, "preferences.db");
        try
        {
            Directory.CreateDirectory(folder);
            _lock = FolderLock.Take(folder);
            if (_lock != null)
            {
                Load();
                _lastSeen = new(_values);
            }
            else
            {
                Fail("The game is already open in another window. What happens in this one will not be saved");
                _isForeign = true;
                PreferenceFile.Open(_path, _values).Dispose();
            }
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            if (_lastSeen == null)
            {
                PreferenceFile.Salvage(_path, _values);
                _lastSeen = new(_values);
            }
            Fail($"Nothing is saved for now: {folder} cannot be written ({error.Message})");
        }
        foreach (var (key, value) in _values) values[key] = value;
        _thread = new(Work) { IsBackground = true, Name = "Saving" };
        _flusher = new(FlushWrites) { IsBackground = true, Name = "Flushing" };
        _thread.Start();
        _flusher.Start();
    }

    /// <summary>Takes the next line for the log, which only the main thread writes.</summary>
    public bool TryTakeError(out string line) => _errors.TryDequeue(out line!);

    private void Apply(string key, object? value)
    {
        if (value == null) _values.Remove(key);
        else _values[key] = value;
        _unwritten.Add(key);
    }

    private void Write()
    {
        if (_isForeign || _unwritten.Count == 0) return;
        try
        {
            try
            {
                if (_file == null && !Reopen()) return;
                if (!_unwritten.All(_values.ContainsKey))
                {
                    _copying.Wait();
                    CareForCopy(() => PreferenceFile.DeleteCopy(_path)); // it would bring back what is deleted now
                    _wantsCopy = true;
                }
                _file!.Write(_unwritten, _values);
                _lastSeen = null;
            }
            catch (SqliteException error) when (PreferenceFile.IsDamage(error, _path))
            {
                Repair(); // memory still has everything, so this loses nothing
            }
            _unwritten.Clear();
            _isUnflushed = true;
            _isFailing = false;
        }
        catch (Exception error)
        {
            Fail("Saving failed, and will be tried again: " + error.Message);
            if (_lastSeen != null && PreferenceFile.IsOpenForReadingOnly(error)) CloseFile();
        }
    }

    /// <summary>Waits until the disk has all that was written. It may be called from any thread.</summary>
    public void Flush()
    {
        lock (_flushing)
        {
            if (!_isUnflushed) return;
            _isUnflushed = false;
            try { _file?.Flush(); }
            catch (Exception error)
            {
                if (!_isFlushFailing) Report("The disk may not keep what was saved: " + error.Message);
                _isFlushFailing = true;
                lock (_gate) Monitor.PulseAll(_gate); // the thread may be waiting without an end
            }
        }
    }

    private void CareForJournal(Action<PreferenceFile> step)
    {
        try { if (_file != null) step(_file); }
        catch (SqliteException)
        {
            // The next write meets the same trouble, and reports it.
        }
    }

    /// <summary>
    /// Copies the values after the first save of a run: by then the game has read all its records. No save waits for it, however slow the
    /// disk is.
    /// </summary>
    private void BeginCopy()
    {
        _wantsCopy = false;
        if (_values.Count == 0) return;
        var values = new Dictionary<string, object>(_values);
        _copying = Task.Factory.StartNew(
            () => CareForCopy(() => PreferenceFile.Copy(_path, values)),
            TaskCreationOptions.LongRunning); // with a thread of its own, like the flushes
    }

    private static void CareForCopy(Action step)
    {
        try { step(); }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            // The old copy stays, and the next start tries again. No save fails for it.
        }
    }

    /// <summary>What the copy holds of a text that the game cannot read. This run then makes no copy until a value is deleted.</summary>
    public string GetCopiedText(string key)
    {
        _wantsCopy = false;
        return PreferenceFile.ReadCopy(_path).GetValueOrDefault(key) as string ?? "";
    }

    private void Load()
    {
        PreferenceFile.WaitUntilReadable(_path);
        PreferenceFile.FinishRepair(_path); // if a run was killed in the middle of one
        var lacksValues = PreferenceFile.IsEmptied(_path) || PreferenceFile.HasCopy(_path); // no copy is made without values
        try
        {
            _file = Open(_values);
            _wantsCopy = _values.Count > 0;
            if (_wantsCopy || !lacksValues) return;
        }
        catch (SqliteException error) when (PreferenceFile.IsDamage(error, _path))
        {
            // What can be read of it is taken over below.
        }
        PreferenceFile.Salvage(_path, _values);
        _values[Preferences.DamageKey] = 1; // it reaches the disk with the repaired file
        Repair();
    }

    /// <summary>On a full disk it leaves no empty file behind, for the next start takes one for damaged.</summary>
    private PreferenceFile Open(Dictionary<string, object> values)
    {
        try { return PreferenceFile.Open(_path, values); }
        catch when (PreferenceFile.IsEmptied(_path))
        {
            File.Delete(_path);
            throw;
        }
    }

    /// <summary>False for good if the file holds something that this run has not seen, and would write over.</summary>
    private bool Reopen()
    {
        var folder = Path.GetDirectoryName(_path)!;
        Directory.CreateDirectory(folder);
        _lock ??= FolderLock.Take(folder);
        var stored = new Dictionary<string, object>();
        if (_lock != null)
        {
            PreferenceFile.FinishRepair(_path);
            _file = Open(stored);
        }
        if (_file == null || !stored.All(row => row.Value.Equals(_lastSeen!.GetValueOrDefault(row.Key))))
        {
            _isForeign = true;
            Close();
            return false;
        }
        _unwritten.UnionWith(_values.Keys);
        return true;
    }

    /// <summary>Puts a new file with all values in the place of the damaged one.</summary>
    private void Repair()
    {
        CloseFile();
        _lastSeen = new(_values);
        _unwritten.UnionWith(_values.Keys);
        var aside = PreferenceFile.Repair(_path, _values);
        Report($"The saved data is damaged. It was kept as {aside}, and the game goes on with all that could be rescued");
        _file = PreferenceFile.Open(_path, []);
    }

    private void Fail(string message)
    {
        if (!_isFailing) Report(message);
        _isFailing = true;
    }

    private void Report(string line)
    {
        _errors.Enqueue(line);
        MainThread.Post(Preferences.LogErrors);
    }

    private void Close()
    {
        CloseFile();
        _lock?.Dispose();
        _lock = null;
    }

    private void CloseFile()
    {
        lock (_flushing)
        {
            _file?.Dispose();
            _file = null;
        }
    }
}

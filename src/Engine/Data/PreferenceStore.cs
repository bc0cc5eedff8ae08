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
internal sealed partial class PreferenceStore : IDisposable
{
    private static readonly TimeSpan s_retryAfter = TimeSpan.FromSeconds(1);

    private readonly object _gate = new();
    private Dictionary<string, object?> _handedOver = [];
    private int _requests, _requestsDone;
    private bool _isStopping;
    private readonly Thread _thread;
    private volatile bool _isFailing;

    /// <summary>True while changes cannot reach the disk.</summary>
    public bool IsFailing => _isFailing;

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
            lock (_gate)
            {
                _requestsDone = upTo;
                Monitor.PulseAll(_gate);
            }
            Task.Run(Flush);
            CareForJournal(static file => file.ShortenJournal());
        }
    }

    /// <summary>Waits for the next request, or for the time to try a failed one again. False when the work is over.</summary>
    private bool TakeRequests(out int upTo)
    {
        lock (_gate)
        {
            while (IsIdle && !_isStopping)
                if (!Monitor.Wait(_gate, _isFailing ? s_retryAfter : Timeout.InfiniteTimeSpan)) break;
            upTo = _requests;
            foreach (var (key, value) in _handedOver) Apply(key, value);
            _handedOver = [];
            return !IsIdle || !_isStopping;
        }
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
        Close();
    }
}

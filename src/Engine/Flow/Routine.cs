using System.Collections;

namespace Engine;

/// <summary>
/// A coroutine. It may yield null (next frame), a <see cref="Pause"/>, a task, another routine, or a nested enumerator, which runs in
/// place and costs no frame if it ends at once.
/// </summary>
public sealed class Routine : INotCopied
{
    private readonly Stack<IEnumerator> _steps = new();
    private Pause? _pause;
    private Routine? _other;
    private Task? _task;
    private TaskCompletionSource? _ended;
    private int _steppedIn = -1;

    internal Routine(Component host, IEnumerator steps)
    {
        Host = host;
        _steps.Push(steps);
    }

    public Component Host { get; }
    public bool IsDone { get; private set; }

    /// <summary>Ends when the routine does, also when it is stopped; in the next frame if it has ended already.</summary>
    public Task AsTask() => IsDone ? Frames.Next() : (_ended ??= new()).Task;

    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        while (_steps.TryPop(out var steps))
            if (steps is IDisposable withLastWords) Guard.Run(withLastWords.Dispose, Host);
        _ended?.SetResult();
    }

    /// <summary>Advances the routine. A second call in the same frame does nothing, so that every wait lasts at least a frame.</summary>
    internal void Step()
    {
        if (IsDone || _steppedIn == Time.FrameNumber) return;
        _steppedIn = Time.FrameNumber;
        try { if (!StillWaiting()) RunToNextWait(); }
        catch (Exception error)
        {
            if (error is not OperationCanceledException) Log.Exception(error, Host.ToString());
            Stop();
        }
    }

    private void RunToNextWait()
    {
        while (!IsDone && _steps.TryPeek(out var steps))
        {
            var more = steps.MoveNext();
            if (IsDone) return; // it stopped itself
            if (!more)
            {
                _steps.Pop();
                continue;
            }
            if (steps.Current is IEnumerator inner)
            {
                _steps.Push(inner);
                continue;
            }
            if (WaitFor(steps.Current)) return;
        }
        Stop();
    }

    private bool StillWaiting()
    {
        if (_pause != null && !_pause.IsOver()) return true;
        _other?.Step(); // when it ends in this frame, so does the wait
        if (_other is { IsDone: false }) return true;
        if (_task is { IsCompleted: false }) return true;
        if (_task is { IsFaulted: true }) Log.Exception(_task.Exception!.InnerException!, Host.ToString());
        _pause = null;
        _other = null;
        _task = null;
        return false;
    }

    private bool WaitFor(object? what)
    {
        switch (what)
        {
            case null: return true;
            case Pause pause:
                pause.Begin();
                _pause = pause;
                return !pause.MayEndAtOnce || !pause.IsOver();
            case Routine other:
                _other = other;
                return !other.IsDone;
            case Task task:
                _task = task;
                return !task.IsCompleted;
            default: throw new InvalidOperationException($"A routine cannot wait for {what.GetType().Name}");
        }
    }
}

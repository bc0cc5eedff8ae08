namespace Engine;

/// <summary>The one way in from other threads: actions run in order on the main thread, in the next update step.</summary>
public static class MainThread
{
    private static readonly Queue<Action> s_actions = new();
    private static int s_id;

    public static bool IsCurrent => Environment.CurrentManagedThreadId == s_id;

    public static void Post(Action action)
    {
        lock (s_actions) s_actions.Enqueue(action);
    }

    internal static void Take()
    {
        s_id = Environment.CurrentManagedThreadId;
        SynchronizationContext.SetSynchronizationContext(new Context());
    }

    /// <summary>Actions queued by an action run in the same drain.</summary>
    internal static void Drain()
    {
        while (true)
        {
            Action action;
            lock (s_actions)
                if (!s_actions.TryDequeue(out action!)) return;
            Guard.Run(action, "Main thread");
        }
    }

    internal static void Clear()
    {
        lock (s_actions) s_actions.Clear();
    }

    /// <summary>Brings the continuation of every awaited task back to the main thread.</summary>
    private sealed class Context : SynchronizationContext
    {
        public override void Post(SendOrPostCallback call, object? state) => MainThread.Post(() => call(state));

        public override void Send(SendOrPostCallback call, object? state)
        {
            if (IsCurrent) call(state);
            else throw new NotSupportedException("Other threads post to the main thread; they do not wait for it");
        }
    }
}

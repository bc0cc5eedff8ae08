using System.Collections.Concurrent;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Runs tasks on threads that give way to all others, so that frames never wait for a core that prepares later ones.</summary>
internal sealed class QuietThreads : TaskScheduler
{
    private readonly BlockingCollection<Task> _tasks = [];

    public QuietThreads()
    {
        for (var i = 0; i < Environment.ProcessorCount; i++) new Thread(Work) { IsBackground = true, Name = "Quiet" }.Start();
    }

    /// <summary>Lets the present thread give way. The runtime's own priorities do nothing on Linux.</summary>
    public static void GiveWay() => SDL_SetCurrentThreadPriority(SDL_ThreadPriority.SDL_THREAD_PRIORITY_LOW);

    private void Work()
    {
        GiveWay();
        foreach (var task in _tasks.GetConsumingEnumerable()) TryExecuteTask(task);
    }

    protected override void QueueTask(Task task) => _tasks.Add(task);
    /// <summary>A frame that waits for a task does it itself, unless one of these threads is at it. The queue passes over done ones.</summary>
    protected override bool TryExecuteTaskInline(Task task, bool wasQueued) => TryExecuteTask(task);
    protected override IEnumerable<Task> GetScheduledTasks() => _tasks;
}

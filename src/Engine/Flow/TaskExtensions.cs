namespace Engine;

public static class TaskExtensions
{
    /// <summary>Lets a task run unobserved. An exception is logged once, a cancellation is not.</summary>
    public static void Forget(this Task task, string where = "") => _ = Watch(task, where);

    // Not async void: test runners wait for such methods, and some of our tasks never end.
    private static async Task Watch(Task task, string where)
    {
        try { await task; }
        catch (OperationCanceledException) { }
        catch (Exception error) { Log.Exception(error, where); }
    }
}

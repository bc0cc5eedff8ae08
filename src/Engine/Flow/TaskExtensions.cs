namespace Engine;

public static class TaskExtensions
{
    /// <summary>Lets a task run on its own: a failure is logged once, a cancellation is not.</summary>
    public static void Forget(this Task task, string where = "") => _ = Watch(task, where);

    // Returns a task because test runners wait for async methods without one, and some of ours run for ever.
    private static async Task Watch(Task task, string where)
    {
        try { await task; }
        catch (OperationCanceledException) { }
        catch (Exception error) { Log.Exception(error, where); }
    }
}

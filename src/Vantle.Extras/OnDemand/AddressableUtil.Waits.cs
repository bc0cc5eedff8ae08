/*
 * Follows a running operation to its end, then calls back and logs an error if it failed. The load
 * and unload entry points differ in the value they hand the callback and in the message prefix;
 * all of them go through one of the two Wait overloads, and both end in Complete. The operation's
 * own failure is logged, not thrown, so an awaiting caller has to check the handle or the
 * callback's value.
 */
namespace Vantle;

public static partial class AddressableUtil
{
    private const string LoadFailure = "Failed to load asset: ";
    private const string UnloadFailure = "Failed to unload asset: ";

    public static Task WaitLoadTask(OperationHandle operation, Action? pOnComplete) =>
        Wait(operation, pOnComplete, LoadFailure);

    public static void WaitLoadTask(OperationHandle operation, Action? pOnComplete, Action<float>? pProgress) =>
        Wait(operation, pOnComplete, LoadFailure, pProgress);

    /// <summary>
    /// Result is read inside the lambda, once the operation is done; read any earlier, it would be
    /// the default value.
    /// </summary>
    public static Task WaitLoadTask<T>(OperationHandle<T> operation, Action<T?>? pOnComplete) =>
        Wait(operation, () => pOnComplete?.Invoke(operation.Result), LoadFailure);

    public static void WaitLoadTask<T>(OperationHandle<T> operation, Action<T?>? pOnComplete, Action<float>? pProgress) =>
        Wait(operation, () => pOnComplete?.Invoke(operation.Result), LoadFailure, pProgress);

    public static Task WaitUnloadTask<T>(OperationHandle<T> operation, Action<bool>? pOnComplete) =>
        Wait(operation, () => pOnComplete?.Invoke(operation.Succeeded), UnloadFailure);

    public static void WaitUnloadTask<T>(OperationHandle<T> operation, Action<bool>? pOnComplete, Action<float>? pProgress) =>
        Wait(operation, () => pOnComplete?.Invoke(operation.Succeeded), UnloadFailure, pProgress);

    private static OperationHandle<T> Watch<T>(OperationHandle<T> operation, Action<T?>? onComplete, Action<float>? onProgress)
    {
        WaitLoadTask(operation, onComplete, onProgress);
        return operation;
    }

    private static async Task Wait(OperationHandle operation, Action? onComplete, string failure)
    {
        await operation.WhenDone();
        Complete(operation, onComplete, failure);
    }

    private static void Wait(OperationHandle operation, Action? onComplete, string failure, Action<float>? onProgress)
    {
        if (onProgress == null)
        {
            Wait(operation, onComplete, failure).Forget(nameof(AddressableUtil));
            return;
        }
        TimerEventsGlobal.Instance.WaitForCondition(new ConditionEvent
        {
            triggerCondition = () => operation.IsDone,
            onUpdate = () =>
            {
                // Stops once the operation is done, so a listener must not wait for 1 to learn of
                // the end; onTrigger handles that.
                if (!operation.IsDone) onProgress(operation.Progress);
            },
            onTrigger = () =>
            {
                // An exception from the callback is logged here instead of reaching the timer that
                // runs this.
                try { Complete(operation, onComplete, failure); }
                catch (Exception error) { Debug.LogException(error); }
            },
        });
    }

    private static void Complete(OperationHandle operation, Action? onComplete, string failure)
    {
        // Runs after a failure too, so the callback must cope with a default result or false.
        onComplete?.Invoke();
        if (!operation.Succeeded) Debug.LogError(failure + operation.Error);
    }
}

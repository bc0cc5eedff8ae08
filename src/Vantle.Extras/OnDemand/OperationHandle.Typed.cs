namespace Vantle;

/// <summary>A handle on an operation that has a result.</summary>
public class OperationHandle<T>(Task<T> work, bool autoRelease = false) : OperationHandle(work, autoRelease)
{
    /// <summary>The default value until the operation has succeeded.</summary>
    public T? Result => Succeeded ? AsTask().Result : default;

    /// <summary>Gives the result, or throws the operation's error.</summary>
    public new Task<T> AsTask() => (Task<T>)base.AsTask();

    /// <summary>Gives the result, or the default value if the operation fails.</summary>
    public async Task<T?> ResultOrDefault()
    {
        await WhenDone();
        return Result;
    }
}

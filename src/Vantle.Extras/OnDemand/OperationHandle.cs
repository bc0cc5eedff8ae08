namespace Vantle;

/// <summary>A running, finished or failed operation on assets or scenes. Its outcome stays readable after it is released.</summary>
public class OperationHandle
{
    private readonly Task _work;
    private readonly bool _autoRelease;
    private bool _released;

    /// <param name="autoRelease">Whether the handle is released as soon as the work has ended.</param>
    public OperationHandle(Task work, bool autoRelease = false)
    {
        _work = work;
        _autoRelease = autoRelease;
    }

    /// <summary>True until the handle is released.</summary>
    public virtual bool IsValid => !_released && !(_autoRelease && IsDone);
    public bool IsDone => _work.IsCompleted;
    public bool Succeeded => _work.IsCompletedSuccessfully;
    /// <summary>0 or 1: shipped content arrives in one step.</summary>
    public float Progress => IsDone ? 1 : 0;
    public Exception? Error => _work.Exception?.InnerException;

    public virtual void Release() => _released = true;

    /// <summary>Ends with the operation, and throws its error.</summary>
    public Task AsTask() => _work;

    /// <summary>Ends with the operation, whatever its outcome.</summary>
    public Task WhenDone() => Frames.Until(() => IsDone);
}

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

/// <summary>A scene that was loaded on demand, to be handed back for unloading.</summary>
public sealed record SceneInstance(string Name);

/// <summary>Whether a scene replaces the open ones or joins them.</summary>
public enum LoadSceneMode { Single, Additive }

/// <summary>Where an asset lives: the name under which it is registered with <see cref="Assets"/>.</summary>
public sealed record ResourceLocation(string Address);

using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// A handle on an asset load that is running, done or failed. Awaiting it returns the asset, and throws if that is missing.
/// </summary>
public sealed class AssetLoad<T> where T : class
{
    private readonly Task<T> _task;

    internal AssetLoad(string name)
    {
        Name = name;
        _task = Run();
    }

    public string Name { get; }
    /// <summary>True until the handle is released.</summary>
    public bool IsValid { get; private set; } = true;
    public bool IsDone => _task.IsCompleted;
    public bool Succeeded => _task.IsCompletedSuccessfully;
    public bool Failed => IsDone && !Succeeded;
    public float Progress => IsDone ? 1 : 0;
    public T? Result => Succeeded ? _task.Result : null;
    public Exception? Error => _task.Exception?.InnerException;

    public void Release() => IsValid = false;
    public TaskAwaiter<T> GetAwaiter() => _task.GetAwaiter();
    public Task<T> AsTask() => _task;

    private async Task<T> Run()
    {
        await Frames.Next();
        return Assets.Load<T>(Name) ?? throw new KeyNotFoundException($"There is no {typeof(T).Name} called {Name}");
    }
}

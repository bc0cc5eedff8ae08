using System.Collections;

namespace Vantle.Service;

/// <summary>Lets a routine wait for a task. A failure is logged, not thrown.</summary>
public sealed class WaitForTaskStorage(Task task) : IEnumerator
{
    public bool keepWaiting
    {
        get
        {
            if (task.Exception is { } error) Debug.LogException(error);
            return !task.IsCompleted;
        }
    }

    public object? Current => null;
    public bool MoveNext() => keepWaiting;
    public void Reset() { }
}

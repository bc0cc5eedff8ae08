namespace Engine;

/// <summary>
/// Static state that lasts for one run of the app. Tests and tools start many apps in one process, and each of them finds
/// the first value again.
/// </summary>
/// <example><code>
/// private static readonly PerRun&lt;int&gt; s_previousLevel = new();
/// private static readonly PerRun&lt;List&lt;Toast&gt;&gt; s_waiting = new(() => []);
/// </code></example>
/// <param name="create">Makes the first value of a run when it is first read. Without it, that is the type's default.</param>
public sealed class PerRun<T>(Func<T>? create = null)
{
    private int _run = -1;

    [AllowNull]
    public T Value
    {
        get
        {
            if (_run != App.RunsEnded) Value = create is null ? default : create();
            return field;
        }
        set
        {
            field = value!;
            _run = App.RunsEnded;
        }
    } = default!;

    /// <summary>Forgets the value, as the end of a run does.</summary>
    public void Reset() => _run = -1;
}

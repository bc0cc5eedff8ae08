namespace Engine;

/// <summary>Scaled time stands still until each of these has been disposed, and then goes on as fast as before the first.</summary>
public sealed class TimeStop : IDisposable
{
    private static readonly PerRun<HashSet<TimeStop>> s_holders = new(static () => []);
    private static readonly PerRun<float> s_scale = new();

    public TimeStop()
    {
        if (s_holders.Value.Count == 0) s_scale.Value = Time.Scale;
        s_holders.Value.Add(this);
        Time.Scale = 0;
    }

    public void Dispose()
    {
        if (s_holders.Value.Remove(this) && s_holders.Value.Count == 0) Time.Scale = s_scale.Value;
    }
}

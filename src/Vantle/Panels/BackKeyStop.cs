namespace Vantle.UI;

/// <summary>No panel hears the Escape key until each of these has been disposed.</summary>
public sealed class BackKeyStop : IDisposable
{
    private static readonly PerRun<HashSet<BackKeyStop>> s_holders = new(static () => []);

    public BackKeyStop() => s_holders.Value.Add(this);

    public static bool IsHeld => s_holders.Value.Count > 0;

    public void Dispose() => s_holders.Value.Remove(this);
}

namespace Orlexia.Shared;

/// <summary>What all saved values of the modules share: the signal that empties their caches, and the write to the disk.</summary>
public static class KPrefs
{
    private static readonly PerRun<Action?> s_onForceRefresh = new();
    private static readonly PerRun<bool> s_hasWrites = new();

    public static Action? OnForceRefresh { get => s_onForceRefresh.Value; set => s_onForceRefresh.Value = value; }

    /// <summary>Makes every value read the store again.</summary>
    public static void ForceRefresh() => OnForceRefresh?.Invoke();

    internal static void Write(string key, string json)
    {
        Preferences.Set(key, json);
        s_hasWrites.Value = true;
    }

    internal static void Flush()
    {
        if (!s_hasWrites.Value) return;
        s_hasWrites.Value = false;
        Preferences.Save();
    }
}

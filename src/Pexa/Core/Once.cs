namespace Pexa;

/// <summary>For callbacks that run at most once.</summary>
internal static class Once
{
    /// <summary>Empties the place before the callback runs, which may well put the next one there.</summary>
    public static T? Take<T>(ref T? callback) where T : Delegate
    {
        var taken = callback;
        callback = null;
        return taken;
    }
}

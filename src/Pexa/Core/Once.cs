namespace Pexa;

/// <summary>For callbacks that run at most once.</summary>
internal static class Once
{
    /// <summary>Returns the callback and sets the field to null, before the callback runs and perhaps sets the next one.</summary>
    public static T? Take<T>(ref T? callback) where T : Delegate
    {
        var taken = callback;
        callback = null;
        return taken;
    }
}

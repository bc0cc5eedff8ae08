namespace LiveOps.UI;

/// <summary>Keeps one feature's failure from ending a sequence that all features share.</summary>
internal static class GuardedSteps
{
    /// <summary>Runs the step and logs what it throws.</summary>
    public static void RunGuarded(this Component owner, Action step)
    {
        try { step(); }
        catch (Exception error) { Log.Exception(error, owner.ToString()); }
    }
}

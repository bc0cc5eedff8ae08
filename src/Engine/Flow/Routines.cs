/*
 * Starts routines at once, up to their first wait, and then advances those still running once a
 * frame; ended ones stay listed until StepAll sweeps them out.
 */
using System.Collections;

namespace Engine;

/// <summary>Steps all running routines, in the order of their start.</summary>
internal static class Routines
{
    private static readonly List<Routine> s_running = [];

    public static Routine Start(Component host, IEnumerator steps)
    {
        var routine = new Routine(host, steps);
        if (host.Owner is not { ActiveInHierarchy: true })
        {
            Log.Error($"{host} is not active: its routine does not start");
            routine.Stop();
            return routine;
        }
        routine.Step();
        if (!host.Owner.ActiveInHierarchy) routine.Stop(); // its first steps put its own object to sleep
        if (!routine.IsDone) s_running.Add(routine);
        return routine;
    }

    /// <summary>
    /// Only marks them as done: removing them here would shift the indices of a StepAll under way.
    /// </summary>
    public static void StopAllOf(Component host)
    {
        for (var i = 0; i < s_running.Count; i++)
            if (s_running[i].Host == host) s_running[i].Stop();
    }

    public static void StepAll()
    {
        // Routines started during the loop land beyond this count; Start has already stepped them.
        var count = s_running.Count;
        for (var i = 0; i < count; i++) s_running[i].Step();
        s_running.RemoveAll(static r => r.IsDone);
    }

    public static void Clear() => s_running.Clear();
}

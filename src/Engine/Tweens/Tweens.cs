/*
 * Keeps the list of running tweens and moves them once per Advance call. Tweens enter through Add
 * when made or restarted. A killed or completed one is only marked inactive and is swept out after
 * the pass, so callbacks may start or end tweens while the list is being walked.
 */
namespace Engine;

/// <summary>Advances all running tweens in the order of their creation.</summary>
internal static class Tweens
{
    private static readonly List<Tween> s_running = new(500);

    public static Tween Add(Tween tween)
    {
        if (!tween.IsListed) s_running.Add(tween);
        tween.IsListed = true;
        return tween;
    }

    public static void Remove(Tween tween)
    {
        s_running.Remove(tween);
        tween.IsListed = false;
    }

    public static int Count => s_running.Count;

    public static void Advance()
    {
        var count = s_running.Count; // those made now move from the next step on
        // The second test is needed because a callback may shorten the list during the pass.
        for (var i = 0; i < count && i < s_running.Count; i++)
        {
            var tween = s_running[i];
            if (!tween.IsActive) continue;
            try { tween.Advance(tween.IsUnscaled ? Time.UnscaledDelta : Time.Delta); }
            catch (Exception error)
            {
                Log.Exception(error, "Tween of " + tween.Target);
                // Killed so that it does not throw again in the next pass; the others still move.
                tween.Kill();
            }
        }
        // The predicate also stores the new IsListed, so a swept tween can be added again later.
        s_running.RemoveAll(static t => !(t.IsListed = t.IsActive));
    }

    public static int KillAll(object key, bool complete)
    {
        var killed = 0;
        // An index, not foreach: completion callbacks may add tweens, which would break an
        // enumerator.
        for (var i = 0; i < s_running.Count; i++)
        {
            var tween = s_running[i];
            if (!tween.IsActive || !Matches(tween, key)) continue;
            tween.Kill(complete);
            killed++;
        }
        return killed;
    }

    public static bool Any(object key)
    {
        foreach (var tween in s_running)
            if (tween.IsActive && Matches(tween, key)) return true;
        return false;
    }

    /// <summary>
    /// Equals lets boxed ints and equal strings match as tags; targets must be the same object.
    /// </summary>
    private static bool Matches(Tween tween, object key) => Equals(tween.Tag, key) || ReferenceEquals(tween.Target, key);

    public static void Clear() => s_running.Clear();
}

/*
 * Keeps a running sum of modifier amounts for each id in mods, and can tell listeners about
 * changes. Plain, linked and timed modifiers all end up in Change, which adds or subtracts them;
 * linked and timed ones are also listed by source and id, so that they can be taken out again. The
 * owner has to call Update with the elapsed time, which switches timed modifiers on and off by
 * their countdowns. Removal subtracts the array that the entry holds, so that array must stay
 * unchanged while it counts.
 */
namespace Vantle.RPGBase;

/// <summary>Sums modifiers by id.</summary>
public class ModsContainer
{
    public Action<Mod>? onModChanged;
    public Action<List<Mod>>? onModsChanged;
    public readonly Dictionary<int, float[]> mods = [];
    public readonly List<TimedMod> timedMods = [];
    public readonly List<LinkedMod> fixedMods = [];

    public virtual void AddModAndValues(int id, params float[] values) => Change(id, values, 1);

    public virtual void RemoveModAndValues(int id, params float[] values)
    {
        // An id without a sum is skipped, or the removal would create a negative entry.
        if (mods.ContainsKey(id)) Change(id, values, -1);
    }

    public virtual void AddMod(int id, float[] values, bool sendEvent = true)
    {
        AddModAndValues(id, values);
        if (sendEvent) onModChanged?.Invoke(new(id, values));
    }

    public void RemoveMod(int id, float[] values, bool sendEvent = true)
    {
        RemoveModAndValues(id, values);
        if (sendEvent) onModChanged?.Invoke(new(id, values));
    }

    public void AddMods(Dictionary<int, float[]> pMods) => AddMods(pMods.Select(static pair => new Mod(pair.Key, pair.Value)).ToList());

    public void AddMods(List<Mod> pMods)
    {
        // Single events are held back so that listeners get one for the whole batch.
        foreach (var mod in pMods) AddMod(mod.id, mod.values, false);
        onModsChanged?.Invoke(pMods);
    }

    public void RemoveMods(List<Mod> pMods)
    {
        foreach (var mod in pMods) RemoveMod(mod.id, mod.values, false);
        onModsChanged?.Invoke(pMods);
    }

    public void AddTimedMod(int sourceId, int id, float value, float duration, float cooldown) =>
        AddTimedMod(sourceId, id, [value], duration, cooldown);

    /// <summary>A new modifier counts at once; one that replaces another counts from the next update.</summary>
    public void AddTimedMod(int sourceId, int id, float[] values, float duration, float cooldown)
    {
        var replaces = RemoveTimedMod(sourceId, id);
        timedMods.Add(new(sourceId, id, values, duration, cooldown));
        // A step of 0 switches the new modifier on without using up any of its time.
        if (!replaces) Update(0);
    }

    public bool RemoveTimedMod(int sourceId, int id)
    {
        if (timedMods.Find(m => m.sourceId == sourceId && m.id == id) is not { } mod) return false;
        timedMods.Remove(mod); // first, as listeners may remove it, too
        // During a cooldown its amounts are already out of the sums, and subtracting them again
        // would push the sums too low.
        if (mod.added) RemoveMod(id, mod.values);
        return true;
    }

    public void AddLinkedMod(int sourceId, int id, params float[] values)
    {
        // The old entry of this source and id goes first, so that its amounts don't count beside
        // the new ones.
        RemoveLinkedMod(sourceId, id);
        fixedMods.Add(new(sourceId, id, values));
        AddMod(id, values);
    }

    public bool RemoveLinkedMod(int sourceId, int id)
    {
        if (fixedMods.Find(m => m.sourceId == sourceId && m.id == id) is not { } mod) return false;
        fixedMods.Remove(mod);
        RemoveMod(id, mod.values);
        return true;
    }

    /// <summary>Advances the timed modifiers, the newest first. Listeners may add and end others.</summary>
    public void Update(float deltaTime)
    {
        // Runs over a copy, since listeners may change the list; the Contains check skips entries
        // that they have removed.
        foreach (var mod in timedMods.AsEnumerable().Reverse().ToArray())
        {
            if (!timedMods.Contains(mod)) continue;
            mod.Update(deltaTime);
            if (!mod.IsActive() && mod.cooldown == 0) timedMods.Remove(mod);
            if (mod.added == mod.IsActive()) continue;
            // Set before the event, so that a listener that removes the modifier at once also gets
            // its amounts subtracted.
            mod.added = mod.IsActive();
            if (mod.added) AddMod(mod.id, mod.values);
            else RemoveMod(mod.id, mod.values);
        }
    }

    private void Change(int id, float[] values, int sign)
    {
        var sum = mods.GetValueOrDefault(id, []);
        // Adding [3] to [1, 2] gives [4, 2]: the longer length wins, and missing amounts count as
        // 0.
        Array.Resize(ref sum, Math.Max(sum.Length, values.Length));
        for (var i = 0; i < values.Length; i++) sum[i] += sign * values[i];
        mods[id] = sum;
    }
}

/// <summary>A modifier that is on for its duration (0: for ever) and comes back after its cooldown (0: never).</summary>
public class TimedMod(int sourceId, int id, float[] values, float duration, float cooldown) : LinkedMod(sourceId, id, values)
{
    public float duration = duration, cooldown = cooldown;
    /// <summary>Its values are in the container's sums.</summary>
    public bool added;
    private float m_tempDuration = duration, m_tempCooldown = cooldown;

    public TimedMod(int sourceId, int id, float value, float duration, float cooldown) : this(sourceId, id, [value], duration, cooldown) { }
    public TimedMod(int id, float[] values, float duration, float cooldown) : this(0, id, values, duration, cooldown) { }

    public override bool IsActive() => duration == 0 || m_tempDuration > 0;

    public override void Update(float deltaTime)
    {
        // Left-over time is not carried on: with a duration of 5 and a cooldown of 3, a step of 7
        // ends the duration, and the full 3 still have to pass in later updates.
        if (m_tempDuration > 0) m_tempDuration -= deltaTime;
        else if (m_tempCooldown > 0 && (m_tempCooldown -= deltaTime) <= 0) Reset();
    }

    public void Reset()
    {
        m_tempDuration = duration;
        m_tempCooldown = cooldown;
    }
}

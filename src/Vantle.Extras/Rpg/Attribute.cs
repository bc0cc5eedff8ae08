/*
 * Works out a levelled number as a start value plus the growth since its unlock level. GetValue
 * gives one number, which is 0 at level 0 or while locked, and GetValues gives one for each entry
 * of the values array. Both rely on Growth, and the int, bool and text forms build on GetValue.
 */
namespace Vantle.RPGBase;

/// <summary>A value that grows with a level. A number that is 0 is taken from its array instead.</summary>
[Serializable]
public class Attribute
{
    public int id;
    public float value;
    public int unlock;
    public float increase;
    /// <summary>Caps the increase; 0 means no cap.</summary>
    public float max;
    public float[] values = [], increases = [], unlocks = [], maxes = [];

    public virtual float GetValue(int level, int index = -1)
    {
        var from = Pick(unlock, unlocks);
        return level == 0 || from > level ? 0 : Pick(value, values) + Growth(level, from, Pick(increase, increases), Pick(max, maxes));

        // Without an index the arrays are ignored; an index past the end takes the last entry.
        float Pick(float single, float[] all) => single != 0 || index < 0 || all.Length == 0 ? single : all[Math.Min(index,
            all.Length - 1)];
    }

    /// <summary>All values at a level, locked or not.</summary>
    public virtual float[] GetValues(int level)
    {
        // A non-zero single number replaces its array in the object itself, so here too it wins
        // over the array.
        if (value != 0) values = [value];
        if (unlock != 0) unlocks = [unlock];
        if (increase != 0) increases = [increase];
        if (max != 0) maxes = [max];
        return [.. values.Select(At).DefaultIfEmpty()];

        float At(float start, int i) =>
            level < 1 ? 0 : start + Growth(level, unlocks.ElementAtOrDefault(i), increases.ElementAtOrDefault(i),
                maxes.ElementAtOrDefault(i));
    }

    public virtual int GetIntValue(int level, int index = -1) => (int)MathF.Round(GetValue(level, index));
    public virtual bool GetBoolValue(int level, int index = -1) => GetValue(level, index) >= 1;

    public virtual string GetDescription(int level, int nextLevel, int index = -1)
    {
        var now = GetValue(level, index);
        var gain = GetValue(nextLevel, index) - now;
        return gain == 0 ? $"{now}" : $"{MathHelper.Round(now, 2)} (<color=#299110>+{MathHelper.Round(gain, 2)}</color>)";
    }

    /// <summary>
    /// With from 3, step 2 and cap 3, level 5 gives min(2 * (5 - 3), 3) = 3. A from of 0 counts as
    /// 1, so level 1 has no growth yet.
    /// </summary>
    private static float Growth(int level, float from, float step, float cap) =>
        MathF.Min(step * (level - (from > 0 ? from : 1)), cap > 0 ? cap : float.MaxValue);
}

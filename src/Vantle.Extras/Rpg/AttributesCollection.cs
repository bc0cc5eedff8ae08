/*
 * Looks attributes up by id and turns the list into modifiers for one level or for the step
 * between two. Look-ups take the first attribute with the id, and those with a pDefault return it
 * when there is none; their overloads without a level read the plain value field, regardless of
 * unlock and growth. The dictionary forms feed the modifiers to a temporary ModsContainer, which
 * adds up those that share an id.
 */
namespace Vantle.RPGBase;

/// <summary>Attributes by id, and the modifiers that they give.</summary>
public class AttributesCollection<T> where T : Attribute
{
    public List<T> Attributes = [];

    public T? GetAtt(int id) => Attributes.Find(id);
    public float GetAttValue(int id, float pDefault) => GetAtt(id)?.value ?? pDefault;
    public float GetAttValue(int id, int level, float pDefault) => GetAtt(id)?.GetValue(level) ?? pDefault;
    public float[]? GetAttValues(int id, int level) => GetAtt(id)?.GetValues(level);
    public int GetAttIntValue(int id, int pDefault) => GetAtt(id) is { } found ? (int)MathF.Round(found.value) : pDefault;
    public int GetAttIntValue(int id, int level, int pDefault) => GetAtt(id)?.GetIntValue(level) ?? pDefault;
    public bool GetAttBoolValue(int id, bool pDefault) => GetAtt(id) is { } found ? found.value >= 1 : pDefault;
    public bool GetAttBoolValue(int id, int level, bool pDefault) => GetAtt(id)?.GetBoolValue(level) ?? pDefault;
    public string LogValues() => string.Join('/', Attributes.Select(static a => $"Id:{a.id}, Value:{a.value}"));
    /// <summary>
    /// Grouping comes first because ToDictionary throws on a repeated id.
    /// </summary>
    public Dictionary<int, float> AssembleAtts(int level) =>
        Attributes.GroupBy(static a => a.id).ToDictionary(static same => same.Key, same => same.Sum(a => a.GetValue(level)));

    /// <summary>
    /// A non-empty values array is handed over itself, not as a copy, so a change made through the
    /// modifier reaches the attribute.
    /// </summary>
    public virtual List<Mod> GetMods() => Attributes.ConvertAll(static a => new Mod(a.id, a.values.Length > 0 ? a.values : [a.value]));
    public virtual List<Mod> GetMods(int level) => Attributes.ConvertAll(a => new Mod(a.id, a.GetValues(level)));
    public virtual Dictionary<int, float[]> GetModsDict(int level) => Sum(GetMods(level));
    public virtual Dictionary<int, float[]> GetModsFromToDict(int fromLevel, int toLevel) => Sum(GetModsFromTo(fromLevel, toLevel));
    /// <summary>
    /// Both lists come from the same arrays and so match in length. An uncapped increase of 2 that
    /// is open from level 1 gives 4 between levels 1 and 3.
    /// </summary>
    public virtual List<Mod> GetModsFromTo(int level, int nextLevel) =>
        Attributes.ConvertAll(a => new Mod(a.id, [.. a.GetValues(nextLevel).Zip(a.GetValues(level), static (next, now) => next - now)]));

    /// <summary>Compares values and increases. Attributes that only the other has are ignored.</summary>
    public bool IsEqual(AttributesCollection<T> other) =>
        Attributes.All(a => other.GetAtt(a.id) != null && other.Attributes.Where(b => b.id == a.id).All(b =>
            a.value == b.value && a.increase == b.increase && a.values.SequenceEqual(b.values) && a.increases.SequenceEqual(b.increases)));

    private static Dictionary<int, float[]> Sum(List<Mod> mods)
    {
        var sums = new ModsContainer();
        sums.AddMods(mods);
        return sums.mods;
    }
}

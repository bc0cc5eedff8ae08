/*
 * Finds the first attribute with an id, or null, and reads its value at a level, with 0 for an
 * unknown id. LogValues writes one line per attribute.
 */
namespace Vantle.RPGBase;

/// <summary>Look-ups in lists of attributes.</summary>
public static class AttributeParseExtenstion
{
    public static T? Find<T>(this List<T> list, int id) where T : Attribute => list.Find(a => a.id == id);
    public static float GetValueOf<T>(this List<T> list, int id, int level) where T : Attribute => list.Find(id)?.GetValue(level) ?? 0;
    public static string LogValues<T>(this List<T> list) where T : Attribute =>
        string.Join('\n', list.Select(static a => $"Id:{a.id}, Value:{a.value}, Increase:{a.increase}, Max:{a.max}"));
}

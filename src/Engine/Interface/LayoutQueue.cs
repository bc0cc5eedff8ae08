/*
 * Collects rectangles in a set, so one added repeatedly is placed once per Place, which then
 * empties the set.
 */
namespace Engine;

/// <summary>Rectangles whose layout groups must place their children anew.</summary>
internal static class LayoutQueue
{
    private static readonly HashSet<UiRect> s_waiting = [];

    public static void Add(UiRect rect) => s_waiting.Add(rect);
    public static void RebuildNow(UiRect rect) => rect.Owner.Get<LayoutGroup>()?.Place();

    public static void Place()
    {
        // Loops over a copy, so an Add during placing cannot break the enumeration.
        foreach (var rect in s_waiting.ToArray()) RebuildNow(rect);
        s_waiting.Clear();
    }

    public static void Clear() => s_waiting.Clear();
}

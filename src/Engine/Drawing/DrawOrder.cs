using System.Runtime.InteropServices;

namespace Engine;

/// <summary>All visuals of the world, from back to front: by layer, then order, then age.</summary>
internal static class DrawOrder
{
    private static readonly List<Entry> s_entries = [];

    /// <summary>A visual with its sort keys. Those in a sorting group are drawn together at the group's key.</summary>
    private readonly record struct Entry(Visual Thing, ulong Group, ulong Place);

    public static int Count => s_entries.Count;
    /// <summary>How many of the first ones lie on the ground.</summary>
    public static int OnGround { get; private set; }
    public static Visual At(int index) => s_entries[index].Thing;

    /// <summary>The sort key of an entry's group, without the age.</summary>
    public static ulong GroupPlace(int index) => s_entries[index].Group;

    /// <summary>The sorting layer that a thing is drawn in: its group's, if it has one.</summary>
    public static int LayerAt(int index) => (int)(s_entries[index].Group >> 56);

    /// <summary>Adds a visual when it is enabled. It is removed at the first sort after it was disabled.</summary>
    public static void Enter(Visual thing)
    {
        if (thing.IsInDrawOrder) return;
        thing.IsInDrawOrder = true;
        s_entries.Add(new(thing, 0, 0));
    }

    /// <summary>Forgets disabled visuals. Also called when a scene ends, for an app that draws nothing would keep them all.</summary>
    public static void Prune() => s_entries.RemoveAll(static e => Leaves(e.Thing));

    public static void Sort()
    {
        Prune();
        var entries = CollectionsMarshal.AsSpan(s_entries);
        var sorted = true;
        OnGround = 0;
        for (var i = 0; i < entries.Length; i++)
        {
            var thing = entries[i].Thing;
            var place = PlaceOf(thing.LayerIndex, thing.SortingOrder, thing.Age);
            var group = SortingGroup.Around(thing) is { } around ? PlaceOf(around.LayerIndex, around.SortingOrder, around.Age)
                : thing.OnGround ? 0 : place;
            if (group == 0) OnGround++;
            entries[i] = new(thing, group, place);
            sorted = sorted && (i == 0 || Compare(entries[i - 1], entries[i]) < 0);
        }
        if (!sorted) entries.Sort(static (a, b) => Compare(a, b));
    }

    public static ulong PlaceOf(int layer, int order, uint age) =>
        (ulong)layer << 56 | (ulong)(Math.Clamp(order, -0x7FFFFF, 0x7FFFFF) + 0x800000) << 32 | age;

    private static int Compare(in Entry a, in Entry b) => a.Group != b.Group ? a.Group.CompareTo(b.Group) : a.Place.CompareTo(b.Place);

    private static bool Leaves(Visual thing)
    {
        if (thing.HooksEnabled) return false;
        thing.IsInDrawOrder = false;
        return true;
    }

    public static void Clear() => s_entries.RemoveAll(static e => { e.Thing.IsInDrawOrder = false; return true; });
}

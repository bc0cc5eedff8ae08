namespace Vantle;

/// <summary>A place in a table that is filled group by group, a group being one of its rows or one of its columns.</summary>
/// <param name="Length">The cells in this group; the last one may be short.</param>
public readonly record struct TableCell(int Group, int Groups, int Index, int Length)
{
    /// <summary>How many groups' distances the group lies from the table's middle.</summary>
    public float GroupSteps => LinePlaces.Steps(LineAnchor.Middle, Group, Groups);

    /// <summary>How many cells' distances the cell lies from the anchor of its group.</summary>
    public float Steps(LineAnchor anchor) => LinePlaces.Steps(anchor, Index, Length);

    /// <summary>So many cells, in groups of at most <paramref name="limit"/>.</summary>
    public static IEnumerable<TableCell> Fill(int count, int limit)
    {
        var groups = (count + limit - 1) / limit;
        for (var i = 0; i < count; i++)
        {
            var (group, index) = Math.DivRem(i, limit);
            yield return new(group, groups, index, Math.Min(limit, count - group * limit));
        }
    }
}

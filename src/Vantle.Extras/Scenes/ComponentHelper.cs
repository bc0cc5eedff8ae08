namespace Vantle;

/// <summary>Tidies the sorting orders of sprites.</summary>
public static class ComponentHelper
{
    /// <summary>Sorts the array by order and closes the gaps: 5, 5, 9, 20 become 0, 0, 1, 2.</summary>
    public static void ReorderSortingOfSpriteRenderers(SpriteRenderer[]? pItems)
    {
        if (pItems == null) return;
        Array.Sort(pItems, static (a, b) => a.SortingOrder.CompareTo(b.SortingOrder));
        var orders = pItems.Select(static item => item.SortingOrder).Distinct().ToList();
        foreach (var item in pItems) item.SortingOrder = orders.IndexOf(item.SortingOrder);
    }
}

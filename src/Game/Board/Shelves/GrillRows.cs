namespace Runtime.Gameplay;

/// <summary>What a grill shows of its queue: the front row, the row behind it, and a dish for each waiting layer.</summary>
public sealed class GrillRows : Component
{
    private const float RowLift = .1f;

    /// <summary>Where the items of a layer stand, by spot.</summary>
    public required SceneObject[] FrontSlots { get; init; }
    public required SceneObject[] BackSlots { get; init; }
    /// <summary>The first is the template; the others lie each one step further.</summary>
    public required List<SpriteRenderer> Dishes { get; init; }
    public Vector3 DishStep { get; init; } = new(0, .1f, 0);

    /// <summary>One dish for each layer behind the front. The more there are, the higher the back row rests.</summary>
    public void RefreshDishes(int layers)
    {
        while (Dishes.Count < layers) Dishes.Add(Dishes[0].Copy(Dishes[0].Owner.Parent));
        for (var i = 0; i < Dishes.Count; i++)
        {
            Dishes[i].Owner.SetActive(i < layers);
            Dishes[i].Transform.LocalPosition = Dishes[0].Transform.LocalPosition + DishStep * i;
            Dishes[i].SortingOrder = i;
        }
        var height = RowLift * Math.Max(0, layers - 1);
        foreach (var slot in BackSlots) slot.Transform.LocalPosition = slot.Transform.LocalPosition with { Y = height };
    }

    public void PutInFront(GoodsItem item, int spot) => item.Owner.SetParent(FrontSlots[spot]);

    /// <summary>Puts an item behind the front row at once.</summary>
    public void PutBehind(GoodsItem item, int spot)
    {
        item.Owner.SetParent(BackSlots[spot]);
        item.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
    }
}

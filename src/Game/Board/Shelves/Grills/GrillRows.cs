namespace Runtime.Gameplay;

/// <summary>What a grill shows of its queue: the front row, the row behind it, and a dish for each waiting layer.</summary>
public sealed class GrillRows : Component
{
    private const float VanishTime = .25f;
    /// <summary>Dishes take only this share of the back row's shade: in all of it nobody could count them against the wall.</summary>
    private const float DishShade = .25f;
    /// <summary>Any higher, the back row would leave its grill.</summary>
    private const int MostLifts = 5;

    /// <summary>Where the items of a layer stand, by spot.</summary>
    public required SceneObject[] FrontSlots { get; init; }
    public required SceneObject[] BackSlots { get; init; }
    /// <summary>The first is the template; the others lie each one step further.</summary>
    public required List<SpriteRenderer> Dishes { get; init; }
    public Vector3 DishStep { get; init; } = new(0, .1f, 0);
    /// <summary>The sorting order of the first dish.</summary>
    public int DishOrder { get; init; }
    /// <summary>How much each dish lifts the back row.</summary>
    public float RowLift { get; init; } = .1f;
    public bool TintsDishes { get; init; } = true;

    /// <summary>One dish for each layer behind the front. The more there are, the higher the back row rests.</summary>
    public void RefreshDishes(int layers)
    {
        while (Dishes.Count < layers) Dishes.Add(Dishes[0].Copy(Dishes[0].Owner.Parent));
        for (var i = 0; i < Dishes.Count; i++)
            if (i < layers) Show(i);
            else if (Dishes[i].Owner.ActiveSelf && !Tween.IsTweening(Dishes[i])) Vanish(Dishes[i]);
        var height = RowLift * Math.Clamp(layers - 1, 0, MostLifts);
        foreach (var slot in BackSlots) slot.Transform.LocalPosition = slot.Transform.LocalPosition with { Y = height };
    }

    private void Show(int index)
    {
        var dish = Dishes[index];
        Tween.KillAll(dish);
        dish.Owner.SetActive(true);
        dish.Transform.SetLocal(DishStep * index, Quaternion.Identity, Vector3.One);
        dish.SortingOrder = DishOrder + index;
        dish.Color = Color.Lerp(Color.White, GoodsItem.BackRowColor, TintsDishes ? DishShade : 0);
    }

    /// <summary>The lowest dish slips away.</summary>
    private static void Vanish(SpriteRenderer dish) => Sequence.Create()
        .Append(dish.Transform.TweenLocalMoveY(dish.Transform.LocalPosition.Y - .35f, VanishTime).SetEase(Ease.InQuad))
        .Join(dish.Transform.TweenScale(new Vector3(.7f, 1, 1), VanishTime).SetEase(Ease.InQuad))
        .Join(dish.TweenFade(0, VanishTime).SetEase(Ease.InQuad))
        .OnComplete(() => dish.Owner.SetActive(false)).SetTarget(dish);

    public void PutInFront(GoodsItem item, int spot) => item.Owner.SetParent(FrontSlots[spot]);

    /// <summary>Puts an item behind the front row at once.</summary>
    public void PutBehind(GoodsItem item, int spot)
    {
        item.Owner.SetParent(BackSlots[spot]);
        item.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
    }
}

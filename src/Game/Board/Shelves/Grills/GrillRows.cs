namespace Runtime.Gameplay;

/// <summary>What a grill shows of its queue: the front row, the row behind it, and a plate for each layer that still comes.</summary>
public sealed class GrillRows : Component
{
    internal static readonly RowShape StandingFront = new(Step: 104, Y: 126, Width: 132, ShadowDrop: 54), StandingBack = new(98, 57, 104);
    internal static readonly RowShape DrawerFront = new(Step: 122, Y: 97, Width: 140, ShadowDrop: 58), DrawerBack = new(118, 39, 102);
    internal static readonly RowShape NarrowDrawerFront = DrawerFront with { Y = 102, Width = 128 };
    /// <summary>A plate slips away when the next row has come forward.</summary>
    private const float SlipAfter = .3f, SlipTime = .2f, SlipWay = 1.6f;
    /// <summary>More plates lie closer together, so that they hide less of the food, but not so close that only their rims show.</summary>
    private const int SmallStack = 4;
    private const float Closer = .72f;
    /// <summary>Each further plate lifts the back row a little. More would lift heads over the cloth of a covered grill.</summary>
    private static readonly float s_rowStep = 1 / ArtScale.Grill.PixelsPerUnit;

    /// <summary>The step from plate to plate, chosen by the first stack: if it changed when one leaves, the others would jump.</summary>
    private float? _step;

    /// <summary>Where the items of a layer stand, by spot.</summary>
    public required FoodSlot[] FrontSlots { get; init; }
    public required FoodSlot[] BackSlots { get; init; }
    /// <summary>The lowest is the template for more.</summary>
    public required List<SpriteRenderer> Plates { get; init; }
    /// <summary>How much higher each plate lies than the one under it, in a small stack.</summary>
    public float PlateStep { get; init; }

    private Transform BackRow => BackSlots[0].Transform.Parent!;
    /// <summary>Plates lie in the same shade as the food that comes next; those of narrow grills are too small for it.</summary>
    private Color PlateColor => BackSlots.Length > 1 && DataManager.Instance.RemoteConfig.enable_darker_preview_item.value
        ? AssetsCollection.Instance.previewDarkColorConfig
        : Color.White;

    /// <summary>Stacks a plate for each layer behind the front one. The higher the stack, the higher stands the back row.</summary>
    public void RefreshPlates(int layers)
    {
        while (Plates.Count < layers) Plates.Add(Plates[0].Copy(Plates[0].Owner.Parent));
        var step = _step ??= layers > SmallStack ? PlateStep * Closer : PlateStep;
        for (var i = 0; i < Plates.Count; i++)
            if (i < layers) Show(i, step * i);
            else if (Plates[i].Owner.ActiveSelf && !Tween.IsTweening(Plates[i])) SlipAway(Plates[i]);
        BackRow.LocalPosition = new(0, s_rowStep * Math.Max(0, layers - 1), 0);
    }

    private void Show(int index, float height)
    {
        var plate = Plates[index];
        Tween.KillAll(plate);
        plate.Owner.SetActive(true);
        plate.Transform.LocalPosition = new(0, height, 0);
        plate.SortingOrder = GrillKit.PlateOrder + index;
        plate.Color = PlateColor;
    }

    private static void SlipAway(SpriteRenderer plate) => Sequence.Create()
        .AppendInterval(SlipAfter)
        .Append(plate.Transform.TweenLocalMoveX(SlipWay, SlipTime).SetEase(Ease.InQuad))
        .Join(plate.TweenFade(0, SlipTime).SetEase(Ease.InQuad))
        .OnComplete(() => plate.Owner.SetActive(false)).SetTarget(plate);

    /// <summary>Forgets all that stood here.</summary>
    public void Clear()
    {
        _step = null;
        foreach (var slot in FrontSlots) slot.Clear();
        foreach (var plate in Plates)
        {
            Tween.KillAll(plate);
            plate.Owner.SetActive(false);
        }
    }

    public void PutInFront(GoodsItem item, int spot) => FrontSlots[spot].Hold(item);

    /// <summary>Puts an item behind the front row at once.</summary>
    public void PutBehind(GoodsItem item, int spot)
    {
        BackSlots[spot].Hold(item);
        item.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
    }
}

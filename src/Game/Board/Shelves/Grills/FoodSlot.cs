namespace Runtime.Gameplay;

/// <summary>One place of a row. Food in the front row throws a shadow on the coals, which shrinks away when the food lifts off.</summary>
public sealed class FoodSlot : Component
{
    private const float LiftTime = .15f, LiftedSize = .6f, ShadowWidth = 100;

    /// <summary>The parent of the food that stands here. Its scale gives the food's size.</summary>
    public required SceneObject Holder { get; init; }
    /// <summary>Null in the back row.</summary>
    public SpriteRenderer? Shadow { get; init; }

    internal static FoodSlot Build(float? shadowDrop)
    {
        var shadow = shadowDrop == null ? null : GrillKit.Draw("board-food-shadow", GrillKit.ShadowOrder, ShadowWidth);
        var slot = new FoodSlot { Holder = new("Food"), Shadow = shadow };
        var place = new SceneObject("Slot") { slot, slot.Holder };
        if (shadow == null) return slot;
        var drop = shadowDrop!.Value / ArtScale.Grill.PixelsPerUnit;
        place.Add(new SceneObject("Shadow") { shadow }.At(new(0, -drop, 0)).Off());
        return slot;
    }

    public void Hold(GoodsItem item)
    {
        item.Owner.SetParent(Holder);
        if (Shadow == null) return;
        Clear();
        Shadow.Owner.SetActive(true);
        item.OnItemLeaveShelf -= Lift; // a booster may put it here again
        item.OnItemLeaveShelf += Lift;
    }

    /// <summary>Takes the shadow away at once.</summary>
    public void Clear()
    {
        if (Shadow == null) return;
        Tween.KillAll(Shadow.Owner);
        Shadow.Owner.SetActive(false);
        Shadow.Transform.LocalScale = Vector3.One;
        Shadow.Color = Color.White;
    }

    private void Lift(GoodsItem item)
    {
        item.OnItemLeaveShelf -= Lift;
        Sequence.Create()
            .Append(Shadow!.Transform.TweenScale(LiftedSize, LiftTime).SetEase(Ease.OutQuad))
            .Join(Shadow.TweenFade(0, LiftTime).SetEase(Ease.OutQuad))
            .OnComplete(Clear).SetTarget(Shadow.Owner);
    }
}

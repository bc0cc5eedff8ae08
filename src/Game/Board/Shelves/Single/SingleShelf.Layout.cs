using Runtime.Definition;

namespace Runtime.Gameplay;

public sealed partial class SingleShelf
{
    /// <summary>The bar is a little wider than the grill.</summary>
    public override Vector2 Size => GrillKit.RoomOf(GrillKit.Narrow + new Vector2(20, 0));

    /// <summary>The template that the pool copies.</summary>
    public static SceneObject Template()
    {
        var kit = new GrillKit(GrillKit.Narrow, glowWidth: 320);
        kit.AddBody("Body", "grill1");
        var bar = SingleShelfAmountBar.Build();
        kit.Root.Add(bar.Owner.At(kit.Point(75, 215), 1.1f));
        var shelf = new SingleShelf { ItemHolder = kit.AddHolder(), AmountDisplay = bar, Fire = kit.MakeFire(), Motion = kit.MakeMotion() };
        return new(Constant.GetShelfAddressableId(ShelfType.Single)) { shelf, kit.Root };
    }
}

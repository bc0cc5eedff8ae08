namespace Runtime.Gameplay;

public sealed partial class SingleShelf
{
    /// <summary>The bar is a little wider than the grill.</summary>
    public override Area Room => GrillKit.RoomOf(GrillKit.Narrow.X + 20);

    /// <summary>The template that the pool copies.</summary>
    public static SceneObject Template()
    {
        var kit = new GrillKit(GrillKit.Narrow, glowWidth: 320);
        kit.AddBody();
        var bar = SingleShelfAmountBar.Build();
        kit.Root.Add(new SceneObject("Count") { bar.Owner }.At(kit.Point(75, 215), 1.1f));
        var shelf = new SingleShelf { ItemHolder = kit.AddHolder(), AmountDisplay = bar, Fire = kit.MakeFire(), Motion = kit.MakeMotion() };
        return new(Constant.GetShelfAddressableId(ShelfType.Single)) { shelf, kit.Glow, kit.Root };
    }
}

namespace Runtime.Gameplay;

/// <summary>A narrow grill that travels, cold. Unlike one that stands, it shows its next item instead of a bar.</summary>
public sealed class SingleMovingShelf : MovingShelf<SingleShelfLayer>
{
    public override Area Room => GrillKit.RoomOf(GrillKit.Narrow.X + 20);

    /// <summary>The template that the pool copies.</summary>
    public static SceneObject Template()
    {
        var kit = new GrillKit(GrillKit.Narrow, glowWidth: null);
        kit.AddBody();
        var shelf = new SingleMovingShelf
        {
            Rows = kit.AddRows(spots: 1, plateWidth: 84),
            Carriage = Carriage.Build(kit, GrillKit.Narrow.X, wheelSize: 42, wheelInset: 24),
            Fire = kit.MakeFire(),
            Motion = kit.MakeMotion(),
        };
        return new(Constant.GetShelfAddressableId(ShelfType.SingleMove)) { shelf, shelf.Carriage.Owner };
    }
}

using Runtime.Definition;

namespace Runtime.Gameplay;

/// <summary>A narrow grill that travels. Unlike one that stands, it shows its next item and dishes instead of a bar.</summary>
public sealed class SingleMovingShelf : MovingShelf<SingleShelfLayer>
{
    public override Vector2 Size => GrillKit.RoomOf(GrillKit.Narrow);

    /// <summary>The template that the pool copies.</summary>
    public static SceneObject Template()
    {
        var kit = new GrillKit(GrillKit.Narrow, glowWidth: 300);
        kit.AddBody("Body", "grill1");
        var shelf = new SingleMovingShelf
        {
            Rows = kit.AddRows(spots: 1),
            Carriage = Carriage.Build(kit, GrillKit.Narrow.X, wheelInset: 40),
            Fire = kit.MakeFire(),
            Motion = kit.MakeMotion(),
        };
        return new(Constant.GetShelfAddressableId(ShelfType.SingleMove)) { shelf, shelf.Carriage.Owner };
    }
}

namespace Runtime.Gameplay;

/// <summary>A grill for three items that travels. It is never locked, and travels on under its lid when it is empty.</summary>
public sealed class NormalMovingShelf : MovingShelf<NormalShelfLayer>
{
    public override Area Room => GrillKit.RoomOf(GrillKit.Wide.X);

    protected override void InvokeOnShelfClearedEvent()
    {
        base.InvokeOnShelfClearedEvent();
        Motion.Close();
    }

    /// <summary>The template that the pool copies.</summary>
    public static SceneObject Template()
    {
        var kit = new GrillKit(GrillKit.Wide, glowWidth: 560, travels: true);
        kit.AddBody();
        var shelf = new NormalMovingShelf
        {
            Rows = kit.AddRows(NormalShelfLayer.Spots, plateWidth: 130),
            Carriage = Carriage.Build(kit, GrillKit.Wide.X, wheelSize: 54, wheelInset: 70),
            Fire = kit.MakeFire(),
            Motion = kit.MakeMotion(),
        };
        return new(Constant.GetShelfAddressableId(ShelfType.NormalMove)) { shelf, shelf.Carriage.Owner };
    }
}

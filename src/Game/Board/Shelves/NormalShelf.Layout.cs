/*
 * Builds one grill with the parts for standing, for falling and for both locks, so that a pooled
 * copy can take any role; InitFrontLayer and the lock setup later choose what shows.
 */
namespace Runtime.Gameplay;

public sealed partial class NormalShelf
{
    /// <summary>
    /// Changes as soon as RegisterFallingShelf sets MoveType.
    /// </summary>
    public override Area Room => Falls ? Drawer.Room : GrillKit.RoomOf(GrillKit.Wide.X);

    /// <summary>The template that the pool copies.</summary>
    public static SceneObject Template()
    {
        var kit = new GrillKit(GrillKit.Wide, glowWidth: 560);
        var body = kit.AddBody();
        // Rows and StandingRows start as this same object; when InitFrontLayer points Rows at the
        // drawer, StandingRows keeps the way back.
        var rows = kit.AddRows(NormalShelfLayer.Spots, plateWidth: 130);
        var shelf = new NormalShelf
        {
            Rows = rows,
            StandingRows = rows,
            Drawer = kit.AddDrawer(),
            Glow = kit.Glow,
            koreanBodyCheck = body,
            ChainLock = ChainLockOnShelf.Build(kit),
            orderedDirariOnShelf = OrderedDirariOnShelf.Build(kit),
            WatchAdCol = ArtScale.Grill.Touch(GrillKit.Wide.X, GrillKit.Wide.Y),
            Fire = kit.MakeFire(),
            Motion = kit.MakeMotion(),
        };
        return new(Constant.GetShelfAddressableId(ShelfType.Normal)) { shelf, shelf.WatchAdCol, kit.Glow, kit.Root };
    }
}

using Runtime.Definition;

namespace Runtime.Gameplay;

public sealed partial class NormalShelf
{
    public override Vector2 Size => MoveType == CellMoveType.Falling ? FallingSize : GrillKit.RoomOf(GrillKit.Wide);

    /// <summary>A falling grill is low, and its chute makes it wide.</summary>
    private static Vector2 FallingSize => new Vector2(BoardTracks.ChuteWidth, GrillKit.Low.Y) / ArtScale.Grill.PixelsPerUnit;

    /// <summary>The template that the pool copies.</summary>
    public static SceneObject Template()
    {
        var kit = new GrillKit(GrillKit.Wide, glowWidth: 520);
        var theme = new ABTestComponent
        {
            Key = KoreaThemeConfig.KEY_THEME,
            A = kit.AddBody("Korean", "grill-kr", coals: "grill").Off(),
            B = kit.AddBody("Normal", "grill"),
        };
        var lid = kit.AddLid();
        var koreanLid = Art.Get("grill-kr-lid");
        lid.Owner.Add(new ABTestThemeChanger { Key = KoreaThemeConfig.KEY_THEME, image_a = lid.Sprite!, image_b = koreanLid });
        var rows = kit.AddRows(NormalShelfLayer.Spots);
        var shelf = new NormalShelf
        {
            Rows = rows,
            StandingRows = rows,
            FallingRows = kit.AddLowRows(),
            koreanBodyCheck = theme,
            FallingBody = kit.AddBody("Falling", "fall").Off(),
            ChainLock = ChainLockOnShelf.Build(kit),
            orderedDirariOnShelf = OrderedDirariOnShelf.Build(kit),
            WatchAdCol = ArtScale.Grill.Touch(GrillKit.Wide.X, GrillKit.Wide.Y),
            Fire = kit.MakeFire(),
            Motion = kit.MakeMotion(),
        };
        return new(Constant.GetShelfAddressableId(ShelfType.Normal)) { shelf, theme, shelf.WatchAdCol, kit.Root };
    }
}

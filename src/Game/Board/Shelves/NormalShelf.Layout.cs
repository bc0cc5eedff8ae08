using Runtime.Definition;

namespace Runtime.Gameplay;

public sealed partial class NormalShelf
{
    public override Area Room => Falls ? Drawer.Room : GrillKit.RoomOf(GrillKit.Wide.X);

    /// <summary>The template that the pool copies.</summary>
    public static SceneObject Template()
    {
        var kit = new GrillKit(GrillKit.Wide, glowWidth: 560);
        var theme = new ABTestComponent
        {
            Key = KoreaThemeConfig.KEY_THEME,
            A = kit.AddBody("Korean", "board-kr-grill", coals: "board-grill").Off(),
            B = kit.AddBody("Normal", "board-grill"),
        };
        var lid = kit.AddLid();
        var koreanLid = Art.Get("board-kr-lid");
        lid.Owner.Add(new ABTestThemeChanger { Key = KoreaThemeConfig.KEY_THEME, image_a = lid.Sprite!, image_b = koreanLid });
        var rows = kit.AddRows(NormalShelfLayer.Spots, plateWidth: 130);
        var shelf = new NormalShelf
        {
            Rows = rows,
            StandingRows = rows,
            Drawer = kit.AddDrawer(),
            Glow = kit.Glow,
            koreanBodyCheck = theme,
            ChainLock = ChainLockOnShelf.Build(kit),
            orderedDirariOnShelf = OrderedDirariOnShelf.Build(kit),
            WatchAdCol = ArtScale.Grill.Touch(GrillKit.Wide.X, GrillKit.Wide.Y),
            Fire = kit.MakeFire(),
            Motion = kit.MakeMotion(),
        };
        return new(Constant.GetShelfAddressableId(ShelfType.Normal)) { shelf, theme, shelf.WatchAdCol, kit.Glow, kit.Root };
    }
}

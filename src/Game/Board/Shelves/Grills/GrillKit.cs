namespace Runtime.Gameplay;

/// <summary>
/// Builds the parts that all shelf templates have. Add bodies and rows to <see cref="Root"/>, then ask for the fire and
/// the motion, which drive whatever was added.
/// </summary>
internal sealed class GrillKit
{
    // Sorting orders within a grill, from back to front. The back row stands before the body, the front row between shadows and lid.
    public const int BodyOrder = 10, EmbersOrder = 25, ShadowOrder = 26, LidOrder = 36, CoverOrder = 37, TroughOrder = 40, PlateOrder = 41,
        SignOrder = 60;
    public const string Layer = Constant.SORTING_LAYER_SHELVES;
    /// <summary>The pictures' fields in pixels: a grill for three, one for a single skewer, and a drawer, which falls.</summary>
    public static readonly Vector2 Wide = new(340, 240), Narrow = new(150, 240), Drawer = new(392, 190);
    /// <summary>From the middle of a grill down to the lower edge of its plank.</summary>
    public const float RoomBelow = 138;
    private const float GlowHeight = 400, GlowDrop = 10;

    private readonly List<SpriteRenderer> _embers = [];
    private readonly SpriteRenderer? _glow;
    private readonly Vector2 _field;
    private readonly SpriteRenderer? _lid;

    /// <param name="field">The size of its pictures.</param>
    /// <param name="glowWidth">Pixels of wall that the fire lights; null for a grill without one.</param>
    /// <param name="travels">Its light wanders over the wall.</param>
    public GrillKit(Vector2 field, float? glowWidth, bool travels = false)
    {
        _field = field;
        Glow = new SceneObject("Glow").At(Point(field.X / 2, field.Y / 2 + GlowDrop));
        if (glowWidth is { } width)
        {
            _glow = Glow.Add(Draw("board-glow", StallWall.GlowOrder));
            _glow.OnGround = !travels;
            _glow.Size = new Vector2(width, GlowHeight) / ArtScale.Grill.PixelsPerUnit;
        }
        if (IsNarrow) return; // only grills for three have a lid
        _lid = Draw("board-lid", LidOrder);
        var koreanLid = Art.Get("board-kr-lid");
        var lidTheme = new ABTestThemeChanger { Key = KoreaThemeConfig.KEY_THEME, image_a = _lid.Sprite!, image_b = koreanLid };
        Root.Add(new SceneObject("Lid") { _lid, lidTheme }.Off());
    }

    /// <summary>Holds all pictures of the grill but its light.</summary>
    public SceneObject Root { get; } = new("Grill");

    /// <summary>The light on the wall. It stays where it is while the grill itself moves.</summary>
    public SceneObject Glow { get; }

    /// <summary>The space around the middle of a grill that is so wide, with the plank under it.</summary>
    public static Area RoomOf(float width) => Area.FromCorners(
        new Vector2(-width / 2, -RoomBelow) / ArtScale.Grill.PixelsPerUnit, new Vector2(width / 2, 120) / ArtScale.Grill.PixelsPerUnit);

    public static SpriteRenderer Draw(string art, int order, float? width = null) => ArtScale.Grill.Draw(art, order, Layer, width);

    public static SpriteRenderer DrawOnGround(string art, int order, float? width = null) =>
        ArtScale.Grill.DrawOnGround(art, order, Layer, width);

    /// <summary>A text whose letters are so many pixels of the grill high.</summary>
    public static WorldText Text(float size, int order) =>
        new() { FontSize = size * 100 / ArtScale.Grill.PixelsPerUnit, SortingLayer = Layer, SortingOrder = order };

    public Vector3 Point(float x, float y) => ArtScale.Grill.Point(_field, x, y);

    private bool IsNarrow => _field == Narrow;

    /// <summary>The grill itself, in the colours of the market.</summary>
    public ABTestComponent AddBody()
    {
        var art = IsNarrow ? "board-grill1" : "board-grill";
        return Root.Add(new ABTestComponent
        {
            Key = KoreaThemeConfig.KEY_THEME,
            A = AddBody("Korean", IsNarrow ? "board-kr-grill1" : "board-kr-grill", coals: art).Off(),
            B = AddBody("Normal", art, coals: art),
        });
    }

    /// <summary>Wind screen, coals and trough.</summary>
    private SceneObject AddBody(string name, string art, string coals)
    {
        var back = Draw(art + "-back", BodyOrder);
        var trough = Draw(art + "-front", TroughOrder);
        var body = new SceneObject(name) { new SceneObject("Back") { back }, new SceneObject("Trough") { trough } };
        if (_glow != null) _embers.Add(body.Add(new SceneObject("Embers")).Add(Draw(coals + "-embers", EmbersOrder)));
        return Root.Add(body);
    }

    /// <summary>Front and back row of a grill that stands or travels, and its plates.</summary>
    public GrillRows AddRows(int spots, float plateWidth)
    {
        var rows = new GrillRows
        {
            FrontSlots = Slots(spots, GrillRows.StandingFront, _field),
            BackSlots = Slots(spots, GrillRows.StandingBack, _field),
            Plates = [Plate(plateWidth)],
            PlateStep = 11 / ArtScale.Grill.PixelsPerUnit,
        };
        return Add(rows, Point(_field.X / 2, 227));
    }

    /// <summary>A drawer with its rows.</summary>
    public FallingDrawer AddDrawer()
    {
        var body = AddBody("Drawer", "board-drawer", coals: "board-drawer");
        var rows = new GrillRows
        {
            FrontSlots = Slots(NormalShelfLayer.Spots, GrillRows.DrawerFront, Drawer),
            BackSlots = Slots(NormalShelfLayer.Spots, GrillRows.DrawerBack, Drawer),
            Plates = [Plate(84)],
            PlateStep = 8 / ArtScale.Grill.PixelsPerUnit,
        };
        Add(rows, ArtScale.Grill.Point(Drawer, Drawer.X / 2, 172));
        var depth = Root.Add(new SortingGroup { SortingLayer = Layer, Enabled = false });
        return body.Add(new FallingDrawer { Rows = rows, Depth = depth });
    }

    /// <summary>The one place of a grill that shows no back row.</summary>
    public FoodSlot AddHolder() => Root.Add(Slots(1, GrillRows.StandingFront, _field)[0].Owner).Get<FoodSlot>()!;

    /// <summary>Null for a grill without one.</summary>
    public GrillFire? MakeFire() => _glow == null ? null : Root.Add(new GrillFire { Embers = [.. _embers], Glow = _glow });

    public GrillMotion MakeMotion() =>
        Root.Add(new GrillMotion { Lid = _lid, Blaze = IsNarrow ? BoardEffects.Embers : BoardEffects.Flames });

    private static SpriteRenderer Plate(float width) => Draw("board-plate", PlateOrder, width);

    private GrillRows Add(GrillRows rows, Vector3 plates)
    {
        Root.Add(new SceneObject("Rows")
        {
            rows,
            new SceneObject("Plates") { rows.Plates.Select(static plate => new SceneObject("Plate") { plate }) }.At(plates),
            new SceneObject("Queue") { rows.BackSlots.Select(static slot => slot.Owner) },
            rows.FrontSlots.Select(static slot => slot.Owner),
        });
        return rows;
    }

    private static FoodSlot[] Slots(int spots, RowShape shape, Vector2 field)
    {
        var slots = new FoodSlot[spots];
        for (var i = 0; i < spots; i++) slots[i] = FoodSlot.Build(shape.ShadowDrop);
        shape.Place(slots, field);
        return slots;
    }
}

using Runtime.Definition;

namespace Runtime.Gameplay;

/// <summary>
/// Builds the parts that all shelf templates have. Add bodies and rows to <see cref="Root"/>, then ask for the fire and
/// the motion, which drive whatever was added.
/// </summary>
internal sealed class GrillKit
{
    // Sorting orders within a grill, from back to front. Items stand between embers and lid.
    public const int GlowOrder = -10, BodyOrder = 10, EmbersOrder = 11, LidOrder = 36, CoverOrder = 37, TroughOrder = 40, SignOrder = 50;
    public const string Layer = Constant.SORTING_LAYER_SHELVES;
    /// <summary>The pictures' fields in pixels: a grill for three, one for a single skewer, and one that falls.</summary>
    public static readonly Vector2 Wide = new(340, 240), Narrow = new(150, 240), Low = new(340, 185);
    private const float DishRoom = 40;

    private readonly List<SpriteRenderer> _embers = [], _parts = [];
    private readonly SpriteRenderer _glow;
    private readonly Vector2 _field;
    private SpriteRenderer? _lid;

    /// <param name="glowWidth">Pixels of wall that the fire lights.</param>
    public GrillKit(Vector2 field, float glowWidth)
    {
        _field = field;
        _glow = Draw("grill-glow", GlowOrder, glowWidth);
        _glow.Size *= new Vector2(1, .8f);
        Root.Add(new SceneObject("Glow") { _glow }.At(Point(field.X / 2, 130)));
    }

    /// <summary>Holds all pictures of the grill.</summary>
    public SceneObject Root { get; } = new("Grill");

    /// <summary>The space that a grill takes with some dishes under it, and as much above.</summary>
    public static Vector2 RoomOf(Vector2 field) => (field + new Vector2(0, DishRoom)) / ArtScale.Grill.PixelsPerUnit;

    public static SpriteRenderer Draw(string art, int order, float? width = null) => ArtScale.Grill.Draw(art, order, Layer, width);

    /// <summary>A text whose letters are so many pixels of the grill high.</summary>
    public static WorldText Text(float size, int order) =>
        new() { FontSize = size * 100 / ArtScale.Grill.PixelsPerUnit, SortingLayer = Layer, SortingOrder = order };

    public Vector3 Point(float x, float y) => ArtScale.Grill.Point(_field, x, y);

    /// <summary>Wind screen, coals and trough.</summary>
    public SceneObject AddBody(string name, string art, string? coals = null)
    {
        var back = Draw(art + "-back", BodyOrder);
        var embers = Draw((coals ?? art) + "-embers", EmbersOrder);
        var trough = Draw(art + "-front", TroughOrder);
        _embers.Add(embers);
        _parts.AddRange(back, trough);
        return Root.Add(new SceneObject(name)
        {
            new SceneObject("Back") { back },
            new SceneObject("Embers") { embers },
            new SceneObject("Trough") { trough },
        });
    }

    public SpriteRenderer AddLid()
    {
        _lid = Draw("grill-lid", LidOrder);
        Root.Add(new SceneObject("Lid") { _lid }.Off());
        return _lid;
    }

    /// <summary>Front and back row of a grill that stands or travels, with its dishes underneath.</summary>
    public GrillRows AddRows(int spots)
    {
        var dish = Draw("dish", 0, width: 230);
        if (spots == 1) dish.Size *= new Vector2(.45f, 1);
        var rows = new GrillRows
        {
            FrontSlots = Slots("Front", spots, new(Step: 102, Y: 122, Width: 127), _field),
            BackSlots = Slots("Back", spots, new(Step: 92, Y: 72, Width: 92), _field),
            Dishes = [dish],
            DishStep = new(0, -9 / ArtScale.Grill.PixelsPerUnit, 0),
            TintsDishes = spots > 1,
        };
        return Add(rows, Point(_field.X / 2, 235));
    }

    /// <summary>The rows of a falling grill. There is no room under it, so small dishes lie on its front.</summary>
    public GrillRows AddLowRows()
    {
        var dish = Draw("dish", 0, width: 230);
        dish.Size *= new Vector2(.4f, .8f);
        var rows = new GrillRows
        {
            FrontSlots = Slots("Front", NormalShelfLayer.Spots, new(Step: 100, Y: 84, Width: 118), Low),
            BackSlots = Slots("Back", NormalShelfLayer.Spots, new(Step: 90, Y: 46, Width: 84), Low),
            Dishes = [dish],
            DishStep = new(0, 7 / ArtScale.Grill.PixelsPerUnit, 0),
            DishOrder = TroughOrder + 1,
            RowLift = 0,
        };
        return Add(rows, ArtScale.Grill.Point(Low, Low.X / 2, 168));
    }

    /// <summary>The one place of a grill that shows no back row.</summary>
    public SceneObject AddHolder() => Root.Add(Slots("Item", 1, new(Step: 0, Y: 112, Width: 127), _field)[0].Parent!).Children[0];

    public GrillFire MakeFire() => Root.Add(new GrillFire { Embers = [.. _embers], Glow = _glow });

    public GrillMotion MakeMotion() => Root.Add(new GrillMotion { Lid = _lid, Parts = [.. _parts] });

    private GrillRows Add(GrillRows rows, Vector3 dishes)
    {
        Root.Add(new SceneObject("Rows")
        {
            rows,
            new SceneObject("Dishes") { new SceneObject("Dish") { rows.Dishes[0] } }.At(dishes),
            rows.BackSlots.Concat(rows.FrontSlots).Select(static slot => slot.Parent!),
        });
        return rows;
    }

    /// <summary>Each slot lies in a parent that holds its place, so that the slot itself can be lifted from zero.</summary>
    private static SceneObject[] Slots(string name, int spots, RowShape shape, Vector2 field)
    {
        var scale = shape.Width / ArtScale.Grill.PixelsPerUnit / (GoodsItem.NaturalWidth / ArtScale.Stall.PixelsPerUnit);
        return [.. Enumerable.Range(0, spots).Select(Slot)];

        SceneObject Slot(int index)
        {
            var x = field.X / 2 + (index - (spots - 1) / 2f) * shape.Step;
            var place = new SceneObject($"{name} {index}").At(ArtScale.Grill.Point(field, x, shape.Y));
            return place.Add(new SceneObject("Slot").At(Vector3.Zero, scale));
        }
    }

    /// <summary>A row in pixels: the distance between its items, the height of their middle, and their width.</summary>
    private readonly record struct RowShape(float Step, float Y, float Width);
}

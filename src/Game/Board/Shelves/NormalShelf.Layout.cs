using Runtime.Definition;

namespace Runtime.Gameplay;

public sealed partial class NormalShelf
{
    private const string Layer = Constant.SORTING_LAYER_SHELVES;
    // Layers of a grill from back to front; items stand between embers and trough.
    private const int GlowOrder = -10, BodyOrder = 10, EmbersOrder = 11, LidOrder = 36, TroughOrder = 40;
    private static readonly Vector2 s_field = new(340, 240);

    /// <summary>The room that a grill takes with some dishes under it, and as much above.</summary>
    public static Vector2 Size => new Vector2(340, 280) / ArtScale.Grill.PixelsPerUnit;

    public static SceneObject Template()
    {
        var art = ArtScale.Grill;
        SpriteRenderer[] embers = [.. new[] { "grill", "grill", "fall" }.Select(kind => art.Draw(kind + "-embers", EmbersOrder, Layer))];
        var glow = art.Draw("light-pool", GlowOrder, Layer, width: 520);
        glow.Size *= new Vector2(1, .8f);
        var dish = art.Draw("dish", 0, Layer, width: 230);
        var rows = new GrillRows
        {
            FrontSlots = Row("Front", step: 102, y: 122, width: 127),
            BackSlots = Row("Back", step: 92, y: 72, width: 92),
            Dishes = [dish],
            DishStep = new(0, -9 / art.PixelsPerUnit, 0),
        };
        var normal = Body("Normal", "grill", embers[0]);
        var korean = Body("Korean", "grill-kr", embers[1]).Off();
        var falling = Body("Falling", "fall", embers[2]).Off();
        var theme = new ABTestComponent { Key = KoreaThemeConfig.KEY_THEME, A = korean, B = normal };
        var lid = art.Draw("grill-lid", LidOrder, Layer);
        var lidTheme = new ABTestThemeChanger { Key = KoreaThemeConfig.KEY_THEME, ImageA = lid.Sprite!, ImageB = Art.Get("grill-kr-lid") };
        var fire = new GrillFire { Embers = embers, Glow = glow };
        var motion = new GrillMotion { Lid = lid };

        return new(Constant.GetShelfAddressableId(ShelfType.Normal))
        {
            new NormalShelf { Rows = rows, Fire = fire, Motion = motion, KoreanBodyCheck = theme, FallingBody = falling },
            rows, fire, theme,
            new SceneObject("Moving")
            {
                motion,
                new SceneObject("Glow") { glow }.At(art.Point(s_field, 170, 130)),
                new SceneObject("Dishes") { new SceneObject("Dish") { dish } }.At(art.Point(s_field, 170, 235)),
                // The slot that lifts the back row moves within its own parent: places stay as drawn.
                rows.BackSlots.Select((slot, i) => new SceneObject("Behind " + i) { slot }.At(Spot(i, 92, 72))),
                rows.FrontSlots,
                normal, korean, falling, new SceneObject("Lid") { lid, lidTheme }.Off(),
            },
        };

        static SceneObject Body(string name, string picture, SpriteRenderer embers) => new(name)
        {
            new SceneObject("Back") { ArtScale.Grill.Draw(picture + "-back", BodyOrder, Layer) },
            new SceneObject("Embers") { embers },
            new SceneObject("Trough") { ArtScale.Grill.Draw(picture + "-front", TroughOrder, Layer) },
        };
    }

    /// <summary>Slots that show items at a width in pixels.</summary>
    private static SceneObject[] Row(string name, float step, float y, float width)
    {
        var scale = width / ArtScale.Grill.PixelsPerUnit / (GoodsItem.NaturalWidth / ArtScale.Stall.PixelsPerUnit);
        return [.. Enumerable.Range(0, NormalShelfLayer.Spots).Select(i =>
            new SceneObject($"{name} {i}").At(name == "Front" ? Spot(i, step, y) : Vector3.Zero, scale))];
    }

    private static Vector3 Spot(int index, float step, float y) => ArtScale.Grill.Point(s_field, 170 + (index - 1) * step, y);
}

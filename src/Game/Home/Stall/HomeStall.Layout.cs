/*
 * Builds the picture of the stall out of layers, with lights, food, particles and the row of
 * levels. Build puts everything into one box, and the small helpers make the grill, crates, food,
 * lights and lanterns. It keeps the keeper and the lanterns in fields because OnFrame and Wave
 * move them later; the rest runs by itself once placed.
 */
namespace LiveOps.UI;

// Places are those of the stall's pictures, whose field is 900 wide and 860 high.
public sealed partial class HomeStall
{
    /// <summary>Sparks that the wind carries down the street.</summary>
    private static readonly ParticleStyle s_drift = Effects.Embers with
    {
        Rate = 3.2f,
        Box = new(900, 300),
        Life = (4, 7),
        Speed = (40, 110),
        Size = (.2f, .5f),
        Sway = 60,
        Pull = new(12, 8),
    };

    private static readonly ParticleStyle s_steam = Effects.Steam with { Size = (.8f, 1.1f), Speed = (45, 70) };

    private readonly UiFigure _keeper = new("bear", "idle") { Unscaled = true };
    /// <summary>
    /// Both hang 60 from their side of the 900 wide field.
    /// </summary>
    private readonly UiRect[] _lanterns = [Lantern(60), Lantern(840)];

    public static HomeStall Build(LevelShowcase showcase)
    {
        var stall = new HomeStall();
        // Later parts are drawn over earlier ones, so the order is the depth: lights, back wall,
        // keeper, counter, and then what lies on it. The keeper must stay between the back and
        // front pictures to stand behind the counter.
        Ui.Box("Stall", 900, 860).With([
            stall,
            new Image { Visible = false },
            Light(1410, 460, .9f).At(0, -450),
            Light(1250, 1080, .8f),
            Ui.Picture("home-stall-back"),
            Ui.Box(stall._keeper, 380, 400).Left(270).Top(262).Named("Keeper"),
            Ui.Picture("home-stall-front"),
            stall._lanterns[0].Owner,
            stall._lanterns[1].Owner,
            Grill("food-01-prawn", "food-02-corn", "food-07-fish").Scale(.77f).Left(57).Top(380),
            Food("food-16-strawberry", 104, 628, 540),
            Food("food-12-riceball", 104, 710, 540),
            Food("food-08-dango", 104, 792, 540),
            .. Crate(80, "food-02-corn", "food-04-pepper"),
            .. Crate(820, "food-10-aubergine", "food-05-mushroom"),
            showcase.Bottom(-30),
            Ui.Particles(s_drift).At(0, -60),
        ]);
        return stall;
    }

    /// <summary>
    /// Needs three foods, since it reads the indexes 0 to 2; fewer would throw and more would be
    /// ignored. They stand 102 apart and are 127 wide, so neighbours overlap by 25.
    /// </summary>
    private static SceneObject Grill(params ReadOnlySpan<string> foods)
    {
        var embers = Ui.Picture("grill-embers");
        embers.Owner.Add(new Flickering { Depth = .3f });
        return Ui.Box("Grill", 340, 240).With([
            Light(470, 380, .55f).At(0, -10),
            Ui.Picture("grill-back"),
            embers,
            Ui.Picture(foods[0], 127).Left(5).Top(58),
            Ui.Picture(foods[1], 127).Left(107).Top(58),
            Ui.Picture(foods[2], 127).Left(209).Top(58),
            Ui.Picture("grill-front"),
            Ui.Particles(Effects.Embers).At(0, -10),
            Ui.Particles(s_steam).At(-95, 60),
            Ui.Particles(s_steam).At(100, 70),
        ]);
    }

    /// <summary>
    /// The crate comes last and covers the lower part of the food. The left food reaches up to 720
    /// - 54 = 666 and the crate begins at 705, so 39 of it looks out.
    /// </summary>
    private static UiPart[] Crate(float x, string left, string right) =>
    [
        Food(left, 108, x - 34, 720),
        Food(right, 108, x + 34, 716),
        Ui.Picture("crate", 190).Left(x - 95).Top(705),
    ];

    /// <summary>
    /// Takes the middle of the picture, not its corner: size 104 at 628, 540 gives left 576 and top
    /// 488.
    /// </summary>
    private static Image Food(string art, float size, float x, float y) => Ui.Picture(art, size).Left(x - size / 2).Top(y - size / 2);

    private static Image Light(float width, float height, float alpha)
    {
        var light = Ui.Picture("light-pool", width, height);
        // Must come before Flickering, which takes the alpha it finds on creation as its
        // brightest. With .9 and the default depth of .15 the light dips to .765 at the lowest.
        light.SetAlpha(alpha);
        light.Owner.Add(new Flickering());
        return light;
    }

    /// <summary>
    /// The pivot lies close to the upper edge, so the angle set in OnFrame swings the lantern as if
    /// it hung there.
    /// </summary>
    private static UiRect Lantern(float x) => Ui.Picture("home-lantern").Left(x - 50).Top(294).Pivot(.5f, .96f).Rect;
}

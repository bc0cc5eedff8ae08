/*
 * Builds a slot's scene objects and lays its ground tiles. BuildArch and BuildCoaster choose the
 * sprite pairs and the bottle's scale and height, then hand their box to Assemble, which fills the
 * picture, button and effect fields. The slot comes out switched off and without a colour, and
 * Init prepares it for use. Init also calls LayTiles each time, as a reused slot can get another
 * place in the row.
 */
namespace Orlexia.MagicCauldron;

public sealed partial class UIMagicCauldronElixirTray
{
    /// <summary>The ground of a slot before and after it was found.</summary>
    private sealed record ElixirTrayBackGroundImage(Sprite normal, Sprite correct);

    private const string soundBreakGlass = "sfx_ice_hit";
    private const string soundCorrect = "sfx_hf_collect";

    private Button elixir = null!;
    private Button broken = null!;
    private SceneObject rightChoose = null!;
    private UiFigure elixirImg = null!;
    private UiRect elixirHolder = null!;
    private Image brokenImg = null!;
    private Image _mark = null!;
    /// <summary>
    /// Only a coaster has one; on an arch it stays null and Refresh skips it.
    /// </summary>
    private Image? _glow;
    private UiParticles fxSuccess = null!;
    private UiParticles fxFailed = null!;
    private UiParticles fxColor = null!;
    private ElixirTrayBackGroundImage middleSprite = null!;
    private ElixirTrayBackGroundImage outSprite = null!;
    private Image normalTile = null!;
    private Image correctTile = null!;

    private static Sprite dead1 => Art.Get("pot-broken-1");
    private static Sprite dead2 => Art.Get("pot-broken-2");

    internal static UIMagicCauldronElixirTray BuildArch()
    {
        var slot = new UIMagicCauldronElixirTray
        {
            middleSprite = new(Art.Get("pot-tile"), Art.Get("pot-tile-correct")),
            outSprite = new(Art.Get("pot-tile-end"), Art.Get("pot-tile-end-correct")),
        };
        slot.Assemble(Ui.Box("Slot", 140, 210), bottleScale: .9f, bottleY: -9);
        return slot;
    }

    internal static UIMagicCauldronElixirTray BuildCoaster()
    {
        var coaster = Art.Get("pot-coaster");
        var slot = new UIMagicCauldronElixirTray { middleSprite = new(coaster, coaster), outSprite = new(coaster, coaster) };
        slot._glow = Ui.Picture("soft-light", 330).At(0, 100);
        slot.Assemble(Ui.Box("Coaster", 150, 56).With(slot._glow), bottleScale: 1.22f, bottleY: 99);
        return slot;
    }

    /// <summary>
    /// Both buttons are assigned before the box takes this component, so that OnCreated finds them
    /// when it subscribes.
    /// </summary>
    private void Assemble(SceneObject box, float bottleScale, float bottleY)
    {
        elixirImg = UIMagicCauldronElixir.BuildFigure();
        elixirImg.CatchesPointer = true;
        elixir = elixirImg.Owner.Add(new Button());
        brokenImg = Ui.Box(new Image("pot-broken-1"), 128, 160).Named("Broken");
        brokenImg.Owner.With(broken = new Button(), _mark = Ui.Icon(60).At(0, -40));
        // Flying bottles take their target position and world scale from this holder through
        // MoveRect, so bottleScale and bottleY also set where and how large they land. Break
        // scales the pictures inside it and leaves that target alone.
        elixirHolder = Ui.Box("Holder", 128, 160).At(0, bottleY).Scale(bottleScale).With(elixirImg.Off(), brokenImg.Off()).Rect;
        rightChoose = Ui.Box("Right").With([
            new CanvasGroup(),
            correctTile = Ui.Picture("pot-tile-correct"),
            Ui.Picture("pot-correct", 52).Bottom(-14),
        ]);
        box.Off().With([
            this,
            normalTile = Ui.Picture("pot-tile"),
            rightChoose,
            elixirHolder.Owner,
            fxSuccess = Burst(Effects.Sparks with { Duration = .3f, Spread = 360, Speed = (150, 520), Size = (.3f, .7f) }),
            fxFailed = Burst(Effects.Dust with { Bursts = [(0, 8)], Speed = (300, 800) }),
            fxColor = Burst(Shards()),
        ]);
    }

    private static ParticleStyle Shards() => new()
    {
        Art = ["pot-shard"],
        Bursts = [(0, 10)],
        Life = (.45f, .7f),
        Speed = (300, 750),
        Spread = 170,
        Pull = new(0, -2400),
        Size = (.5f, .9f),
        Angle = (0, 360),
        Spin = (-400, 400),
    };

    private static UiParticles Burst(ParticleStyle style)
    {
        var effect = Ui.Particles(style);
        // Keeps the burst from going off when the slot is switched on; Glow and Break start it
        // themselves.
        effect.PlaysWhenShown = false;
        return effect;
    }

    /// <summary>An end tile is wider than its slot, and reaches outward.</summary>
    private void LayTiles(ElixirTrayBackGroundImage sprites, bool mirrored)
    {
        var side = mirrored ? -1 : 1;
        Lay(normalTile, sprites.normal);
        Lay(correctTile, sprites.correct);

        void Lay(Image tile, Sprite sprite)
        {
            tile.Sprite = sprite;
            tile.SetNativeSize();
            // The shift keeps the tile's inner edge on the slot's edge and lets the surplus stick
            // out. A sprite 180 wide in a slot of 140 moves by 20 and spans -70 to 110; mirrored,
            // it spans -110 to 70.
            tile.At(side * (sprite.Size.X - Rect.Width) / 2, 0).SetScale(new(side, 1, 1));
        }
    }
}

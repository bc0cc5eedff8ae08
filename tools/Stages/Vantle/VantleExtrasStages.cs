using Toolkit;
using Vantle;
using Vantle.Config;
using Vantle.UI;

namespace Stages;

/// <summary>The parts of the framework's extras that draw or move.</summary>
[Stages]
public static class VantleExtrasStages
{
    public static Stage DebugDrawing => new(() =>
    {
        const float Seconds = 600;
        if (Camera.Main == null) Scenes.Active.Add(new SceneObject("Camera") { new Camera() });
        DebugDraw.Enabled = true;
        DebugDraw.DrawCapsule(new(-3, 3, 0), new(-2, 8, 2), ColorHelper.LightGold, 1, Seconds);
        DebugDraw.DrawCylinder(new(2, 4, 0), new(2, 7, 2), ColorHelper.LightLime, 1, Seconds);
        DebugDraw.DrawArrow(new(-3, -1, 0), new(5, 2, 1), ColorHelper.LightAzure, Seconds);
        DebugDraw.DrawWireSphere(new(-2, -5, 0), ColorHelper.LightPurple, 1.5f, Seconds);
        DebugDraw.DrawLocalCube(Matrix4x4.CreateFromYawPitchRoll(.5f, .4f, 0) with { Translation = new(2, -5, 0) }, new(2),
            duration: Seconds);
        DebugDraw.DrawCone(new(-3, -9.5f, 0), new Vector3(0, 2, 1), ColorHelper.LightGold, 25, Seconds);
        DebugDraw.DrawCircle(new(0, -8.5f, 0), Vector3.UnitZ, ColorHelper.LightLime, 1, Seconds);
        DebugDraw.DrawPoint(new(0, -8.5f, 0), ColorHelper.LightAzure, 1, Seconds);
        DebugDraw.DrawColoredRectangle(new(3, -8.5f, 0), 2, 1.4f, ColorHelper.LightPurple, Seconds);
    });

    /// <summary>A square grid and an isometric one. Such outlines last a frame, so they are drawn in each.</summary>
    public static Stage DebugGrids => new(() => Scenes.Active.Add(new SceneObject("Grids") { new Camera(), new Grids() }));

    /// <summary>Food spreads out into a slanted row, a column, and a table that fills row by row.</summary>
    public static Stage WorldArrangers => new(() =>
    {
        Scenes.Active.Add(new SceneObject("Camera") { new Camera() });
        Spread(new HorizontalAlignment { cellDistance = 1.8f, yOffset = .4f }, "food-01-prawn", 5, new(0, 5));
        Spread(new VerticalAlignment { rowDistance = -2.6f, xOffset = .15f }, "food-02-corn", 4, new(-4, -2));
        Spread(new TableAlignment { maxColumn = 3, columnDistance = 1.8f, rowDistance = -3 }, "food-03-octopus", 8, new(1.6f, -2));

        static void Spread(AlignmentBase arranger, string art, int count, Vector2 place)
        {
            var container = Scenes.Active.Add(new SceneObject("Food") { arranger });
            for (var i = 0; i < count; i++) container.Add(new SceneObject(art) { new SpriteRenderer { Sprite = Art.Get(art) } });
            container.Transform.Position = place.WithZ();
            arranger.tweenTime = .5f;
            arranger.AlignByTweener();
        }
    })
    { LookAfter = 1.7f };

    /// <summary>A column that spreads out, and two rows whose ends touch their cards' padding.</summary>
    public static Stage ColumnAndEdges => new(() =>
    {
        var column = new VerticalAlignmentUI { rowDistance = -190, tweenTime = .4f, moveFromRoot = true };
        Backdrop.With([ArrangerStages.Gifts(column, 4).At(0, 380), Edges(2).At(0, -260), Edges(4).At(0, -540)]);
        column.AlignByTweener();

        static SceneObject Edges(int count) => Ui.Box("Edges", 900, 220).With([
            new Image("cell"),
            new EdgeAlignedHorizontalLayoutGroup { Padding = new(30) },
            .. Enumerable.Range(0, count).Select(static _ => (UiPart)Ui.Picture("icon-star", 150)),
        ]);
    });

    /// <summary>A list that scrolls sideways, inside one that scrolls up and down and gets the drags that go its way.</summary>
    public static Stage NestedLists => new(() =>
    {
        var shelves = Ui.Column("Shelves", spacing: 30);
        foreach (var art in (string[])["icon-coin", "icon-heart", "icon-hammer", "icon-wand", "icon-magnet", "icon-shuffle", "icon-star"])
        {
            var row = Ui.Row("Row", spacing: 30).With([.. Enumerable.Range(0, 9).Select(_ => (UiPart)Ui.Picture(art, 170))]);
            var shelf = new ScrollRectEx { Horizontal = true, Vertical = false, Content = row.Rect };
            shelves.With([Ui.Box("Shelf", 900, 230).With([new Image("cell"), new ClipRect(), shelf, row.Left()])]);
        }
        Backdrop.With([Ui.Scroll(shelves, 900, 1400)]);
    });

    /// <summary>The hole closes in on the button. A tap there moves it to the star, whose shape it takes.</summary>
    public static Stage Spotlight => new(() => ShowSpotlight());

    public static Stage SpotlightShape => new(() => ShowSpotlight().Click());

    /// <summary>Press anywhere and pull: the bear follows the stick. The one in the corner stays in its place.</summary>
    public static Stage Joysticks => new(() =>
    {
        var bear = Ui.Picture("mascot-bear", 400).At(0, 300);
        var reach = new Vector2(340, 760);
        var floating = Stick();
        Backdrop.With([
            Ui.Box("Area").With([new Image { Visible = false }, new JoystickArea { joystick = floating }, bear, floating]),
            Stick().Bottom(160).Left(100),
        ]);

        Joystick Stick()
        {
            var thumb = Ui.Picture("icon-coin", 140);
            var stick = Ui.Box(new Joystick { thumb = thumb.Rect, radius = 110 }, 340, 340);
            stick.Owner.With([new Image("ring"), thumb]);
            stick.onDrag += direction =>
                bear.Rect.AnchoredPosition = Vector2.Clamp(bear.Rect.AnchoredPosition + direction.XY() * 12, -reach, reach);
            return stick;
        }
    });

    /// <summary>One picture as it is and flipped, completed sideways, upward and both ways; below, a sliced one completed.</summary>
    public static Stage Mirrors => new(() =>
    {
        Backdrop.With([
            Picture(null, 240, 240).At(-200, 640), Picture(null, 240, 240, flip: true).At(200, 640),
            Picture(MirrorAxis.Horizontal, 480, 240).At(0, 340),
            Picture(MirrorAxis.Vertical, 240, 480).At(-300, -90), Picture(MirrorAxis.Both, 480, 480).At(180, -90),
            Ui.Box(new MirrorFlipImage { Sprite = Art.Get("btn-green"), mirrorEnabled = true }, 860, 150).At(0, -520),
        ]);

        static Image Picture(MirrorAxis? axis, float width, float height, bool flip = false) => Ui.Box(new MirrorFlipImage
        {
            Sprite = Art.Get("icon-hammer"),
            flipHorizontal = flip,
            mirrorEnabled = axis != null,
            mirrorAxis = axis ?? default,
        }, width, height);
    });

    /// <summary>The older button counts its taps on the older icon, and is inactive after the third.</summary>
    public static Stage OlderWidgets => new(() =>
    {
#pragma warning disable CS0618 // shown because it is the older one
        var button = new SimpleButton();
#pragma warning restore CS0618
        var icon = new ImageWithText { autoResize = true, fixedSize = new(0, 260) };
        Backdrop.With([
            Ui.Box("Icon", 400, 420).At(0, 240).With([icon, Ui.Box(new Image(), 1, 1).At(0, 60), Ui.Text("x0", 90).Height(110).Bottom()]),
            Ui.Box("Button", 520, 170).At(0, -160).With([new Image("btn-green"), Ui.Text("TAKE", 72, TextStyle.Button), button]),
        ]);
        icon.sprite = Art.Get("pile-4");
        var taps = 0;
        button.Clicked += () =>
        {
            icon.text = "x" + ++taps;
            if (taps < 3) return;
            button.Label!.Text = "TAKEN";
            button.SetEnable(false);
        };
    });

    /// <summary>The frame keeps clear of a notch and of a banner at the top. Its background reaches under the notch again.</summary>
    public static Stage SafeArea => new(() =>
    {
        Notch.Show();
        Backdrop.Plain([
            Ui.Box("Safe").With([
                new ScreenSafeArea(),
                Ui.Box("Background").With([new Image("bg-home"), new IgnoreScreenSafe()]),
                Ui.Box("Frame").Fill(20).With([Ui.Text("SAFE TOP", 80).Height(100).Top(), Ui.Text("SAFE FOOT", 80).Height(100).Bottom()]),
            ]),
            Ui.Picture("ad-banner", 1080, 168).Top(Notch.TopHeight),
        ]);
        ScreenSafeArea.SetTopOffsetForBannerAd(168 * Canvas.ScaleFactor);
    });

    /// <summary>Two images and the button's sound come from a catalog, by their keys.</summary>
    public static Stage Catalog => new(() =>
    {
        var catalog = new AssetCatalog();
        catalog.m_Sprites.Add(new() { key = "prize", asset = Art.Get("coffer-royal") });
        catalog.m_Textures.Add(new() { key = "paper", asset = Art.Get("card-paper") });
        catalog.m_AudioClips.Add(new() { key = "ring", asset = AudioClip.Get("sfx_coin") });
        Assets.Register(nameof(AssetCatalog), () => catalog);

        var sound = new AudioSource();
        var button = Theme.Button("LISTEN").Bottom(400);
        button.Owner.With([sound, new GeneralAudioLinker { Key = "ring" }]);
        Backdrop.With([
            Ui.Box("Paper", 700, 700).At(0, 160).With([new Image(), new GeneralTextureLinker { Key = "paper" }]),
            Ui.Box("Prize", 460, 460).At(0, 160).With([new Image { KeepAspect = true }, new GeneralSpriteLinker { Key = "prize" }]),
            button,
        ]);
        button.Clicked += () => sound.Play();
    });

    private static JustButton ShowSpotlight()
    {
        var mask = HoledLayerMask.Build();
        var star = Ui.Picture("icon-star", 420).At(0, 300);
        var button = Theme.Button("TAP ME").At(0, -300);
        Backdrop.With([star, button]).With([mask]);
        mask.SetColor(Color.Black.WithAlpha(.75f));
        mask.FocusToTarget(button.Rect, .4f);
        button.Clicked += () =>
        {
            mask.CreateHoleFromSprite(star.Sprite!);
            mask.FocusToTarget(star.Rect, .4f);
        };
        return button;
    }

    private sealed class Grids : Component
    {
        protected internal override void OnFrame()
        {
            DebugDraw.DrawGridLinesGizmos(new Vector2(-4, 2), 8, 6, Vector2.One);
            DebugDraw.DrawGridIsometricGizmos(new(0, -4), 4, 4, new(2, 1));
        }
    }
}

using Toolkit;
using Vantle.Config;
using Vantle.UI;

namespace Stages;

public static partial class VantleExtrasStages
{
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
}

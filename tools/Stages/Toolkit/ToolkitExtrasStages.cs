using Dorvance.Common.UI;
using Dorvance.Features.Skeleton;
using Flintwick.UiKit;
using Flintwick.UiKit.SimpleButton;
using Runtime.Utilities;

namespace Stages;

/// <summary>The components of the toolkit's extras that draw or move.</summary>
[Stages]
public static class ToolkitExtrasStages
{
    /// <summary>A curved text, a shining picture, and buttons of which the mirror image draws the right end itself.</summary>
    public static Stage Drawings => new(() => Backdrop.With([
        Ui.Text("GRILL MARKET", 120, TextStyle.Title).At(0, 560).Owner.With(new CurvedTextLabel { CurveScale = 70 }),
        Ui.Picture("icon-coin", 300).At(0, 240)
            .Owner.With(new ShinyEffectPlayer { DelayMin = 0, DelayMax = 0, SpeedMin = 3, SpeedMax = 3 }),
        Ui.Box(new MirrorImage { Sprite = OneSided("btn-green") }, 800, 140).At(0, -100),
        Ui.Box(new MirrorImage { Sprite = OneSided("btn-amber"), tileCenter = true }, 500, 140).At(0, -300),
    ]));

    /// <summary>The button plays the star's tweens and lets the bear wave; the star hangs from an anchor in the safe area.</summary>
    public static Stage UiKit => new(() =>
    {
        Notch.Show();
        var tweens = new KTweenManager();
        var button = new KButton();
        var bear = new UiFigure("bear");
        var waving = new SkeletonAnimationEntity { SkeletonAnimation = bear, PlayedAnim = "wave" };
        Backdrop.Plain([
            Ui.Box("Safe").With([
                new SafeAreaComponent(),
                new RuntimeSafeAreaUpdater(),
                Ui.Box("Anchor").With([
                    new UIAnchor { anchorType = AnchorType.Top },
                    Ui.Picture("icon-star", 200).At(0, -300).Owner.With([
                        new TweenAnimation { kind = TweenAnimation.Kind.Scale, endValue = new(2), ease = Ease.OutBack },
                        new TweenAnimation { kind = TweenAnimation.Kind.LocalRotate, endValue = new(0, 0, 72), delay = .2f },
                        tweens,
                    ]),
                ]),
            ]),
            Ui.Box(bear, 700, 700).Owner.With(waving),
            Ui.Box("Play", 500, 160).Bottom(300).With([new Image("btn-green"), Ui.Text("PLAY", 72), button]),
        ]);
        tweens.InitTween("star");
        button.RegisterOnClick(Play);
        Play();

        void Play()
        {
            tweens.Play().Forget();
            waving.Play();
        }
    });

    /// <summary>A popup that is too wide is scaled to fit, before two backgrounds that cover the window and the popup.</summary>
    public static Stage Scalers => new(() => Backdrop.Plain([
        Ui.Picture("bg-home").Owner.With(new UIBackgroundScaler()),
        Ui.Box("Dusk").With(Toolkit.Theme.Shade(.6f)),
        Ui.Box("Popup", 1600, 700).With([
            new LocalPopupScaler { mode = LocalPopupScaler.Mode_.FitParent },
            new ClipRect { Radius = 60 },
            Ui.Picture("bg-home-wide").Owner.With(new FillParentImage()),
            Ui.Text("1600 WIDE", 160, TextStyle.Title),
        ]),
    ]));

    /// <summary>Scattered flip-books, centred by their bounds under a camera that follows the window's shape.</summary>
    public static Stage World => new(() =>
    {
        Scenes.Active.Add(new SceneObject("Camera") { new Camera(), new AutoScaleCamera { minSize = 12, maxSize = 18 } });
        var group = Scenes.Active.Add(new SceneObject("Food")).Add<BoundsCalculator>();
        List<Sprite> foods = [Art.Get("food-01-prawn"), Art.Get("food-02-corn"), Art.Get("food-03-octopus")];
        foreach (var point in MathUtility.GetPointsInCirce(6, 1.4f))
        {
            var food = new SceneObject("Flip-book")
            {
                new SpriteRenderer(),
                new RendererTextureAnimator { textures = foods, fps = Dice.Range(1, 6) },
            };
            group.Owner.Add(food).Transform.LocalPosition = point.WithZ();
        }
        group.SetPosition(Vector3.Zero, AnchorPoint.Center);
    });

    /// <summary>A button's picture that knows only its left border. Its middle is cut off before the right one.</summary>
    private static Sprite OneSided(string art)
    {
        var whole = Art.Get(art);
        var size = whole.Size with { X = whole.Size.X - whole.Border.Right };
        var svg = File.ReadAllText(Path.Combine(Assets.Folder, "art", art + ".svg"));
        return new(art, size) { Border = whole.Border with { Right = 0 }, Source = new SvgPicture(art, svg, size) };
    }
}

/*
 * Builds the whole picture of one test ad and puts its moving pieces into the fields that the
 * frame code changes later. Watch calls Build, which makes the component and its tree in one go;
 * Goods supplies the product and Clock the countdown of a rewarded video. Whether Clock ran also
 * decides what the ad is, because IsVideo only tests whether _clock is set.
 */
using Engine;
using Toolkit;
using Vantle.UI;

namespace Desktop.Ads;

public sealed partial class TestAdScreen
{
    /// <summary>
    /// Higher than the 10000 of TestBanner, so a full-window ad covers the strip.
    /// </summary>
    private const int AboveEverything = 20000;
    private const float CounterTop = 1395;

    /// <summary>
    /// Build fills these, so the component must come from there: OnCreated and OnFrame use them
    /// without a check.
    /// </summary>
    private CanvasGroup _cover = null!;
    private SceneObject _page = null!;
    private Image _goods = null!;
    private JustButton _close = null!;
    private SimpleTextButton _wish = null!;
    // Shown for rewarded videos only.
    private Image? _clock, _tick;
    private Label? _seconds, _promise;

    private static TestAdScreen Build(StallGoods goods, bool isVideo)
    {
        // The list below is evaluated before the outer With receives it, so the fields are set by
        // the time the component joins its screen.
        var ad = new TestAdScreen();
        Ui.Screen("Ad", AboveEverything).With([
            ad,
            ad._cover = new CanvasGroup(),
            new Image { Color = goods.Beside },
            ad._page = Ui.Box("Page", 1096, 1920).With([
                new Image { Color = "#3B1430" },
                Ui.Box("Picture", 1080, 1920).With([
                    new ClipRect(),
                    Ui.Picture(goods.Art, 1080),
                    Ui.Box(new Beams("ray-light") { CatchesPointer = false }, 1400, 1400).Top(80),
                    Ui.Picture(goods.Art + "-front", 1080),
                    ad._goods = Goods(goods),
                ]),
                Ui.Box("Words", 980, 420).Bottom(50).With([
                    Ui.Text(goods.Name.Get(), 104, TextStyle.Title).FillWidth().Top(),
                    Ui.Text(goods.Praise.Get(), 46, goods.PraiseStyle).FillWidth().Top(136),
                    ad._wish = Theme.Button(goods.Wish.Get(), ButtonColor.Green, 500, 150).Bottom(30),
                ]),
            ]),
            isVideo ? ad.Clock() : null,
            Theme.Plate(TestAdTexts.TestAd.Get(), 300).Top(isVideo ? 190 : 60).Left(40),
            ad._close = Theme.CloseButton().Top(44).Right(44),
        ]);
        ad._wish.Owner.Add(new IdlePulse());
        return ad;
    }

    /// <summary>
    /// Standing goods end at the counter: a picture 600 high gets its top at 1395 - 600 = 795. The
    /// pivot is the edge that holds the thing, upper for hanging and lower for standing goods, so
    /// that it sways from there.
    /// </summary>
    private static Image Goods(StallGoods goods)
    {
        var picture = Ui.Picture(goods.Art + "-goods");
        picture.Top(goods.Hangs ? 0 : CounterTop - picture.Rect.Height).Pivot(.5f, goods.Hangs ? 1 : 0);
        picture.Owner.With([new PopIn { From = .6f }, new Swaying { Degrees = goods.Hangs ? 4 : 2 }]);
        return picture;
    }

    /// <summary>How long until the reward is earned.</summary>
    private SceneObject Clock() => Ui.Box("Clock", 480, 96).Top(50).Left(40).With([
        new Image("pill"),
        _promise = Ui.Text(TestAdTexts.RewardIn.Get(), 44).FillWidth(30, 120).Shift(0, 2),
        Ui.Box("Face", 136, 136).Right(-24).With([
            Ui.Picture("timer-back", 136),
            _clock = Ui.Box(new Image("timer-ring")
            {
                Kind = ImageKind.Filled,
                FillOrigin = FillOrigin.Radial,
                CatchesPointer = false,
            }, 136, 136),
            _seconds = Ui.Text("", 56),
            _tick = Ui.Picture("icon-tick", 84).Off(),
        ]),
    ]);
}

/*
 * Builds four stages: bars filled by size, tabs that grow, a picture filled in part and a sliding
 * switch. Each property returns a new Stage whose closure makes the widgets, hangs them on
 * Backdrop or the active scene and starts the motion, an endless tween for the bars and a delayed
 * change or click for the others. LookAfter is longer than that delay, so the change has begun by
 * then.
 */
using Runtime.Extensions;
using Toolkit;
using Vantle;
using Vantle.UI;
using FillDirection = Vantle.UI.ProgressBar.FillDirection;

namespace Stages;

/// <summary>Ways of bars and toggles that the theme does not use.</summary>
[Stages]
public static class WidgetVariantStages
{
    /// <summary>Bars that resize their fill, one from each side, with a coin on the fill's end.</summary>
    public static Stage BarsBySize => new(() =>
    {
        ProgressBar[] bars =
        [
            SizedBar(FillDirection.Left, 760, 72, new(0, .5f)).At(0, 520),
            SizedBar(FillDirection.Right, 760, 72, new(1, .5f)).At(0, 360),
            SizedBar(FillDirection.Top, 72, 600, new(.5f, 1)).At(-160, -100),
            SizedBar(FillDirection.Bottom, 72, 600, new(.5f, 0)).At(160, -100),
        ];
        Backdrop.With([.. bars.Select(static bar => (UiPart)bar)]);
        // The share runs evenly for 3 each way, so a look after 1 finds the bars about a third
        // full.
        foreach (var bar in bars)
            Tween.Share(3, share => bar.FillAmount = share).SetEase(Ease.Linear).SetLoops(-1, backAndForth: true).SetTarget(bar.Owner);
    })
    { LookAfter = 1 };

    /// <summary>The chosen tab grows, and the row makes room for it.</summary>
    public static Stage GrowingTabs => new(() =>
    {
        var group = new CustomToggleGroup();
        var row = Ui.Row("Tabs", 16).With([group]);
        foreach (var icon in (string[])["icon-coin", "icon-heart", "icon-gift"])
        {
            // The chosen tab takes 420 and the others 180, so with two gaps of 16 the row needs
            // 420 + 180 + 180 + 32 = 812, whichever tab is on.
            var tab = new JustToggle { Group = group, enableSizeSwitch = true, sizeInactive = new(180, 160), sizeActive = new(420, 200) };
            tab.imgBackground = new Image("btn-blue");
            tab.spriteTransitions.Add(new() { target = tab.imgBackground, off = Art.Get("btn-blue"), on = Art.Get("btn-amber") });
            row.With([Ui.Box(icon, 180, 160).With([tab, tab.imgBackground, new LayoutSize(), Ui.Picture(icon, 96).Shift(0, 8)])]);
            group.toggles.Add(tab);
        }
        group.toggles[0].SetSilently(true);
        Backdrop.With([row]);
        group.After(.5f, () => group.toggles[1].IsOn = true);
    })
    { LookAfter = 1 };

    /// <summary>A tap squashes the star, and lets its picture run full or nearly empty.</summary>
    public static Stage SquashAndFill => new(() =>
    {
        var star = Ui.Picture("icon-star", 500);
        star.Kind = ImageKind.Filled;
        star.FillOrigin = FillOrigin.Down;
        var button = Theme.Button("TAP").At(0, -480);
        Backdrop.With([star, button]);
        button.Clicked += () =>
        {
            star.Transform.LocalScale = Vector3.One;
            star.Transform.DOBouncyScale(.4f, .2f);
            // A full star runs down to .3 and any other runs up to 1, so a tap while it is still
            // sinking sends it up again.
            star.FillSmooth(star.FillAmount < 1 ? 1 : .3f, durationFull: 1, durationMin: .2f);
        };
        button.After(.3f, button.Click);
    })
    { LookAfter = .45f };

    /// <summary>A switch whose knob slides and changes its colour. A picture of the world follows it.</summary>
    public static Stage SlidingSwitch => new(() =>
    {
        var food = new SpriteRenderer { Sprite = Art.Get("food-01-prawn") };
        Scenes.Active.Add(new SceneObject("Camera") { new Camera { OrthographicSize = 4 } });
        Scenes.Active.Add(new SceneObject("Food") { food });
        var knob = Ui.Picture("icon-star", 150);
        var toggle = new JustToggle();
        // The knob is 150 wide, so at 110 its edge reaches 185 and stays 25 inside the box, which
        // ends at 210.
        toggle.positionTransitions.Add(new() { target = knob.Rect, off = new(-110, 0), on = new(110, 0) });
        toggle.colorTransitions.Add(new() { target = knob, off = "#606080", on = Color.White });
        // This runs when the value changes, so the food gets its prawn beforehand to match a
        // switch that is off.
        toggle.onValueChanged += on => food.Sprite = Art.Get(on ? "food-02-corn" : "food-01-prawn");
        Scenes.Active.Add(Ui.Screen("Screen").With([Ui.Box("Switch", 420, 190).At(0, -500).With([new Image("cell"), toggle, knob])]));
        toggle.After(.5f, () => toggle.IsOn = true);
    })
    { LookAfter = 1 };

    private static ProgressBar SizedBar(FillDirection direction, float width, float height, Vector2 side)
    {
        const float Rim = 10;
        var marker = Ui.Picture("icon-coin", 90);
        var fill = Ui.Box(new Image("bar-fill"), width - 2 * Rim, height - 2 * Rim);
        fill.Rect.Pivot = side;
        // With its pivot on one edge the fill grows from there, but the pivot alone would also
        // shift it. This puts it back in the middle: a fill 740 wide with side 0 goes to (0 - .5)
        // * 740 = -370, which is Rim inside the bar's left edge at -380.
        fill.Rect.AnchoredPosition = (side - new Vector2(.5f)) * fill.Rect.SizeDelta;
        var bar = new ProgressBar
        {
            imgBackground = new Image("bar-back"),
            imgProgressValue = fill,
            marker = marker.Rect,
            fillByBarSize = true,
            fillDirection = direction,
            WidthOffset = 2 * Rim,
            HeightOffset = 2 * Rim,
        };
        Ui.Box(direction.ToString(), width, height).With([bar, bar.imgBackground, fill, marker]);
        return bar;
    }
}

/*
 * Drives the UI widgets through a HeadlessApp without a window: safe areas, buttons, toggles,
 * progress bars and images. A fresh app and a canvas are built for each test case, and Add hangs
 * widgets below that canvas. Tests then tap, hold or let time run, and compare what the widgets
 * show with what their callbacks counted. Sound events end up in _sounds, so a test can also tell
 * that a tap stayed silent. Times matter: many assertions look at a widget halfway through a
 * tween.
 */
using Vantle;
using Vantle.Audio;
using Vantle.UI;

namespace VantleTests;

public sealed class WidgetTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly List<string> _sounds = [];
    private readonly SceneObject _ui;

    public WidgetTests()
    {
        _ui = Scenes.Active.Add(new SceneObject("UI") { new Canvas() });
        EventDispatcher.AddListener<UISfxTriggeredEvent>(e => _sounds.Add(e.sfx));
    }

    public void Dispose() => _app.Dispose();

    [Fact]
    public void ASafeAreaKeepsClearOfBothBannersUnlessItReachesTheTop()
    {
        // The top banner takes a quarter of the screen and the bottom one an eighth, so the
        // anchors run from .125 to 1 - .25 = .75. With fullTop only the bottom banner counts.
        var area = Add("Area", new ScreenSafeArea());
        var full = Add("Full", new ScreenSafeArea { fullTop = true });
        ScreenSafeArea.SetTopOffsetForBannerAd(Screen.Height / 4f);
        ScreenSafeArea.SetBottomOffsetForBannerAd(Screen.Height / 8f, pPlaceInSafeArea: false);
        Assert.Equal((.125f, .75f), (area.Rect.AnchorMin.Y, area.Rect.AnchorMax.Y));
        Assert.Equal((.125f, 1f), (full.Rect.AnchorMin.Y, full.Rect.AnchorMax.Y));
    }

    /// <summary>
    /// The margins are 90 at the bottom and 60 at the top of 2400 pixels, so the anchors run from
    /// 90 / 2400 = .0375 to 1 - 60 / 2400 = .975. A banner of 60 inside the safe area lowers the
    /// top to 1 - 120 / 2400 = .95, and one of 210 outside it does the same, as only 60 of it
    /// counts. In the last case the margins of -20 make the area 1100 wide on a screen of 1080, and
    /// they are ignored.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true, 0, .0375f, .975f)]
    [InlineData(0, 150, false, 0, .0375f, .975f)]
    [InlineData(0, 210, false, 60, .0375f, .95f)]
    [InlineData(0, 60, true, 60, .0375f, .95f)]
    [InlineData(-20, 0, true, 0, 0, 1)] // reported more than 1 % too wide
    public void ASafeAreaKeepsClearOfANotch(float right, float banner, bool inSafeArea, float offset, float low, float high)
    {
        _app.Resize(1080, 2400);
        _app.SetUnsafeMargins(new(0, 90, right, 60));
        var area = Add("Area", new ScreenSafeArea());
        var backdrop = Ui.Box("Backdrop").With(new IgnoreScreenSafe());
        area.Owner.With([backdrop]);
        _app.Step();
        ScreenSafeArea.SetTopOffsetForBannerAd(banner, inSafeArea);
        Assert.Equal((offset, low, high), (ScreenSafeArea.topBannerOffset, area.Rect.AnchorMin.Y, area.Rect.AnchorMax.Y));
        var covered = WorldPoint.ScreenArea(backdrop.Rect);
        // The backdrop lies within the safe area but reaches over the notch to both screen edges.
        // Only the banner's offset still holds it back at the top.
        Assert.Equal(new(0, 2400 - offset), Vector2.Round(new(covered.Y, covered.Max.Y)));
    }

    /// <summary>
    /// The sprite measures 160 by 40. A fixed side of 0 follows the proportions: a height of 80
    /// gives a width of 80 * 160 / 40 = 320. With both sides at 100 the label version yields 100 by
    /// 40, not the proportional 100 by 25, while the older one keeps the sprite's own size.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 80, 320, 80)]
    [InlineData(false, 80, 0, 80, 20)]
    [InlineData(false, 100, 100, 100, 40)]
    [InlineData(true, 100, 100, 160, 40)]
    public void AnIconIsSizedForEachNewSprite(bool older, float fixedX, float fixedY, float width, float height)
    {
        var icon = Add("Icon", older ? new ImageWithText() : new ImageWithTextLabel());
        icon.autoResize = true;
        icon.fixedSize = new(fixedX, fixedY);
        var sprite = new Sprite("wide", new(160, 40));
        icon.sprite = sprite;
        Assert.Equal(new(width, height), icon.image.Rect.Size);
        // A size set by hand must survive when the same sprite is assigned again, since only a
        // different sprite leads to a new size.
        icon.image.Rect.Size = Vector2.One;
        icon.sprite = sprite;
        Assert.Equal(Vector2.One, icon.image.Rect.Size);
    }

    /// <summary>
    /// Puts the widget beside an Image on an object of 200 by 100 and returns the widget itself.
    /// Tests with several widgets pass an x that keeps them 250 apart, so that a tap hits just one
    /// of them.
    /// </summary>
    private T Add<T>(string name, T widget, float x = 0) where T : Component
    {
        var o = new SceneObject(name) { new Image(), widget };
        o.Rect.SizeDelta = new(200, 100);
        o.Rect.AnchoredPosition = new(x, 0);
        _ui.Add(o);
        return widget;
    }

    [Fact]
    public void ButtonsSoundAndSpringBackAndAnswerWhileInactive()
    {
        var clicks = 0;
        var refusals = 0;
        var button = Add("Go", new JustButton());
        button.Clicked += () => clicks++;
        _app.PressAndHold(button.Owner, .15f);
        Assert.Equal((1, "button"), (clicks, Assert.Single(_sounds)));
        // Just after the hold the button is still shrunken; a tenth of a second later it must be
        // back at exactly full size.
        Assert.InRange(button.Transform.LocalScale.X, .9f, .95f);
        _app.Run(.1f);
        Assert.Equal(Vector3.One, button.Transform.LocalScale);

        button.SetEnable(false);
        _app.Tap(button);
        button.SetInactiveStateAction(() => refusals++);
        _app.Tap(button);
        // Two taps reached the inactive button, but the first came before an action was set, so
        // there is one refusal. Neither tap clicked or made a sound.
        Assert.Equal(
            new { Clicks = 1, Refusals = 1, SoundsCount = 1, Look = Look.Grayscale },
            new { Clicks = clicks, Refusals = refusals, SoundsCount = _sounds.Count, button.img!.Look });
        button.SetEnable(true);
        _app.Tap(button);
        Assert.Equal((2, Look.Default), (clicks, button.img!.Look));
    }

    /// <summary>It was meant for what stood there before.</summary>
    [Theory]
    [InlineData("itself", false), InlineData("its group", false), InlineData("itself", true), InlineData("its group", true)]
    [InlineData("inactive", false), InlineData("inactive with an answer", false)]
    public void APressThatBeginsOnWhatRefusesItIsNoClickThoughThatWakesMeanwhile(string reason, bool isToggle)
    {
        var clicks = 0;
        var button = new JustButton { Clicked = () => clicks++ };
        Control control = isToggle ? Add("Switch", new JustToggle { Changed = _ => clicks++ }) : Add("Go", button);
        // The group sits on the canvas object, the control's parent, so it blocks the control
        // without touching the control's own Interactable.
        var group = _ui.Add(new CanvasGroup());
        if (reason == "inactive with an answer") button.SetInactiveStateAction(static () => { });
        Wake(false);
        // Wakes the control halfway through the hold of .2 seconds: the press begins while it is
        // refused and ends when it would be accepted.
        control.After(.1f, () => Wake(true));
        _app.PressAndHold(control.Owner, .2f);
        Assert.Equal(0, clicks);
        // A fresh tap must count, which shows that the refused press left nothing behind that
        // blocks later ones.
        _app.Tap(control);
        Assert.Equal(1, clicks);

        // Switches the one obstacle that the case names. The inactive cases come with buttons
        // only, because SetEnable is called on the button and would leave a toggle as it is.
        void Wake(bool awake)
        {
            if (reason == "itself") control.Interactable = awake;
            else if (reason == "its group") group.Interactable = awake;
            else button.SetEnable(awake);
        }
    }

    [Fact]
    public void TabsSlideTheirGroundAndLockedOnesOnlyAnswer()
    {
        var refusals = 0;
        var changes = new List<string>();
        var ground = Add("Ground", new Image()).Rect;
        var group = _ui.Add(new CustomToggleGroup { dynamicBackground = ground, resizeY = false });
        var tabs = Enumerable.Range(0, 3).Select(i => Add("Tab" + i, new JustToggle { Group = group }, 250 * i - 250)).ToArray();
        tabs[1].colorTransitions.Add(new() { target = tabs[1].Get<Image>(), off = Color.Black, on = Color.White });
        // Turned on before the listeners are attached, so this first choice does not appear in
        // changes.
        tabs[0].IsOn = true;
        _app.Run(.5f);
        Assert.Equal(-250, ground.AnchoredPosition.X);
        for (var i = 0; i < 3; i++)
        {
            var name = tabs[i].Name;
            tabs[i].Changed += on => changes.Add(name + on);
        }
        tabs[2].isLocked = true;
        tabs[2].onClickOnLock = () => refusals++;

        _app.Tap(tabs[1]);
        _app.Run(.1f);
        // The red channel goes from 0 to 1, so a value in between shows that the colour is tweened
        // and does not jump.
        Assert.InRange(tabs[1].Get<Image>()!.Color.R, .1f, .99f);
        _app.Run(.4f);
        _app.Tap(tabs[2]);
        _app.Tap(tabs[1]);
        Assert.Equal(["Tab0False", "Tab1True"], changes);
        // Of the three taps only the first changed a tab: the second met the locked one and the
        // third a tab that was already on. Hence one sound, and the ground rests at 0, the place
        // of the middle tab.
        Assert.Equal((0, 1, 1f, 1), (ground.AnchoredPosition.X, refusals, tabs[1].Get<Image>()!.Color.R, _sounds.Count));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void TabsTakeNoTapsWhileOneGrowsAndTakeThemAgainEvenIfHiddenMeanwhile(bool isHidden)
    {
        var group = _ui.Add(new CustomToggleGroup());
        var plain = Add("Plain", new JustToggle { Group = group }, -250);
        var dead = Add("Dead", new JustToggle { Group = group, Interactable = false }, 250);
        var growing = Add("Big", new JustToggle { Group = group, enableSizeSwitch = true, sizeInactive = new(80), sizeActive = new(160) });
        var layout = growing.Owner.Add(new LayoutSize());
        growing.sizeTransitions.Add(new()); // without a target
        _app.Step();
        _app.Tap(growing);
        // This tap falls into the growth of the other tab and must be lost, so that one stays on.
        _app.Tap(plain);
        Assert.True(growing.IsOn);
        // When hidden, the objects are inactive for the rest of the tween. The taps must still be
        // allowed again afterwards and the layout must have its final size, or the tabs would stay
        // blocked.
        _ui.SetActive(!isHidden);
        _app.Run(.4f);
        _ui.SetActive(true);
        // The dead tab was not interactable before the growth, so the end of the growth must not
        // make it so.
        Assert.Equal(
            new { PlainInteractable = true, GrowingInteractable = true, Interactable = false, Minimum = new Vector2(160) },
            new { PlainInteractable = plain.Interactable, GrowingInteractable = growing.Interactable, dead.Interactable, layout.Minimum });
    }

    /// <summary>At four taps a second, each begins while the last tab still grows.</summary>
    [Fact]
    public void QuickTapsChangeTabsEachTime()
    {
        var group = _ui.Add(new CustomToggleGroup());
        var tabs = Enumerable.Range(0, 3).Select(i => Add("Tab" + i, new JustToggle { Group = group }, 250 * i - 250)).ToArray();
        foreach (var tab in tabs)
        {
            // A tab grows for .15 seconds after it changes, and the next press begins about .1
            // seconds after that change. The press therefore starts during the growth and is
            // released after it, and it must still count.
            tab.tweenTime = .15f;
            tab.sizeTransitions.Add(new());
        }
        for (var i = 0; i < 9; i++)
        {
            _app.PressAndHold(tabs[i % 3].Owner, .1f);
            Assert.True(tabs[i % 3].IsOn, $"tap {i}");
            _app.Run(.1f);
        }
    }

    /// <summary>
    /// Nothing is stepped between the two equal assignments and the check, so only what is heard at
    /// once counts: two calls without a tween time, one with it. Changes by code make no sound.
    /// </summary>
    [Theory]
    [InlineData(0, 2), InlineData(.3f, 1)]
    public void AChangeByCodeIsHeardTwiceOnlyWithoutATween(float tweenTime, int expected)
    {
        var heard = 0;
        var toggle = Add("Switch", new JustToggle { tweenTime = tweenTime, Changed = _ => heard++ });
        toggle.IsOn = true;
        toggle.IsOn = true;
        Assert.Equal((expected, 0), (heard, _sounds.Count));
    }

    /// <summary>
    /// The bar is 200 by 100 and both offsets are 20, so a quarter fills (200 - 20) * .25 = 45
    /// sideways or (100 - 20) * .25 = 20 upwards or downwards. The other side of the fill keeps its
    /// 10. The marker moves as far as the fill is long, with the sign of the direction.
    /// </summary>
    [Theory]
    [InlineData(ProgressBar.FillDirection.Left, 45, 10, -45, 0), InlineData(ProgressBar.FillDirection.Right, 45, 10, 45, 0)]
    [InlineData(ProgressBar.FillDirection.Top, 10, 20, 0, 20), InlineData(ProgressBar.FillDirection.Bottom, 10, 20, 0, -20)]
    public void ABarFillsBySizeFromEachSide(ProgressBar.FillDirection direction, float width, float height, float markerX, float markerY)
    {
        var fill = Ui.Box(new Image(), 10, 10);
        var marker = Ui.Box("Marker", 10, 10).Rect;
        var bar = Add("Bar", new ProgressBar { fillByBarSize = true, fillDirection = direction, WidthOffset = 20, HeightOffset = 20 });
        bar.imgBackground = bar.Get<Image>();
        bar.imgProgressValue = fill;
        bar.marker = marker;
        bar.FillAmount = .25f;
        Assert.Equal((new Vector2(width, height), new Vector2(markerX, markerY)), (fill.Rect.SizeDelta, marker.AnchoredPosition));
    }

    [Fact]
    public void BarsShowTheirNumbers()
    {
        var fill = new Image { Kind = ImageKind.Filled };
        var text = new Label();
        var bar = Add("Bar", new ProgressBar { imgProgressValue = fill, txtValue = text, minFillRatio = .1f });
        bar.Owner.Add(new SceneObject("Fill") { fill });
        bar.Value = 5;
        // Until a maximum is set there is no ratio to show: the fill stays empty and the text is
        // hidden.
        Assert.Equal((0, false), (fill.FillAmount, text.Enabled));
        bar.Max = 10;
        // The smallest fill of .1 leaves .9 for the value, so half of the maximum shows as .1 + .9
        // * .5 = .55.
        Assert.Equal(
            new { FillAmount = .55f, TextText = "5/10", Enabled = true },
            new { fill.FillAmount, TextText = text.Text, text.Enabled });
        bar.isPercent = true;
        bar.Value = 15;
        // The picture stops at full, while the text goes on to 15 / 10 = 150%.
        Assert.Equal((1, "150%"), (fill.FillAmount, text.Text));
        bar.isPercent = false;
        bar.isTimeCountdown = true;
        bar.Max = 3600;
        bar.Value = 3599;
        // A countdown shows what is left: 3600 - 3599 is one second.
        Assert.Equal("0:01", text.Text);
        bar.Value = 0;
        // A value of 0 empties the fill completely; the smallest fill applies only above zero.
        Assert.Equal((0, "1:00:00"), (fill.FillAmount, text.Text));
    }

    [Fact]
    public void AnInactiveButtonGetsItsOwnLooksBackAlsoAsACopy()
    {
        var template = Toolkit.Theme.Button("GO");
        template.fontColorOnOffSwap = true;
        template.fontColorOn = Color.White;
        template.fontColorOff = Color.Black;
        template.SetEnable(false);
        // Copied while inactive, so the copy shows the grey picture and must still know the green
        // one to return to.
        var button = template.Copy(_ui);
        Assert.Equal((Art.Get("btn-grey"), Color.Black), (button.img!.Sprite, button.Label!.Color));
        button.SetEnable(true);
        Assert.Equal((Art.Get("btn-green"), Color.White), (button.img.Sprite, button.Label.Color));
        button.img.Sprite = Art.Get("btn-red");
        // The button is already active, so this call must not put the remembered green picture
        // over the red one.
        button.SetEnable(true);
        Assert.Equal(Art.Get("btn-red"), button.img.Sprite);
    }

    [Fact]
    public void AButtonSwapsPicturesOnlyWhenToldToAndNeverStaysGrey()
    {
        var button = Add("Go", new JustButton { imgOn = Art.Get("btn-green"), imgOff = Art.Get("btn-grey") });
        button.SetEnable(false);
        Assert.Equal((null, Look.Grayscale), (button.img!.Sprite, button.imgMaterial));
        // Greying is switched off while the button is grey. Enabling it must still take the grey
        // away.
        button.EnableGrey(false);
        button.SetEnable(true);
        Assert.Equal(Look.Default, button.imgMaterial);

        button.imgOnOffSwap = true;
        button.SetEnable(false);
        // A new active picture set during inactivity waits: the grey one stays until the button is
        // enabled.
        button.SetActiveSprite(Art.Get("btn-red"));
        Assert.Equal(Art.Get("btn-grey"), button.img.Sprite);
        button.SetEnable(true);
        Assert.Equal(Art.Get("btn-red"), button.img.Sprite);
    }

    /// <summary>
    /// The multiplier is the inverse of the chosen side's share of the sprite's size, but not below
    /// 1: half the width gives 1 / .5 = 2, and double the width stays at 1. The other side plays no
    /// part, and None leaves the multiplier alone.
    /// </summary>
    [Theory]
    [InlineData(PerfectRatio.Width, .5f, 2, 2)]
    [InlineData(PerfectRatio.Width, 2, .5f, 1)]
    [InlineData(PerfectRatio.Height, 2, .25f, 4)]
    [InlineData(PerfectRatio.Height, .5f, 2, 1)]
    [InlineData(PerfectRatio.None, .5f, .5f, 1)]
    public void ASmallButtonGetsSmallerCornersByTheChosenSide(PerfectRatio side, float widths, float heights, float multiplier)
    {
        var image = new Image("btn-green");
        // Built without Add, which would force a size of 200 by 100 instead of a multiple of the
        // sprite's own.
        var button = new SceneObject("Go") { image, new JustButton { perfectRatio = side } };
        button.Rect.SizeDelta = image.Sprite!.Size * new Vector2(widths, heights);
        _ui.Add(button);
        Assert.Equal(multiplier, image.PixelsPerUnitMultiplier);
    }

    [Fact]
    public void AStretchedImageGrowsToItsPicturesProportions()
    {
        var image = Add("Frame", new Image()).Owner.Add(new SceneObject("Icon") { new Image("icon-close") }).Get<Image>()!;
        image.Rect.AnchorMin = Vector2.Zero;
        image.Rect.AnchorMax = Vector2.One;
        image.Rect.SizeDelta = Vector2.Zero;
        // Stretched over its parent, the image starts at 200 by 100. It keeps the width and takes
        // its height from the picture, so a square one would reach 200 and stand out of the frame.
        image.PerfectRatio();
        Assert.Equal(200, image.Rect.Width);
        Assert.Equal(200 * image.Sprite!.Size.Y / image.Sprite.Size.X, image.Rect.Height, tolerance: .01f);
    }
}

/*
 * Checks three UI widgets by what a player would see and touch: HoledLayerMask, MirrorFlipImage
 * and the Joystick with its area. The tests build objects under _ui, move time forward, and then
 * send taps or drags, read sizes, or sample pixels. Flag makes a sprite without symmetry and
 * Colours turns a row of pixels into letters, so that an expected picture can be written as a
 * short text.
 */
using SkiaSharp;
using Vantle.UI;

namespace VantleTests;

public sealed class ExtraWidgetTests : IDisposable
{
    // At this size a canvas unit is a pixel.
    private readonly HeadlessApp _app = new(1080, 2340);
    private readonly SceneObject _ui = Scenes.Active.Add(Ui.Screen("UI").With(new Image()));
    /// <summary>
    /// Half of 1080 by 2340. Positions given to Colours count from here.
    /// </summary>
    private static readonly Vector2 s_middle = new(540, 1170);

    public void Dispose() => _app.Dispose();

    private HoledLayerMask AddMask()
    {
        var mask = HoledLayerMask.Build();
        _ui.With([mask.Size(1080, 1920).At(0, 0)]);
        return mask;
    }

    /// <summary>A square of 100 pixels: its left quarter is red, its lower right corner blue, and the rest empty.</summary>
    private static Sprite Flag(Insets border = default)
    {
        // What stays empty lets the white image of _ui show through, which Colours reads as w.
        using var pixels = new SKBitmap(100, 100);
        pixels.Erase(SKColors.Empty);
        pixels.Erase(SKColors.Red, new(0, 0, 25, 100));
        pixels.Erase(SKColors.Blue, new(75, 50, 100, 100));
        using var file = pixels.Encode(SKEncodedImageFormat.Png, 100);
        return Art.Decode("flag", file.ToArray(), border)!;
    }

    /// <summary>The colours along a line of the screen: red, blue, white or dimmed.</summary>
    private string Colours(float y, params float[] xs)
    {
        _app.Run(.1f);
        using var picture = _app.Picture();
        // y counts upward but picture rows count down, hence the minus. White has to be tried
        // first, because its red and blue would also match the cases below.
        return string.Concat(xs.Select(x => picture.GetPixel((int)(s_middle.X + x), (int)(s_middle.Y - y)) switch
        {
            { Red: > 200, Blue: > 200 } => 'w',
            { Red: > 200 } => 'r',
            { Blue: > 200 } => 'b',
            _ => 'd',
        }));
    }

    [Fact]
    public void AHoleClosesInOnItsTargetInRealTimeAndOnlyThenLetsTapsThrough()
    {
        var taps = 0;
        // With its pivot in a corner the target is still centred on the screen, so the hole must
        // go by the area and not by the position.
        var target = Ui.Box("Target", 200, 100).Pivot(0, 0).With([new Image(), new Button { Clicked = () => taps++ }]);
        _ui.With([target]);
        target.Rect.AnchoredPosition = new(-100, -50);
        var mask = AddMask();
        Time.Scale = 0;
        mask.FocusToTarget(target.Rect, .3f);
        // The hole starts at ten times the target's size. Time scale 0 shows that it closes in
        // real time.
        Assert.Equal(new(2000, 1000), mask.GetHoleTransform().Size);
        // This tap comes while the hole is closing and is swallowed; just the one after .4 s
        // counts.
        _app.Tap(s_middle);
        _app.Run(.4f);
        _app.Tap(s_middle);
        Assert.Equal(1, taps);
        Image[] panels = [mask.imgLeft, mask.imgRight, mask.imgTop, mask.imgBot];
        // The panels share out what the hole leaves of the mask: (1080 - 200) / 2 = 440 at the
        // sides and (1920 - 100) / 2 = 910 above and below.
        Assert.Equal([new(440, 100), new(440, 100), new(1080, 910), new(1080, 910)], panels.Select(static p => Vector2.Round(p.Rect.Size)));

        target.Transform.LocalScale = new(2);
        _app.Step();
        Assert.Equal(new(400, 200), mask.GetHoleTransform().Size);
    }

    [Fact]
    public void AHoleFollowsALateLayoutAndFindsASpriteOfTheWorld()
    {
        var target = Ui.Box("Target", 200, 100);
        _ui.With([target]);
        var mask = AddMask();
        mask.FocusToTargetImmediately(target.Rect, pPostValidatingRect: true);
        // The target moves after the focus was set, as in a late layout. The hole must look again
        // in the following steps.
        target.At(30, 40);
        _app.Step();
        _app.Step();
        Assert.Equal(new(30, 40), mask.GetHoleTransform().AnchoredPosition);

        // Half the view is 11.7 units high, so 23.4 units fill 2340 pixels and a unit is 100
        // pixels. The sprite at (1, -3) thus gives (100, -300).
        var camera = Scenes.Active.Add(new SceneObject("Camera")).Add(new Camera { OrthographicSize = 11.7f });
        var sprite = Scenes.Active.Add(new SceneObject("Sprite")).Add(new SpriteRenderer { Size = new(2, 1) });
        sprite.Transform.Position = new(1, -3, 0);
        mask.FocusToTargetImmediately(sprite, _ui.Rect, camera);
        _app.Run(.2f);
        var hole = mask.GetHoleTransform();
        Assert.Equal((new(100, -300), new(200, 100)), (Vector2.Round(hole.AnchoredPosition), Vector2.Round(hole.Size)));
    }

    [Fact]
    public void AHoleTakesTheShapeOfASpriteOrStaysClear()
    {
        var target = Ui.Box("Target", 400, 400);
        _ui.With([target]);
        var mask = AddMask();
        mask.FocusToTarget(target.Rect, 0);
        mask.CreateHoleFromSprite(Flag());
        // The hole spans -200 to 200. The flag's red and blue parts open it at -150 and 150, while
        // its empty middle stays dimmed. A sprite without a picture leaves the whole hole clear.
        Assert.Equal("dwdwd", Colours(-100, -300, -150, 0, 150, 300));
        Vantle.Debug.EnableForThisRun();
        ExpectError("has no picture");
        mask.CreateHoleFromSprite(new("lost", new(100)));
        Assert.Equal("dwwwd", Colours(-100, -300, -150, 0, 150, 300));
    }

    /// <summary>
    /// Eight samples cross 400 pixels, at the lower and the upper height. Mirrored sideways, the
    /// flag is squeezed into the left half and repeated backward on the right: rwwb, then bwwr. In
    /// the last row a border of 25 at a multiplier of .25 is 100 wide, so two samples a side are
    /// red.
    /// </summary>
    [Theory]
    [InlineData(true, null, 0, "bbwwwwrr", "wwwwwwrr")]
    [InlineData(false, MirrorAxis.Horizontal, 0, "rwwbbwwr", "rwwwwwwr")]
    [InlineData(true, MirrorAxis.Horizontal, 0, "bwwrrwwb", "wwwrrwww")]
    [InlineData(false, MirrorAxis.Vertical, 0, "rrwwwwbb", "rrwwwwbb")]
    [InlineData(false, MirrorAxis.Both, 0, "rwwbbwwr", "rwwbbwwr")]
    [InlineData(false, MirrorAxis.Horizontal, 25, "rrbbbbrr", "rrwwwwrr")] // the borders keep their width
    public void AnImageIsFlippedAndCompletedByItsMirrorImages(bool flip, MirrorAxis? axis, float border, string low, string high)
    {
        var image = new MirrorFlipImage
        {
            Sprite = Flag(new(border)),
            PixelsPerUnitMultiplier = .25f,
            flipHorizontal = flip,
            mirrorEnabled = axis != null,
            mirrorAxis = axis ?? default,
        };
        _ui.With([Ui.Box(image, 400, 400)]);
        float[] xs = [-175, -125, -75, -25, 25, 75, 125, 175];
        Assert.Equal((low, high), (Colours(-150, xs), Colours(150, xs)));
    }

    [Theory]
    [InlineData(ImageKind.Tiled, FillOrigin.Left, false, 0)]
    [InlineData(default(ImageKind), FillOrigin.Left, true, 0)]
    [InlineData(ImageKind.Filled, FillOrigin.Left, false, 0), InlineData(ImageKind.Filled, FillOrigin.Up, false, 0)]
    [InlineData(ImageKind.Filled, FillOrigin.Right, true, 0), InlineData(ImageKind.Filled, FillOrigin.Right, false, 25)]
    public void AFlippedImageOfAnyKindIsTheOrdinaryOneReadBackward(ImageKind kind, FillOrigin origin, bool keepAspect, float border)
    {
        var image = new MirrorFlipImage
        {
            Sprite = Flag(new(border)),
            Kind = kind,
            FillOrigin = origin,
            FillAmount = .7f,
            KeepAspect = keepAspect,
        };
        // 650 by 400 is neither a square nor a whole number of 100-pixel tiles, so leftover space
        // and cut tiles are compared as well.
        _ui.With([Ui.Box(image, 650, 400)]);
        // The samples run evenly from -312.5 to 312.5. As they lie symmetrically, reversing them
        // reads the flipped image backward and must give the ordinary text.
        float[] xs = [.. Enumerable.Range(0, 26).Select(static i => i * 25 - 312.5f)];
        var ordinary = (Colours(-170, xs), Colours(-30, xs));
        image.flipHorizontal = true;
        Array.Reverse(xs);
        Assert.Equal(ordinary, (Colours(-170, xs), Colours(-30, xs)));
    }

    /// <summary>
    /// The fill applies to the half that holds the picture, and the mirror repeats it. From the
    /// left this keeps the red outer parts, from the right the blue ones at the middle.
    /// </summary>
    [Theory]
    [InlineData(FillOrigin.Left, "rwwwwwwr"), InlineData(FillOrigin.Right, "wwwbbwww")]
    public void AMirroredImageStaysInPlaceWhenItIsHalfFilled(FillOrigin origin, string colours)
    {
        var image = new MirrorFlipImage { Sprite = Flag(), mirrorEnabled = true, Kind = ImageKind.Filled, FillOrigin = origin };
        image.FillAmount = .5f;
        _ui.With([Ui.Box(image, 400, 400)]);
        Assert.Equal(colours, Colours(-150, -175, -125, -75, -25, 25, 75, 125, 175));
    }

    [Theory]
    [InlineData(CanvasKind.Overlay), InlineData(CanvasKind.Camera)]
    public void AStickAppearsUnderThePointerAndReportsUntilItIsReleased(CanvasKind kind)
    {
        // The camera stands off the origin, so a canvas in its space must convert the pointer's
        // position properly.
        Scenes.Active.Add(new SceneObject("Camera") { new Camera() }).Transform.Position = new(3, 1, -10);
        _ui.Get<Canvas>()!.Kind = kind;
        var thumb = Ui.Box("Thumb", 40, 40);
        var stick = Ui.Box(new Joystick { thumb = thumb.Rect }, 100, 100);
        _ui.With([Ui.Box("Area").With([new Image(), new JoystickArea { joystick = stick }, stick.Owner.With([thumb])])]);
        var heard = new List<string>();
        var last = (Direction: Vector3.Zero, Thumb: Vector2.Zero);
        stick.onDragBegin += () => heard.Add("begin");
        stick.onDragEnd += () => heard.Add("end");
        stick.onDrag += direction =>
            last = (Vector3.Round(direction * 100) / 100, Vector2.Round(WorldPoint.ScreenArea(thumb.Rect).Center));
        _app.Step();
        Assert.False(stick.Owner.ActiveSelf);

        _app.Drag(new(300, 500), new(400, 500), .5f);
        // The stick appears at the press, x = 300. The pointer goes 100 further, but the thumb
        // stops at half the stick's width, 50, hence 350.
        Assert.Equal((Vector3.UnitX, new(350, 500)), last);
        // Cleared after the release, so a late report of a direction would show up below.
        last = default;
        _app.Run(.1f);
        Assert.Equal(
            new { Heard = "begin end", Direction = Vector3.Zero, ActiveSelf = false },
            new { Heard = string.Join(" ", heard), last.Direction, stick.Owner.ActiveSelf });
    }

    /// <summary>
    /// Ten frames are run and a report is due each .02 s of game time: .51 s gives 25, and half
    /// speed gives 12. Frames of 5 s yield 166, not 2500, so a long frame counts just in part.
    /// </summary>
    [Theory]
    [InlineData(1, .011f, 5), InlineData(1, .051f, 25), InlineData(1, 5, 166), InlineData(.5f, .051f, 12), InlineData(0, .051f, 0)]
    public void AStickReportsFiftyTimesInASecondOfGameTime(float scale, float frame, int reports)
    {
        var heard = 0;
        var stick = Ui.Box(new Joystick { thumb = Ui.Box("Thumb", 40, 40).Rect }, 100, 100);
        stick.onDrag += _ => heard++;
        _ui.With([stick]);
        // Set directly, without a pointer, so the reports depend on the frames alone.
        stick.position = Vector2.UnitX;
        Time.Scale = scale;
        for (var i = 0; i < 10; i++) _app.Step(frame);
        Assert.Equal(reports, heard);
    }

    [Fact]
    public void AStickThatStaysVisibleIsReleasedWhenItsAreaIsSwitchedOff()
    {
        var thumb = Ui.Box("Thumb", 40, 40);
        var stick = Ui.Box(new Joystick { thumb = thumb.Rect }, 100, 100);
        var area = new JoystickArea { joystick = stick, autoHideJoystick = false };
        _ui.With([Ui.Box("Area").With([new Image(), area]), stick.Owner.With([thumb])]);
        // The area is switched off inside a report, in the middle of the drag. The stick lies
        // outside the area and stays visible, so it has to be centred again even so.
        stick.onDrag += _ => area.Owner.SetActive(false);
        _app.Drag(new(300, 500), new(400, 500), .5f);
        Assert.Equal((false, Vector2.Zero), (area.Owner.ActiveSelf, stick.position));
    }
}

/*
 * Checks how world and interface objects are measured as bounds and as pixel areas, how they are
 * clipped at the screen, and where an off-screen indicator goes. The constructor puts the shared
 * camera into the active scene, and the tests add squares or canvases to that scene. Bounds are
 * mostly computed first and then projected through the camera, so the expected pixels depend on
 * the sizes of screen and camera together.
 */
using Runtime.Utilities;
using static Runtime.Utilities.TransformUtility;

namespace ToolkitTests;

/// <summary>The camera shows the world from −5 to 5 on both axes, a hundred pixels to a unit.</summary>
public sealed class GeometryTests : IDisposable
{
    /// <summary>
    /// World x lands on pixel 500 + 100x, and y likewise; a change to this size or to the camera's
    /// shifts the expected pixels. The app is declared first because initialisers run in order and
    /// the constructor body already needs a scene.
    /// </summary>
    private readonly HeadlessApp _app = new(1000, 1000);
    private readonly Camera _camera = new() { OrthographicSize = 5 };

    public GeometryTests() => Scenes.Active.Add(new SceneObject { _camera }).Transform.Position = new(0, 0, -10);

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Two units wide at scale 1. The position is set after the square has its parent, so it counts
    /// from the parent, or from the world without one.
    /// </summary>
    private static SceneObject Square(float x, float y, SceneObject? parent = null)
    {
        var square = new SceneObject { new SpriteRenderer { Sprite = Art.Get("food-02-corn"), Size = new(2, 2) } };
        _ = parent?.Add(square) ?? Scenes.Active.Add(square);
        square.Transform.LocalPosition = new(x, y, 0);
        return square;
    }

    [Fact]
    public void ABoxIsClippedAtTheScreenUntilHalfOfItIsOutside()
    {
        var square = Square(4, 0).Transform;
        square.LocalAngle = 45;
        // Half the diagonal is 1.414, so the turned square reaches from 2.586 to 5.414, or pixels
        // 759 to 1041, and is cut at 1000. Its centre at 4 is still inside.
        var box = CalculateUnscaledBounds(square, includeChildrens: false);
        var rect = CalculateScreenRectFromBound(square, _camera, box, out var isOut);
        Assert.False(isOut);
        Assert.Equal([759, 359, 1000, 641], new[] { rect.Min.X, rect.Min.Y, rect.Max.X, rect.Max.Y }.Select(static v => MathF.Round(v)));

        // The box from before the move is used again, so it must be relative to the object. With
        // the centre at 5.5, past the edge at 5, the result is an empty area and isOut.
        square.Position = new(5.5f, 0, 0);
        Assert.Equal(default, CalculateScreenRectFromBound(square, _camera, box, out isOut));
        Assert.True(isOut);
    }

    /// <summary>Of a square two units wide in the middle of the screen.</summary>
    [Theory]
    [InlineData(2, 1, 1, 400)]
    [InlineData(2, .5f, 0, 200)]
    [InlineData(2, 0, 1, 0)]
    public void AnAreaOnTheScreenCountsEachScaleOnce(float above, float own, float depth, float size)
    {
        // Two units times 2 times 1 make 400 pixels; applying the parent's scale twice would make
        // 800. A depth scale of 0 must not change the area, and a scale of 0 must give an empty
        // area at the centre.
        var parent = Scenes.Active.Add(new SceneObject());
        parent.Transform.LocalScale = new(above);
        var square = Square(0, 0, parent).Transform;
        square.LocalScale = new(own, own, depth);
        var box = CalculateUnscaledBounds(square, includeChildrens: false);
        Area shown = new(500 - size / 2, 500 - size / 2, size, size);
        Assert.Equal((shown, shown), (CalculateScreenRect(square, _camera), CalculateScreenRectFromBound(square, _camera, box, out _)));
    }

    [Theory]
    [InlineData(CanvasKind.Overlay)]
    [InlineData(CanvasKind.Camera)]
    public void AnInterfaceObjectIsMeasuredWhereItIsSeen(CanvasKind kind)
    {
        var canvas = Scenes.Active.Add(Ui.Screen("Screen"));
        canvas.Get<Canvas>()!.Kind = kind;
        var picture = Ui.Box("Picture", 600, 300).With([new Image()]);
        canvas.Add(picture);
        picture.Rect.AnchoredPosition = new(300, -100);
        picture.Rect.LocalScale = new(.5f);
        _app.Step();
        // Four ways of measuring have to agree. Half of 600 by 300 is 300 by 150 canvas units,
        // shown at about .4267 pixels each: 128 by 64. The centre is at 500 + 300 * .4267 = 628,
        // which puts the left edge at 564.
        Area[] measured =
        [
            WorldPoint.ScreenArea(picture.Rect),
            CalculateScreenRect(picture.Transform, _camera),
            CalculateScreenRect(picture.Rect, _camera, cutDecimals: false),
            CalculateCombineScreenRect(CalculateAllTransBound(picture.Transform, includeInactive: true), _camera, out _),
        ];
        Assert.All(measured, static area => Assert.Equal((564, 425, 128, 64), Whole(area)));
    }

    /// <summary>However the panel stands: one child reaches 350 to its left, and one that is turned and scaled 400 to its right.</summary>
    [Theory]
    [InlineData(0, 0, 0, 1, 0)]
    [InlineData(120, -40, 0, 1, 0)]
    [InlineData(0, 0, 30, .5f, 0)]
    [InlineData(120, -40, 30, .5f, 60)]
    [InlineData(0, 0, 0, 0, 0)]
    public void APanelIsMeasuredWithItsChildrenInTheirPlaces(float x, float y, float angle, float scale, float angleAbove)
    {
        var above = Ui.Box("Above", 800, 800);
        var panel = Ui.Box("Panel", 400, 300);
        var left = Ui.Box("Left", 100, 100);
        var right = Ui.Box("Right", 50, 100);
        var grandchild = Ui.Box("Grandchild", 100, 100);
        Scenes.Active.Add(Ui.Screen("Screen")).Add(above);
        above.Add(panel);
        panel.With(left, right);
        left.Add(grandchild);
        above.Rect.LocalAngle = angleAbove;
        panel.Rect.AnchoredPosition = new(x, y);
        panel.Rect.LocalAngle = angle;
        panel.Rect.LocalScale = new(scale);
        left.Rect.AnchoredPosition = new(-300, 0);
        right.Rect.AnchoredPosition = new(300, 0);
        // Turned and doubled, 50 by 100 becomes 200 wide and 100 high, so around 300 it reaches
        // from 200 to 400.
        right.Rect.LocalAngle = 90;
        right.Rect.LocalScale = new(2);
        // This one reaches 650 to the left of the panel, yet the expected edge is 350: children
        // count here, grandchildren do not.
        grandchild.Rect.AnchoredPosition = new(-300, 0);
        _app.Step();

        var box = CalculateUnscaledBounds(panel.Transform, includeChildrens: true);
        // The box follows the panel's own axes and starts from its position, so the scales enter
        // the expectation but the angles and the place do not.
        var unit = above.Rect.WorldScale.X * scale;
        Assert.Equal((Vector3.Round(new Vector3(-350, -150, 0) * unit), Vector3.Round(new Vector3(400, 150, 0) * unit)),
            (Vector3.Round(box.Min), Vector3.Round(box.Max)));
    }

    /// <summary>
    /// Rounds to whole pixels, so that fractions from the canvas scale don't decide the comparison.
    /// </summary>
    private static (int, int, int, int) Whole(Area area) =>
        ((int)MathF.Round(area.X), (int)MathF.Round(area.Y), (int)MathF.Round(area.Width), (int)MathF.Round(area.Height));

    [Fact]
    public void AnUprightEdgeIsClippedToo()
    {
        List<Vector3> points = [];
        // An upright line has no finite slope. It crosses the upper screen edge at y = 1000, and
        // the point is added to the list with depth 0.
        GetInterceptionPoint(new() { point = new(300, 900, 1) }, new() { point = new(300, 1100, 1) }, points);
        Assert.Equal([new Vector3(300, 1000, 0)], points);
    }

    [Fact]
    public void AGroupIsMeasuredWholeAndPlacedByACorner()
    {
        var group = Scenes.Active.Add(new SceneObject()).Add<BoundsCalculator>();
        // The second square hangs on the first and stands at (2, 3) in the world, so nested
        // children are part of this measure. Together they span (-1, -2) to (3, 4).
        Square(2, 4, Square(0, -1, group.Owner));
        Assert.Equal(Bounds.FromCorners(new(-1, -2, 0), new(3, 4, 0)), CalculateBounds(group.Transform));

        // The lower left corner lies at (-1, -2) from the group's origin, so bringing it to (10,
        // 10) puts the origin at (11, 12).
        group.SetPosition(new(10, 10, 0), AnchorPoint.BottomLeft);
        Assert.Equal(new Vector3(11, 12, 0), group.Transform.Position);
    }

    /// <summary>
    /// A target outside is drawn back along its direction from the centre to .9 of the half screen,
    /// 450 pixels. For (-20, -10) that is 450 left and 225 down: (50, 275). A target inside keeps
    /// its place.
    /// </summary>
    [Theory]
    [InlineData(1, 2, false, 600, 700)]
    [InlineData(0, 20, true, 500, 950)]
    [InlineData(-20, -10, true, 50, 275)]
    public void AnIndicatorStaysInsideTheScreen(float x, float y, bool outside, float pixelX, float pixelY)
    {
        var canvas = Scenes.Active.Add(Ui.Screen("Screen")).Get<Canvas>()!;
        _app.Step();
        Assert.True(MathUtility.CalculateOutOfScreenPosition(new Vector3(x, y, 0), _camera, canvas, out var place, .9f, out var isOut));
        Assert.Equal((outside, new Vector2(pixelX, pixelY)), (isOut, Vector2.Round(WorldPoint.ToScreen(canvas.Rect, place.XY()))));
    }
}

/*
 * Checks the helpers that build and place interface objects, without a canvas or a step, so the
 * results must be right as soon as the calls return. The placing test takes a function from
 * s_places by name, applies it to a box of 100 × 40 inside one of 400 × 200 and compares the area.
 */
namespace EngineTests;

public sealed class BuildingTests : IDisposable
{
    private readonly HeadlessApp _app = new(1080, 2340);
    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Test data can hold only constants, so the cases name these functions by key. Later calls win
    /// on their axis: "pinned again" fills first and still ends at 40 × 60.
    /// </summary>
    private static readonly Dictionary<string, Func<SceneObject, SceneObject>> s_places = new()
    {
        ["middle"] = o => o,
        ["at"] = o => o.At(20, -30),
        ["corner"] = o => o.Top(10).Right(20),
        ["left, lifted"] = o => o.Left().Shift(0, 15),
        ["head"] = o => o.Top().FillWidth(5),
        ["fill"] = o => o.Fill(10),
        ["grown from the foot"] = o => o.Bottom(10).Size(200, 80),
        ["pinned again"] = o => o.Fill().Bottom().Height(60).Left().Width(40),
        ["turned about its corner"] = o => o.Top(10).Left(10).Pivot(0, 1),
    };

    /// <summary>
    /// Measured from the parent's lower left corner. For "corner", x is 400 - 20 - 100 = 280 and y
    /// is 200 - 10 - 40 = 150.
    /// </summary>
    [Theory]
    [InlineData("middle", 150, 80, 100, 40)]
    [InlineData("at", 170, 50, 100, 40)]
    [InlineData("corner", 280, 150, 100, 40)]
    [InlineData("left, lifted", 0, 95, 100, 40)]
    [InlineData("head", 5, 160, 390, 40)]
    [InlineData("fill", 10, 10, 380, 180)]
    [InlineData("grown from the foot", 100, 10, 200, 80)]
    [InlineData("pinned again", 0, 0, 40, 60)]
    [InlineData("turned about its corner", 10, 150, 100, 40)]
    public void ThingsArePlacedOnEachAxisAlone(string place, float x, float y, float width, float height)
    {
        var child = s_places[place](Ui.Box("child", 100, 40));
        var parent = Ui.Box("parent", 400, 200).With(child);
        var outer = parent.Rect.LocalArea;
        var inner = child.Rect.LocalArea;
        // LocalArea is relative to each object's own pivot, so the child's position and both areas
        // are needed to express it from the parent's corner.
        Assert.Equal(new Area(x, y, width, height), inner with
        {
            X = child.Rect.LocalPosition.X + inner.X - outer.X,
            Y = child.Rect.LocalPosition.Y + inner.Y - outer.Y,
        });
    }

    [Fact]
    public void ComponentsBringTheirOwnObjectsAlong()
    {
        Image picture, ground;
        var box = Ui.Box("box", 10, 10)
            .With([ground = new Image(), picture = Ui.Picture("icon-coin", 64), null as SceneObject, new SceneObject("last")]);
        Assert.Same(box, ground.Owner);
        // The plain image joins the box itself, the picture comes with an object of its own, and
        // null is skipped.
        Assert.Equal("icon-coin last", string.Join(' ', box.Children.Select(c => c.Name)));
        Assert.Same(box, picture.Owner.Parent);
        // A component that has an owner cannot be put into a second object.
        Assert.Throws<InvalidOperationException>(() => new SceneObject("thief") { picture });
    }
}

/*
 * Checks where the row, column and table arrangers put their children, both at once through Align
 * and over time through AlignByTweener. Fill builds an arranger with children at a place that no
 * arrangement uses, and Places turns their positions into text to compare. The remaining tests
 * stop a tween midway, to see the order of movement and what becomes of the callback when a second
 * call or a deactivation interrupts it.
 */
using Vantle;
using Table = Vantle.TableAlignment;

namespace VantleTests;

public sealed class WorldArrangerTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    /// <summary>All children start at (7, 7).</summary>
    private static T Fill<T>(T arranger, int children) where T : AlignmentBase
    {
        var container = Scenes.Active.Add(new SceneObject("Arranger") { arranger });
        for (var i = 0; i < children; i++) container.Add(new SceneObject("Child")).Transform.LocalPosition = new(7, 7, 3);
        return arranger;
    }

    /// <summary>
    /// Rounds before the cast, which would otherwise cut 166.67 down to 166.
    /// </summary>
    private static string Places(Component arranger) => string.Join(" ",
        from child in arranger.Owner.Children
        let place = Vector3.Round(child.Transform.LocalPosition)
        select $"{(int)place.X},{(int)place.Y}");

    private static HorizontalAlignment Row(HorizontalAlignment.Alignment alignment, float limit = 0) =>
        new() { alignmentType = alignment, cellDistance = 100, yOffset = 10, maxContainerWidth = limit };

    private static VerticalAlignment Column(VerticalAlignment.Alignment alignment) =>
        new() { alignmentType = alignment, rowDistance = -50, xOffset = 10 };

    /// <summary>
    /// The limit goes to rows and columns alike, so a case need not know which of them its layout
    /// obeys.
    /// </summary>
    private static Table Grid(Table.TableLayoutType layout, Table.Alignment alignment, int limit) => new()
    {
        tableLayoutType = layout,
        alignmentType = alignment,
        maxRow = limit,
        maxColumn = limit,
        columnDistance = 100,
        rowDistance = -50,
    };

    /// <summary>
    /// The limit of 250 squeezes three cells of 100 to 250 / 3, so they stand at 0, 83 and 167. A
    /// vertical table fills columns first: with two rows the third child opens a second column. A
    /// horizontal table with a limit of 0 puts one child in each row. The last case pairs a
    /// horizontal layout with Top, which moves nothing, so the children stay at 7,7.
    /// </summary>
    public static TheoryData<Func<AlignmentBase>, string> Arrangements => new()
    {
        { static () => Row(HorizontalAlignment.Alignment.Left), "0,0 100,10 200,20" },
        { static () => Row(HorizontalAlignment.Alignment.Right), "-200,-20 -100,-10 0,0" },
        { static () => Row(HorizontalAlignment.Alignment.Center), "-100,10 0,20 100,30" },
        { static () => Row(HorizontalAlignment.Alignment.Left, limit: 250), "0,0 83,10 167,20" },
        { static () => Column(VerticalAlignment.Alignment.Top), "0,0 10,-50 20,-100" },
        { static () => Column(VerticalAlignment.Alignment.Bottom), "-20,100 -10,50 0,0" },
        { static () => Grid(Table.TableLayoutType.Vertical, Table.Alignment.Top, 3), "0,0 0,-50 0,-100" },
        { static () => Grid(Table.TableLayoutType.Vertical, Table.Alignment.Bottom, 3), "0,100 0,50 0,0" },
        { static () => Grid(Table.TableLayoutType.Vertical, Table.Alignment.Center, 2), "-50,25 -50,-25 50,0" },
        { static () => Grid(Table.TableLayoutType.Horizontal, Table.Alignment.Right, 2), "-100,25 0,25 0,-25" },
        { static () => Grid(Table.TableLayoutType.Horizontal, Table.Alignment.Left, 0), "0,50 0,0 0,-50" },
        { static () => Grid(Table.TableLayoutType.Horizontal, Table.Alignment.Top, 2), "7,7 7,7 7,7" },
    };

    [Theory, MemberData(nameof(Arrangements))]
    public void ChildrenReachTheSamePlacesAtOnceAndByATween(Func<AlignmentBase> make, string places)
    {
        var instant = Fill(make(), 3);
        instant.Align();
        // With the game's time standing still, the tween must nevertheless finish within the
        // second and call back once.
        Time.Scale = 0;
        var tweened = Fill(make(), 3);
        var finished = 0;
        tweened.AlignByTweener(() => finished++);
        _app.Run(1);
        Assert.Equal(
            new { InstantPlaces = places, Places = places, Finished = 1 },
            new { InstantPlaces = Places(instant), Places = Places(tweened), Finished = finished });
    }

    [Fact]
    public void ATableMovesRowAfterRowAndALaterCallTakesOver()
    {
        var table = Fill(Grid(Table.TableLayoutType.Horizontal, Table.Alignment.Left, 2), 3);
        var heard = "";
        table.AlignByTweener(() => heard += "first");
        _app.Run(.27f);
        // The first row has arrived while the second has not yet left its starting place.
        Assert.Equal("0,25 100,25 7,7", Places(table));
        table.AlignByTweener(() => heard += "second");
        _app.Run(1);
        // Only the later callback is heard. Two columns and two rows have one gap each, so the
        // size is 100 by -50, with the sign of the row distance.
        Assert.Equal(("second", 100, -50), (heard, table.width, table.height));
    }

    [Fact]
    public void ARowWithoutACurveStartsSlowlyAndDoesNotCallBackOnceDeactivated()
    {
        var row = Fill(new HorizontalAlignment { cellDistance = 200, tweenTime = 1, moveFromRoot = true }, 2);
        var finished = false;
        row.AlignByTweener(() => finished = true);
        _app.Run(.5f);
        // The targets are -100 and 100, and after half the time only about 3 of that is covered.
        // The zero heights show that the children set out from the root and not from 7,7.
        Assert.Equal("-3,0 3,0", Places(row));
        row.Owner.SetActive(false);
        _app.Run(1);
        Assert.False(finished);
    }
}

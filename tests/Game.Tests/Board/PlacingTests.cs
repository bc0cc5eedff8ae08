/*
 * Checks the components that compute positions: tables, matrices, looping lines, the camera's
 * frame with its followers, and parts that depend on the theme. The layout tests hang a component
 * and blank children on a new object in the active scene, step the App or call the component
 * directly, and compare coordinates. The camera and theme tests open a level first, because they
 * read its camera or shelves.
 */
using Runtime;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;
using static Runtime.Gameplay.AutoMoveChildren;
using static Runtime.Gameplay.GridArranger;

namespace GameTests;

/// <summary>The helpers that put things in their places.</summary>
public sealed class PlacingTests : BoardSession
{
    /// <summary>
    /// The holder component sits on the parent, and the returned children keep the order in which
    /// they were made, so an index names a cell.
    /// </summary>
    private static IReadOnlyList<SceneObject> Children(Component holder, int amount) =>
        Scenes.Active.Add(new SceneObject { holder, Enumerable.Range(0, amount).Select(static _ => new SceneObject()) }).Children;

    [Theory]
    [InlineData(GridAnchor.TopLeft, false, 0, 0)]
    [InlineData(GridAnchor.MiddleCenter, false, -2, 1)]
    [InlineData(GridAnchor.BottomRight, false, -4, 2)]
    [InlineData(GridAnchor.TopRight, true, 1, 5)]
    [InlineData(GridAnchor.BottomLeft, true, -5, -3)]
    public void ATableHangsOnItsAnchorAndCentresItsLastRow(GridAnchor anchor, bool useBounds, float x, float y)
    {
        // Seven visible cells in three columns make a table 4 wide and 2 high. MiddleCenter
        // therefore puts the first cell at (-2, 1). With useBounds the corner lies 5 from the
        // middle, so TopRight begins at 5 - 4 = 1.
        var table = new GridArranger { columns = 3, horizontalSpacing = 2, anchor = anchor, useBounds = useBounds, centerLastRow = true };
        var cells = Children(table, 8);
        App.Step();
        // Leaves rows of 3, 3 and 1, so cell 7 stands alone under the middle column at x + 2. With
        // all eight shown it would share the row and stand at x + 3.
        cells[3].SetActive(false); // it notices by itself
        App.Step();
        Assert.Equal(new(x, y, 0), cells[0].Transform.LocalPosition);
        Assert.Equal(new(x + 2, y - 2, 0), cells[7].Transform.LocalPosition);
    }

    /// <summary>
    /// Two to a row, 1.5 apart: of five, index 3 is right in the middle row and index 4 is alone on
    /// top.
    /// </summary>
    [Theory]
    [InlineData(0, 5, -.75f, -1.5f)]
    [InlineData(3, 5, .75f, 0)]
    [InlineData(4, 5, 0, 1.5f)]
    [InlineData(0, 1, 0, 0)]
    public void AMatrixCentresEveryRowAndBeginsWithTheLowest(int index, int count, float x, float y) =>
        Assert.Equal(new(x, y, 0), new MatrixGrid().ComputeLocalPosition(index, count));

    [Theory]
    [InlineData(MovementDirection.LeftToRight, 1, 0)]
    [InlineData(MovementDirection.TopToBottom, 0, -1)]
    public void WhatPassesTheEndComesInAgainAsFarPastTheStart(MovementDirection direction, float x, float y)
    {
        var line = new AutoMoveChildren { moveDirection = direction };
        var way = new Vector3(x, y, 0);
        var things = Children(line, 3);
        for (var i = 0; i < 3; i++) things[i].Transform.Position = way * i;
        // Has to follow the placing, since the ends are calculated from where the children stand.
        line.CalculateStartAndEndPositions();
        App.Run(.65f);
        // The third thing starts at 2 and would reach 3.3; one loop of 3 back gives .3. The first
        // is then at 1.3, so the gap of 1 survives only if the overshoot is kept.
        Assert.Equal(.3f, Vector3.Dot(things[2].Transform.Position, way), .05f);
        Assert.Equal(1, Vector3.Distance(things[2].Transform.Position, things[0].Transform.Position), .001f);
    }

    [Fact]
    public void TheCameraFramesALevelAndThingsFollowItsRectangle()
    {
        OpenLevel(2);
        var camera = GameCamera.Instance!;
        var room = GameCamera.Instance!.CanvasObject;
        camera.UpdateLevelBounds(new(0, 0, 40, 10));
        Assert.Equal(40, room.GetSize().X, .01f);
        camera.UpdateLevelBounds(new(0, 0, 40, 60));
        Assert.Equal(60, room.GetSize().Y, .01f);
        // A tiny level does not zoom in without limit: the size stops at 20.
        camera.UpdateLevelBounds(new(0, 0, 1, 1));
        Assert.Equal(20, camera.Camera.OrthographicSize);

        var follower = Scenes.Active.Add(new()
        {
            new FollowCanvasBounder { canvasBounder = room, Offset = new(1, 0) },
            new ScaleWithCanvasBounder { canvasBounder = room },
        });
        camera.MoveCamera(new(3, 0, 0));
        App.Run(1.1f);
        // The camera's 3 plus the offset of 1.
        Assert.Equal(4, follower.Transform.Position.X, .01f);
        Assert.Equal(new(1.2f, 1.2f, 1), follower.Transform.LocalScale);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThemedPartsFollowTheirSwitch(bool korean)
    {
        // Chosen before the level opens, so that its shelves are built with the right pictures.
        KoreaThemeConfig.Resolve(korean, false);
        OpenLevel(2);
        var moved = Scenes.Active.Add(new() { new ABTestPosition
        {
            Key = KoreaThemeConfig.KEY_THEME,
            Axis = ABTestPosition.Direction.Y,
            pos_a = 1,
            pos_b = 2,
        } });
        App.Step();
        Assert.Equal(korean ? 2 : 1, moved.Transform.LocalPosition.Y);
        var pictures = Director.EntitiesManager.Shelves[0].Owner.GetAllInChildren<SpriteRenderer>()
            .Select(static r => r.Sprite!.Name).ToList();
        Assert.Equal((korean, !korean), (pictures.Contains("board-kr-grill-front"), pictures.Contains("board-grill-front")));
    }
}

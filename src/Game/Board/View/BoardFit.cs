using Runtime.Definition;

namespace Runtime.Gameplay;

/// <summary>
/// Shows a board as large as the room between awning and dock allows: few grills are large grills. What travels or waits
/// beyond the room passes behind the awning, the stall's posts and the dock.
/// </summary>
public sealed class BoardFit : Component
{
    /// <summary>The lower edge of the awning, in pixels from the top of the stall's picture.</summary>
    public const float AwningEdge = 587;
    /// <summary>Where the awning's scallops begin, which are drawn over the shelves, and the posts' distance from the middle.</summary>
    private const float ScallopsTop = 552, Posts = 561;
    private const float PictureMiddle = 960, GapUnderRoof = 8, AnchorAboveRoof = 39;
    /// <summary>Beyond this scale the food would dwarf the boxes that it flies to.</summary>
    private const float Largest = 1.2f;
    /// <summary>A standing board's middle lies this much above the middle of its anchors: the dock takes some of the room.</summary>
    private const float BoardLift = 2.75f;

    private Area _board = new(-1, -1, 2, 2), _room;
    private bool _standsOnDock;

    public required CanvasBounder Room { get; init; }
    /// <summary>It scales the board too, further down.</summary>
    public required LevelContainerScaler Scaler { get; init; }
    public required LayerClip Clip { get; init; }
    /// <summary>Holds the shelves' container between the two anchors.</summary>
    public required PositionConstraint Shelves { get; init; }
    public required Transform TopAnchor { get; init; }
    public required Transform BottomAnchor { get; init; }

    /// <summary>The lower edge of what hangs over the board, in pixels from the top of the picture. It may change in any frame.</summary>
    public float Roof { get; set; } = AwningEdge;
    /// <summary>
    /// The lower edge of the tray or belt, in the same pixels. Shelves are cut off there when it is below the awning. They are not
    /// cut at the roof, which may be a narrow cart.
    /// </summary>
    public float CounterEdge { get; set; }

    /// <summary>The wall between the stall's posts, from the awning down to the dock.</summary>
    public static CanvasBounder BuildRoom(Scene scene)
    {
        const float halfWidth = 530, dock = 250;
        var room = Ui.Box(new CanvasBounder());
        room.Rect.AnchorMin = new(.5f, 0);
        room.Rect.AnchorMax = new(.5f, .5f);
        room.Rect.OffsetMin = new(-halfWidth, dock);
        room.Rect.OffsetMax = new(halfWidth, PictureMiddle - AwningEdge - GapUnderRoof);
        scene.Add(Ui.Screen("Board room").With(Ui.Box("Place").With(new PictureUnits(), room)));
        return room;
    }

    /// <summary>The awning's scallops once more, above the shelves.</summary>
    public static SceneObject BuildScallops(string art)
    {
        const int overShelves = 100;
        const float height = 60;
        var picture = ArtScale.Stall.Draw(art, overShelves, Constant.SORTING_LAYER_SHELVES);
        return new SceneObject("Scallops") { picture }.At(Vector3.UnitY * HeightOf(ScallopsTop - 12 + height / 2));
    }

    /// <summary>Fits the next board.</summary>
    /// <param name="board">What must be seen, in the units of the shelves' container.</param>
    /// <param name="standsOnDock">A falling board stands at the foot of the room; any other has its origin in the middle.</param>
    public void Hold(Area board, bool standsOnDock)
    {
        var reach = Vector2.Max(Vector2.Abs(board.Min), Vector2.Abs(board.Max));
        _board = standsOnDock ? board with { X = -reach.X, Width = 2 * reach.X } : Area.FromCorners(-reach, reach);
        _standsOnDock = standsOnDock;
        Shelves.ClearSources();
        Shelves.AddSource(TopAnchor);
        if (!standsOnDock) Shelves.AddSource(BottomAnchor);
    }

    /// <summary>Whether a point of the world lies in the open part of the wall.</summary>
    public bool Shows(Vector2 point) => _room.Contains(point);

    protected override void OnLateFrame()
    {
        FollowRoof();
        _room = Room.GetBounds();
        var fit = _room.Size / _board.Size / Scaler.Scale;
        // In steps: a shaking camera measures a hair differently, and pictures are only sharp while they rest.
        var scale = MathF.Round(MathF.Min(Largest, MathF.Min(fit.X, fit.Y)), 3);
        if (scale > 0 && MathF.Abs(scale - Transform.LocalScale.X) > .002f) Transform.LocalScale = new(scale);

        // Measured from the anchors, which a shaking camera leaves alone.
        var floor = TopAnchor.Position.Y - (AnchorAboveRoof + GapUnderRoof) / ArtScale.Stall.PixelsPerUnit - MathF.Round(_room.Height, 2);
        var lift = _standsOnDock ? floor - _board.Y * Shelves.Transform.WorldScale.Y - TopAnchor.Position.Y : BoardLift;
        Shelves.Offset = new(0, lift, 0);
    }

    private void FollowRoof()
    {
        const float farBelow = -200;
        var top = PictureMiddle - Roof - GapUnderRoof;
        if (MathF.Abs(Room.Rect.OffsetMax.Y - top) > .01f) Room.Rect.OffsetMax = Room.Rect.OffsetMax with { Y = top };
        TopAnchor.Position = Vector3.UnitY * HeightOf(Roof - AnchorAboveRoof);
        var side = Posts / ArtScale.Stall.PixelsPerUnit;
        Clip.Area = Area.FromCorners(new(-side, farBelow), new(side, HeightOf(CounterEdge > AwningEdge ? CounterEdge : ScallopsTop)));
    }

    private static float HeightOf(float pictureY) => (PictureMiddle - pictureY) / ArtScale.Stall.PixelsPerUnit;
}

namespace Runtime.Gameplay;

/// <summary>
/// Shows a board as large as the room between cloth and dock allows, in the middle of it: few grills are large grills. What travels or
/// waits beyond the room passes behind the cloth, the stall's posts and the dock.
/// </summary>
public sealed class BoardFit : Component
{
    /// <summary>The lower edges of the plain tray and of belts that run in a loop, in pixels from the top of the stall's picture.</summary>
    public const float TrayEdge = 454, LoopEdge = 632;
    /// <summary>The cloth hangs from behind the tray.</summary>
    private const float ClothAboveEdge = 18, ClothBelowEdge = 42, ClothHeight = 72;
    /// <summary>Between the posts, and for drawers that fall before them.</summary>
    private const float Wall = 1052, WallOfDrawers = 1080;
    /// <summary>The posts' outer sides, seen from the middle. Planks are let into them.</summary>
    private const float Posts = 586;
    private const float Gap = 6, GapUnderDrawers = 4;
    /// <summary>Pixels of the stall for one of a grill's picture. Beyond that the food would dwarf the boxes that it flies to.</summary>
    private const float Largest = 1.42f;

    private Area _board = new(-1, -1, 2, 2), _room;
    private bool _standsOnDock, _reachesBeyond, _travels;
    private Place _dressed;

    /// <summary>All that decides how a board at rest lies in its room.</summary>
    private readonly record struct Place(Area Board, float CounterEdge, float Floor, float FootRoom);

    /// <summary>It scales the board too, further down.</summary>
    public required LevelContainerScaler Scaler { get; init; }
    public required LayerClip Clip { get; init; }
    /// <summary>Holds the shelves.</summary>
    public required Transform Shelves { get; init; }
    public required Transform Cloth { get; init; }
    public required StallWall Wallpaper { get; init; }

    /// <summary>The lower edge of what hangs over the board, in the same pixels. It may change in any frame.</summary>
    public float Roof { get; set; } = TrayEdge + ClothBelowEdge;
    /// <summary>The lower edge of the tray or belt; the cloth hangs from it.</summary>
    public float CounterEdge { get; set; } = TrayEdge;
    /// <summary>Pixels above the dock that the board leaves free.</summary>
    public float FootRoom { get; set; }
    public float ClothEdge => CounterEdge + ClothBelowEdge;

    /// <summary>The wall that a common board has, for whoever wants to frame something in its place.</summary>
    public static CanvasBounder BuildRoom(Scene scene)
    {
        var room = Ui.Box(new CanvasBounder());
        room.Rect.AnchorMin = new(.5f, 0);
        room.Rect.AnchorMax = new(.5f, 1);
        room.Rect.OffsetMin = new(-Wall / 2, StallView.DockHeight);
        room.Rect.OffsetMax = new(Wall / 2, -TrayEdge - ClothBelowEdge - Gap);
        scene.Add(Ui.Screen("Board room").With(Ui.Box("Units").With(new PictureUnits(), Ui.Box("Frame").With(new StallUnits(), room))));
        return room;
    }

    /// <summary>The edge of the stall's cloth, over the shelves and the posts.</summary>
    public static SceneObject BuildCloth()
    {
        const int underTray = TrayArt.BoardOrder - 1;
        return new("Cloth") { ArtScale.Stall.Draw("board-valance", underTray, TrayArt.Layer) };
    }

    /// <summary>Fits the next board.</summary>
    /// <param name="board">What must be seen, in the units of the shelves' container.</param>
    /// <param name="standsOnDock">A board with falling columns stands at the foot of the room; any other hangs in its middle.</param>
    /// <param name="reachesBeyond">Something waits or travels above what must be seen, so that nothing can hang there.</param>
    /// <param name="travels">What travels sideways passes behind the posts.</param>
    public void Hold(Area board, bool standsOnDock, bool reachesBeyond, bool travels)
    {
        _board = board;
        _reachesBeyond = reachesBeyond;
        _travels = travels;
        _standsOnDock = standsOnDock;
    }

    /// <summary>Whether a point of the world lies in the open part of the wall.</summary>
    public bool Shows(Vector2 point) => _room.Contains(point);

    /// <summary>The point of the open wall that is nearest to a point of the world.</summary>
    public Vector2 Nearest(Vector2 point) => Vector2.Clamp(point, _room.Min, _room.Max);

    protected override void OnLateFrame()
    {
        Cloth.Position = Vector3.UnitY * StallView.HeightOf(CounterEdge - ClothAboveEdge + ClothHeight / 2);
        _room = RoomUnder(Roof);
        var side = (_travels ? Wall / 2 : Posts) / ArtScale.Stall.PixelsPerUnit;
        Clip.Area = Area.FromCorners(new(-side, -200), new(side, StallView.HeightOf(CounterEdge)));

        var scale = MathF.Round(ScaleIn(_room) / Scaler.Scale, 4);
        if (scale > 0 && scale != Transform.LocalScale.X) Transform.LocalScale = new(scale);
        var place = PlaceIn(_room, Shelves.WorldScale.Y); // developers may have changed it
        if (Vector2.DistanceSquared(Shelves.Position.XY(), place) > 1e-8f) Shelves.Position = place.WithZ();
        DressWall();
    }

    /// <summary>Where the shelves' container has to be. A roof that comes down moves a board only as far as it must.</summary>
    private Vector2 PlaceIn(Area room, float size)
    {
        var place = room.Center - _board.Center * size;
        if (_standsOnDock) place.Y = room.Y - _board.Y * size + (GapUnderDrawers - Gap) / ArtScale.Stall.PixelsPerUnit;
        else place.Y = MathF.Min(RoomUnder(ClothEdge).Center.Y - _board.Center.Y * size, room.Max.Y - _board.Max.Y * size);
        return place;
    }

    /// <summary>The wall gets what there is room for while no cart is parked.</summary>
    private void DressWall()
    {
        var present = new Place(_board, CounterEdge, StallView.Floor, FootRoom);
        if (present == _dressed) return;
        _dressed = present;
        var room = RoomUnder(ClothEdge);
        var free = (room.Height - _board.Height * ScaleIn(room)) * ArtScale.Stall.PixelsPerUnit;
        if (_reachesBeyond) free = 0;
        if (_standsOnDock) Wallpaper.Dress(ClothEdge, above: free, below: 0, withColumns: true);
        else Wallpaper.Dress(ClothEdge, above: free / 2, below: free / 2 + FootRoom, withColumns: false);
    }

    private Area RoomUnder(float roof)
    {
        var half = (_standsOnDock ? WallOfDrawers : Wall) / 2 / ArtScale.Stall.PixelsPerUnit;
        var foot = StallView.HeightOf(StallView.Floor - FootRoom - Gap);
        return Area.FromCorners(new(-half, foot), new(half, StallView.HeightOf(roof + Gap)));
    }

    /// <summary>Units of the world for one of the shelves' container.</summary>
    private float ScaleIn(Area room)
    {
        var fit = room.Size / _board.Size;
        return MathF.Min(Largest * ArtScale.Grill.PixelsPerUnit / ArtScale.Stall.PixelsPerUnit, MathF.Min(fit.X, fit.Y));
    }
}

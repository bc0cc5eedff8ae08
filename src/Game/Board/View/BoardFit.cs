namespace Runtime.Gameplay;

/// <summary>Shows a board as large as the room between awning and dock allows: few grills are large grills.</summary>
public sealed class BoardFit : Component
{
    /// <summary>Beyond this the food would dwarf the boxes that it flies to.</summary>
    private const float Largest = 1.2f;

    private Vector2 _size = Vector2.One;

    public required CanvasBounder Room { get; init; }
    /// <summary>It scales the board too, further down.</summary>
    public required LevelContainerScaler Scaler { get; init; }

    /// <summary>The wall between the stall's posts, from the awning down to the dock.</summary>
    public static CanvasBounder BuildRoom(Scene scene)
    {
        const float halfWidth = 530, dock = 250, awningAboveMiddle = 365;
        var room = Ui.Box(new CanvasBounder());
        room.Rect.AnchorMin = new(.5f, 0);
        room.Rect.AnchorMax = new(.5f, .5f);
        room.Rect.OffsetMin = new(-halfWidth, dock);
        room.Rect.OffsetMax = new(halfWidth, awningAboveMiddle);
        scene.Add(Ui.Screen("Board room").With(Ui.Box("Place").With(new PictureUnits(), room)));
        return room;
    }

    /// <summary>The places of the shelves that must be seen, counted from the board's middle.</summary>
    public void Hold(IEnumerable<Vector2> places) =>
        _size = places.Aggregate(Vector2.Zero, static (reach, place) => Vector2.Max(reach, Vector2.Abs(place))) * 2 + NormalShelf.Size;

    protected override void OnLateFrame()
    {
        var fit = Room.GetSize() / _size / Scaler.Scale;
        // In steps: a shaking camera measures a hair differently, and pictures are only sharp while they rest.
        var scale = MathF.Round(MathF.Min(Largest, MathF.Min(fit.X, fit.Y)), 3);
        if (scale > 0 && MathF.Abs(scale - Transform.LocalScale.X) > .002f) Transform.LocalScale = new(scale);
    }
}

using static Runtime.Gameplay.TrayArt;

namespace Runtime.Gameplay;

/// <summary>
/// What rests on the wall of the stall: the paint of hard levels, lamps behind the boxes, lanterns and a pantry where the board leaves
/// room, and the beam that carries boxes and tray.
/// </summary>
public sealed class StallWall : Component
{
    // Sorting orders from back to front: behind the boxes, and on the shelves' layer, which ends at the cloth, behind the grills.
    internal const int GroundOrder = -100, PaintOrder = -98, LampOrder = -97, BeamOrder = -96;
    internal const int ShaftOrder = -90, DrawerFootOrder = -89, DecorOrder = -80, GlowOrder = -70, ShelfOrder = -60;
    private const float Half = 526;
    /// <summary>Lanterns and pantry need so much free wall, a chain of lamps a little less.</summary>
    private const float RoomForDecor = 90, RoomForLamps = 50;
    private const float BeamTop = 292, BeamWidth = 1262;

    private GameEventDispatcher? _hub;

    public required SpriteRenderer Paint { get; init; }
    public required SceneObject Lanterns { get; init; }
    public required SceneObject Lamps { get; init; }
    public required SceneObject Pantry { get; init; }
    public required SpriteRenderer Beam { get; init; }

    public static StallWall Build()
    {
        var paint = ArtScale.Stall.DrawOnGround("board-wall-hard", PaintOrder);
        paint.Visible = false;
        var wall = new StallWall
        {
            Paint = paint,
            Lanterns = Row("Lanterns", "board-lanterns", 2, Half),
            Lamps = Row("Lamps", "board-lights", 3, 2 * Half / 3),
            Pantry = Row("Pantry", "board-pantry", 2, Half),
            Beam = Sliced("board-beam", BeamWidth, 0, BeamOrder, "Default"),
        };
        wall.Beam.OnGround = true;
        wall.Pantry.Children[1].Get<SpriteRenderer>()!.FlipX = true;
        _ = new SceneObject("Wall")
        {
            wall,
            new SceneObject("Paint") { paint }.At(Place(540, 456 + paint.Sprite!.Size.Y / 2)),
            Row("Lamps over boxes", "board-lights", 3, 352, LampOrder, "Default").At(Place(540, 90)),
            wall.Lanterns, wall.Lamps, wall.Pantry, wall.Beam.Owner,
        };
        return wall;
    }

    /// <summary>Pictures side by side, hanging from their own object.</summary>
    private static SceneObject Row(string name, string art, int amount, float width,
        int order = DecorOrder, string layer = Constant.SORTING_LAYER_SHELVES)
    {
        return new(name) { Enumerable.Range(0, amount).Select(Piece) };

        SceneObject Piece(int index)
        {
            var picture = ArtScale.Stall.DrawOnGround(art, order, layer, width);
            var x = (index - (amount - 1) / 2f) * width;
            return new SceneObject(art) { picture }.At(new(x / ArtScale.Stall.PixelsPerUnit, -picture.NaturalSize.Y / 2, 0));
        }
    }

    /// <summary>Fills the wall around a board. All lengths are pixels of the stall.</summary>
    /// <param name="cloth">The height at which the cloth ends.</param>
    /// <param name="above">The free wall between cloth and board.</param>
    /// <param name="below">The free wall between board and dock.</param>
    /// <param name="withColumns">Falling columns leave room for lanterns only.</param>
    public void Dress(float cloth, float above, float below, bool withColumns)
    {
        Lanterns.At(Place(540, cloth - 14)).SetActive(above > RoomForDecor);
        Lamps.At(Place(540, cloth - 12)).SetActive(!withColumns && above is > RoomForLamps and <= RoomForDecor);
        Pantry.At(Place(540, StallView.Floor - 128)).SetActive(below > RoomForDecor);
        var height = cloth - 38 - BeamTop;
        Beam.Size = new Vector2(BeamWidth, height) / 100;
        Beam.Put(Place(540, BeamTop + height / 2));
    }

    protected override void OnStart()
    {
        _hub = GameDirector.EventDispatcher;
        _hub.GameActionProceeded += OnGameActionProceeded;
    }

    protected override void OnDestroyed() => _hub?.GameActionProceeded -= OnGameActionProceeded;

    private void OnGameActionProceeded(GameActionType action)
    {
        if (action != GameActionType.LevelStarted) return;
        var ending = GameDirector.Instance.GameDifficultyManager.PictureEnding;
        Paint.Visible = ending != "";
        if (Paint.Visible) Paint.Sprite = Art.Get("board-wall" + ending);
    }
}

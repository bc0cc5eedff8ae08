namespace Runtime.Gameplay;

// The particles of covers, locks and falling grills.
public sealed partial class BoardEffects
{
    /// <summary>Ice cracks, by the hits that are left after it: the last hit throws the most.</summary>
    public static readonly BoardEffect[] IceShards =
    [
        Debris(["ice-shard-1", "ice-shard-2", "ice-shard-3"], 16, new(70, 80)),
        Debris(["ice-shard-2"], 8, new(70, 30)),
        Debris(["ice-shard-3"], 6, new(70, 30)),
    ];

    public static readonly BoardEffect FoilPieces = Debris(["foil-piece-1", "foil-piece-2", "foil-piece-3"], 10, new(50, 70));
    public static readonly BoardEffect ChainLinks = Debris(["chain-link"], 6, new(80, 50));
    public static readonly BoardEffect GlassShards = Debris(["ice-shard-1", "ice-shard-2", "ice-shard-3", "spark"], 30, new(280, 150));

    /// <summary>Dust from under a corner of a drawer that has fallen.</summary>
    public static readonly BoardEffect Thud = new(new()
    {
        Art = ["dust"],
        Bursts = [(0, 6)],
        Life = (.25f, .45f),
        Speed = (120, 360),
        Drag = 6,
        Size = (.4f, .8f),
        Box = new(60, 10),
        SizeOverLife = Curve.Smooth((0, 1), (1, 0)),
    }, OverGrills, Constant.SORTING_LAYER_SHELVES);

    /// <summary>An emptied grill of a column goes up in a puff.</summary>
    public static readonly BoardEffect Vanish = new(new()
    {
        Art = ["smoke-1", "smoke-2", "dust"],
        Bursts = [(0, 22)],
        Life = (.3f, .55f),
        Speed = (60, 300),
        Drag = 4,
        Size = (.7f, 1.2f),
        Box = new(220, 100),
        Spin = (-90, 90),
        SizeOverLife = Curve.Smooth((0, .8f), (.2f, 1), (1, 0)),
    }, OverGrills, Constant.SORTING_LAYER_SHELVES);

    /// <summary>Pieces that jump out of a box of this size, tumble and fall.</summary>
    private static BoardEffect Debris(string[] art, int count, Vector2 box) => new(new()
    {
        Art = art,
        Bursts = [(0, count)],
        Life = (.5f, .85f),
        Speed = (250, 620),
        Direction = 90,
        Spread = 200,
        Pull = new(0, -1900),
        Size = (.4f, .8f),
        Angle = (-180, 180),
        Spin = (-420, 420),
        Box = box,
        AlphaOverLife = Curve.Lines((0, 1), (.7f, 1), (1, 0)),
    }, OverLids);
}
